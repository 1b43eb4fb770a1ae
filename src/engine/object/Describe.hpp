#pragma once
#include "engine/object/ForEach.hpp"
#include "engine/object/Values.hpp"
#include <bit>

class Component;

// One description for each class serves scenes, templates, assets, copies and records:
//
//     class Gate : public Component {                      // Gate.hpp
//         DESCRIBED(Gate);
//         ...
//     };
//     DESCRIBE(Gate) { FIELDS(_bars, _lift); OPERATIONS(Open, SetLocked); }   // Gate.cpp
//
// A record that is a class template defines `Describe` itself, in its header. Members that are not listed are not
// stored. A class may have functions `void OnBeforeWrite()` and `void OnAfterRead()`. The first is called before an
// object is written, the second after it was read or copied.

#define DESCRIBED(T)                                                                                                   \
    template <class> friend class ::TypeBuilder;                                                                       \
    static void Describe(class TypeBuilder<T>& type)

#define DESCRIBE(T)                                                                                                    \
    static const TypeEntry DESCRIBE_JOIN(describedType, __COUNTER__){#T, typeid(T), &TypeBuilder<T>::Build};           \
    void T::Describe([[maybe_unused]] TypeBuilder<T>& type)
#define DESCRIBE_JOIN(a, b) DESCRIBE_JOIN_(a, b)
#define DESCRIBE_JOIN_(a, b) a##b

#define FIELDS(...) FOR_EACH(DESCRIBE_FIELD, __VA_ARGS__)
#define DESCRIBE_FIELD(member) type.AddField(#member, &std::remove_reference_t<decltype(type)>::Self::member);

/// Functions that content may call. They have at most one argument: a bool, number, enumeration, text, or pointer to an
/// object or component.
#define OPERATIONS(...) FOR_EACH(DESCRIBE_OPERATION, __VA_ARGS__)
#define DESCRIBE_OPERATION(method)                                                                                     \
    type.template AddOperation<&std::remove_reference_t<decltype(type)>::Self::method>(#method);

/// Gives the class another name in saves, because old saves know it by that name.
#define STORED_AS(text) type.SetStoredName(text)

/// To be written beside an enumeration. Content uses the names, saves use the numbers.
#define ENUM_NAMES(E, ...)                                                                                             \
    inline std::span<const EnumName> NamesOf(E)                                                                        \
    {                                                                                                                  \
        using Enum = E;                                                                                                \
        static constexpr EnumName names[] = {FOR_EACH(DESCRIBE_ENUM_NAME, __VA_ARGS__)};                               \
        return names;                                                                                                  \
    }
#define DESCRIBE_ENUM_NAME(member) {#member, int(Enum::member)},

[[noreturn]] void ThrowWrongArgument(const std::type_info& expected);
/// Returns `target` if it is a T. If `target` is a scene object, returns its first component that is a T.
template <class T> T* FindIn(Object* target);

template <class T> class TypeBuilder {
public:
    using Self = T;

    static void Build(TypeInfo& info)
    {
        if constexpr (std::is_base_of_v<Component, T>) {
            info.isComponent = true;
            info.order = T::order;
            info.callbacks = OverriddenCallbacks();
        }
        if constexpr (std::is_base_of_v<Object, T> && !std::is_abstract_v<T>)
            if constexpr (requires { new T; }) info.create = []() -> Object* { return new T; };
        if constexpr (requires(T& t) { t.OnBeforeWrite(); })
            info.beforeWrite = [](void* instance) { static_cast<T*>(instance)->OnBeforeWrite(); };
        if constexpr (requires(T& t) { t.OnAfterRead(); })
            info.afterRead = [](void* instance) { static_cast<T*>(instance)->OnAfterRead(); };
        TypeBuilder builder(info);
        T::Describe(builder);
    }

    template <class Member, class Class> void AddField(std::string_view name, Member Class::* member)
    {
        Member T::* own = member;
        // A pointer to a data member is its offset (Itanium C++ ABI: g++ and clang on Linux, Android and iOS).
        _info.fields.push_back({name, std::bit_cast<std::ptrdiff_t>(own), &ValueOf<Member>::Get()});
    }
    template <auto Method> void AddOperation(std::string_view name)
    {
        _info.operations.push_back({name, [](Object& target, const Argument& argument) {
                                        Invoke(dynamic_cast<T&>(target), Method, argument);
                                    }});
    }
    void SetStoredName(std::string_view name) { _info.storedName = name; }
    void SetDictionary() { _info.isDictionary = true; }

private:
    explicit TypeBuilder(TypeInfo& info) : _info(info) {}

    static constexpr std::uint16_t OverriddenCallbacks()
    {
        using Inherited = void (Component::*)();
        const bool overridden[] = {!std::is_same_v<decltype(&T::OnWake), Inherited>,
                                   !std::is_same_v<decltype(&T::OnEnabled), Inherited>,
                                   !std::is_same_v<decltype(&T::OnFirstFrame), Inherited>,
                                   !std::is_same_v<decltype(&T::OnPhysicsStep), Inherited>,
                                   !std::is_same_v<decltype(&T::OnFrame), Inherited>,
                                   !std::is_same_v<decltype(&T::OnAfterFrame), Inherited>,
                                   !std::is_same_v<decltype(&T::OnDisabled), Inherited>,
                                   !std::is_same_v<decltype(&T::OnDestroyed), Inherited>,
                                   !std::is_same_v<decltype(&T::OnMoved), Inherited>,
                                   !std::is_same_v<decltype(&T::OnPlaceChanged), Inherited>};
        std::uint16_t bits = 0;
        for (std::size_t i = 0; i < std::size(overridden); ++i) bits |= overridden[i] << i;
        return bits;
    }

    template <class Class, class Result> static void Invoke(T& self, Result (Class::*method)(), const Argument&)
    {
        (self.*method)();
    }
    template <class Class, class Result, class Parameter>
    static void Invoke(T& self, Result (Class::*method)(Parameter), const Argument& argument)
    {
        (self.*method)(As<std::remove_cvref_t<Parameter>>(argument));
    }
    template <class Value> static Value As(const Argument& argument)
    {
        if constexpr (std::is_same_v<Value, bool> || std::is_same_v<Value, std::string>) {
            if (const auto* value = std::get_if<Value>(&argument)) return *value;
        } else if constexpr (std::is_arithmetic_v<Value> || std::is_enum_v<Value>) {
            if (const auto* value = std::get_if<int>(&argument)) return Value(*value);
            if (const auto* value = std::get_if<float>(&argument)) return Value(*value);
            if constexpr (requires { NamesOf(Value{}); })
                if (const auto* text = std::get_if<std::string>(&argument))
                    for (const EnumName& known : NamesOf(Value{}))
                        if (known.name == *text) return Value(known.value);
        } else { // a pointer or a `Ref`
            using Target = std::remove_reference_t<decltype(*Value())>;
            if (const auto* value = std::get_if<Ref<Object>>(&argument))
                if (auto* target = FindIn<Target>(value->Get())) return target;
        }
        ThrowWrongArgument(typeid(Value));
    }

    TypeInfo& _info;
};
