#pragma once
#include "engine/object/Describe.hpp"

/// Used in a DESCRIBE: lists the functions whose results behaviour trees may read. They take no arguments and return a
/// bool, a number or an enumeration.
#define PROPERTIES(...) FOR_EACH(DESCRIBE_PROPERTY, __VA_ARGS__)
#define DESCRIBE_PROPERTY(method)                                                                                      \
    Properties::Add<std::remove_reference_t<decltype(type)>::Self,                                                     \
                    &std::remove_reference_t<decltype(type)>::Self::method>(#method);

class Properties {
public:
    using Getter = float (*)(Object& target); ///< returns the property as a number; true is 1

    template <class T, auto Method> static void Add(std::string_view name)
    {
        All().push_back({&typeid(T), name, [](Object& target) { return float((static_cast<T&>(target).*Method)()); }});
    }
    /// None when neither the class nor a base of it has the property.
    static Getter Find(const TypeInfo& type, std::string_view name);

private:
    struct Entry {
        const std::type_info* type;
        std::string_view name;
        Getter get;
    };
    static std::vector<Entry>& All(); ///< filled once; all games of a process share the list
};
