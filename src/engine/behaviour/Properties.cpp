/*
 * Finds a property's getter by name and class in one list; the first match counts.
 */
#include "engine/behaviour/Properties.hpp"

std::vector<Properties::Entry>& Properties::All()
{
    // Made at the first call, so Add may already run during static initialization.
    static std::vector<Entry> all;
    return all;
}

Properties::Getter Properties::Find(const TypeInfo& type, std::string_view name)
{
    for (const Entry& entry : All())
        if (entry.name == name && type.IsA(*entry.type)) return entry.get;
    return nullptr;
}
