#pragma once
#include "engine/data/Record.hpp"
#include <set>

/// Reports damaged entries in a save that is otherwise readable. The game goes on without them and will soon overwrite
/// them, so the first report of a run also copies the backup of the save to a place where no later save replaces it.
class SaveDamage {
public:
    /// Logs an error, but only once for the same key. `line`: the text to log instead of the usual one.
    static void Report(std::string_view key, const std::string& line = "");

    /// Reads a stored record and reports what is wrong with it. A member whose stored value has the wrong type keeps
    /// the value that it has in `record`. Returns false, with a fresh record, when the text is no record. The same
    /// happens when the record has a member function `IsSound` that returns false.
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
