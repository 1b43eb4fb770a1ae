#pragma once
#include "engine/object/Describe.hpp"

/// Turns a key into text: the digits of a number, or the name of an object or of an enumeration's member.
template <class Key> std::string TextOfKey(const Key& key)
{
    if constexpr (std::is_convertible_v<Key, std::string>) {
        return key;
    } else if constexpr (std::is_enum_v<Key>) {
        if constexpr (requires { NamesOf(key); })
            for (const EnumName& name : NamesOf(key))
                if (name.value == int(key)) return std::string(name.name);
        return std::to_string(int(key));
    } else if constexpr (std::is_integral_v<Key>) {
        return std::to_string(key);
    } else {
        return dynamic_cast<const Object&>(*key).DebugName();
    }
}
