/*
 * Searches the variables by name, from the last to the first.
 */
#include "engine/behaviour/Blackboard.hpp"
#include <algorithm>

DESCRIBE(Blackboard) { FIELDS(_variables); }

Variable* Blackboard::Find(std::string_view name) const
{
    const auto found =
        std::find_if(_variables.rbegin(), _variables.rend(), [&](const auto& held) { return held->name == name; });
    return found == _variables.rend() ? nullptr : found->get();
}

void Blackboard::SetObject(std::string_view name, Object* value)
{
    // The cast gives null for an unknown name as well as for another type, so both are ignored.
    if (auto* const variable = dynamic_cast<ObjectVariable*>(Find(name))) variable->value = value;
}
