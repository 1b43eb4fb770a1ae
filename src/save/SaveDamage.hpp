#pragma once
#include "engine/data/Record.hpp"
#include <set>

/// The one place that hears of damaged entries in a save that could be read as a whole. The game goes on without what
/// they held and will soon save over them, so the backup is put out of the reach of saves, once a run.
class SaveDamage {
public:
    /// One error in the log for each key. `line`: in place of the usual one.
    static void Report(std::string_view key, const std::string& line = "");

    /// Reads a stored record and reports what is wrong with it. A member of the wrong kind keeps its value. False, and
    /// a fresh record, when the text is no record or the record's `bool IsSound() const`, if it has one, says no.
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
