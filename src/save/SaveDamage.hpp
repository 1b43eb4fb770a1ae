#pragma once
#include "engine/data/Record.hpp"
#include <set>

/// Reports damaged entries of a readable save. The game goes on without them. The first report of a run puts the save's
/// backup aside, where no later save replaces it.
class SaveDamage {
public:
    /// Logs an error, once for each key. `line`: the text, empty = the usual text.
    static void Report(std::string_view key, const std::string& line = "");

    /// Reads a stored record and reports what is damaged. Members of a wrong type keep their value in `record`. False,
    /// and a fresh record, when the text is no record or the record's `IsSound` returns false.
    template <class T>
    static bool Read(std::string_view key, T& record, std::string_view text, const std::string& line = "")
    {
        static const TypeInfo& type = TypeInfo::Of(typeid(T));
        RecordFit fit = FitRecord(type, &record, text);
        if constexpr (requires { record.IsSound(); })
            if (!record.IsSound()) fit = RecordFit::None;
        if (fit != RecordFit::Whole) Report(key, line);
        if (fit == RecordFit::None) record = {};
        return fit != RecordFit::None;
    }

private:
    std::set<std::string, std::less<>> _keys;
};
