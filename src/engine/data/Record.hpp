#pragma once
#include "engine/object/Type.hpp"

// Records are what saves hold: one compact JSON line with the members that the record's DESCRIBE lists, in that order,
// such as {"health":4.0,"restoreTime":0.0}. Equal records give equal texts. Enumerations are written as numbers.
// Objects that the record owns are written with their class. References are not stored.

std::string WriteRecord(const TypeInfo& type, const void* record);
template <class T> std::string WriteRecord(const T& record)
{
    static const TypeInfo& type = TypeInfo::Of(typeid(T));
    return WriteRecord(type, &record);
}

enum class RecordFit {
    Whole,
    Partly, ///< a member is of the wrong kind, or out of its range
    None    ///< the text is no JSON object
};
/// Reads a record like `ReadRecord`, and tells how well that went.
RecordFit FitRecord(const TypeInfo& type, void* record, std::string_view text);

/// A member stays as it is when the text has no value for it, or one of the wrong kind. False when the text is no valid
/// JSON object; some members may have changed by then.
bool ReadRecord(const TypeInfo& type, void* record, std::string_view text);
template <class T> bool ReadRecord(T& record, std::string_view text)
{
    static const TypeInfo& type = TypeInfo::Of(typeid(T));
    return ReadRecord(type, &record, text);
}
