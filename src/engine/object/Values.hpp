/*
 * Maps each C++ type that a described member may have to one static `ValueType`, a table of
 * functions that work on untyped pointers. `ValueOf<T>::Get` picks the table at compile time, and
 * lists reach that of their elements through `element`. Code that holds only a `Field` can thus
 * read, resize or assign a value without knowing its type. Since the tables are static, pointers
 * to them stay valid while the program runs.
 */
#pragma once
#include "engine/math/Color.hpp"
#include "engine/math/Quaternion.hpp"
#include "engine/math/Vector2.hpp"
#include "engine/object/LayerMask.hpp"
#include "engine/object/Type.hpp"

// The C++ types that a described member may have.

template <class T> class TypeBuilder;
// Has no general definition, so a member of an unsupported type stops the build instead of failing
// at run time.
template <class T> struct ValueOf;

// Both pointers must point to living objects of exactly type `T`, as nothing here can check it.
template <class T> void AssignValue(void* to, const void* from) { *static_cast<T*>(to) = *static_cast<const T*>(from); }

// For types that hold no other described values. `isPlain` keeps its default of true, and `names`
// ends up in `letters`.
#define BASIC_VALUE(T, valueKind, names)                                                                               \
    template <> struct ValueOf<T> {                                                                                    \
        static const ValueType& Get()                                                                                  \
        {                                                                                                              \
            static const ValueType type{.kind = ValueKind::valueKind, .assign = &AssignValue<T>, .letters = names};    \
            return type;                                                                                               \
        }                                                                                                              \
    };
BASIC_VALUE(bool, Bool, "")
BASIC_VALUE(std::uint8_t, Byte, "")
BASIC_VALUE(int, Int, "")
BASIC_VALUE(float, Float, "")
BASIC_VALUE(double, Double, "")
BASIC_VALUE(std::string, Text, "")
BASIC_VALUE(Vector2, Floats, "xy")
BASIC_VALUE(Vector3, Floats, "xyz")
BASIC_VALUE(Quaternion, Floats, "xyzw")
BASIC_VALUE(Color, Floats, "rgba")
BASIC_VALUE(LayerMask, Layers, "")
BASIC_VALUE(std::vector<bool>, Flags, "")
BASIC_VALUE(Argument, Argument, "")
#undef BASIC_VALUE

template <class T>
    requires std::is_enum_v<T>
struct ValueOf<T> {
    static const ValueType& Get()
    {
        // `EnumName` holds values as `int`, so an enum of another size would not fit the tables.
        static_assert(sizeof(T) == sizeof(int));
        static const ValueType type = [] {
            ValueType value{.kind = ValueKind::Enum, .assign = &AssignValue<T>};
            // An enum without a `NamesOf` function still gets a table, with `names` left empty.
            if constexpr (requires { NamesOf(T{}); }) value.names = NamesOf(T{});
            return value;
        }();
        return type;
    }
};

template <class T>
    requires requires(TypeBuilder<T>& builder) { T::Describe(builder); }
// A class held by value. `assign` stays null and `isPlain` is false, so a copy has to go through
// the fields in `record`.
struct ValueOf<T> {
    static const ValueType& Get()
    {
        // The description is read when `record` is called, not in `Get`. A class can therefore
        // have a list of its own class without its description asking for itself while it is being
        // built.
        static const ValueType type{.kind = ValueKind::Record, .isPlain = false, .record = []() -> const TypeInfo& {
                                        static const TypeInfo& info = TypeInfo::Of(typeid(T), &TypeBuilder<T>::Build);
                                        return info;
                                    }};
        return type;
    }
};

// `std::vector<bool>` doesn't come here: its own specialisation above wins, as `at` could not
// return the address of a bit.
template <class T> struct ValueOf<std::vector<T>> {
    using List = std::vector<T>;
    static_assert(!std::is_base_of_v<Object, T>, "Hold objects by shared_ptr in a list: they never move");

    static const ValueType& Get()
    {
        static const ValueType type{
            .kind = ValueKind::List,
            .isPlain = ValueOf<T>::Get().isPlain,
            .assign =
                [](void* to, const void* from) {
                    // When the elements can't be copied, `assign` is still set but does nothing,
                    // so the target list keeps its contents.
                    if constexpr (std::is_copy_assignable_v<T>) AssignValue<List>(to, from);
                },
            .element = &ValueOf<T>::Get(),
            .count = [](const void* list) { return static_cast<const List*>(list)->size(); },
            .resize = [](void* list, std::size_t count) { static_cast<List*>(list)->resize(count); },
            .at = [](void* list, std::size_t index) -> void* { return &(*static_cast<List*>(list))[index]; }};
        // `at` doesn't check the index, and a later `resize` may move the elements, so its
        // pointers are good only until then.
        return type;
    }
};

template <class T> struct ValueOf<Ref<T>> {
    static const ValueType& Get()
    {
        static const ValueType type{.kind = ValueKind::Reference,
                                    .isPlain = false,
                                    .assign = &AssignValue<Ref<T>>,
                                    .base = &typeid(T),
                                    .get = [](const void* value) -> Object* {
                                        // `T` may be an interface that doesn't derive from
                                        // `Object`. The object behind it is then found by a cast
                                        // at run time, which gives null if there is none.
                                        T* target = static_cast<const Ref<T>*>(value)->Get();
                                        if constexpr (std::is_base_of_v<Object, T>)
                                            return const_cast<std::remove_const_t<T>*>(target);
                                        else
                                            return dynamic_cast<Object*>(target);
                                    },
                                    .set =
                                        [](void* value, Object* object) {
                                            // An object of the wrong class gives null here, which
                                            // empties the reference and returns false. Passing
                                            // null also empties it, but returns true.
                                            T* target = dynamic_cast<T*>(object);
                                            *static_cast<Ref<T>*>(value) = target;
                                            return target || !object;
                                        }};
        return type;
    }
};

/// `set` takes ownership of the object, which `TypeInfo::create` must have made.
template <class T> struct ValueOf<std::shared_ptr<T>> {
    // `assign` stays null, since copying the pointer would make both values share one object.
    // Sharing on purpose goes through `share`.
    static const ValueType& Get()
    {
        static const ValueType type{
            .kind = ValueKind::Owned,
            .isPlain = false,
            .base = &typeid(T),
            .get =
                [](const void* value) {
                    return dynamic_cast<Object*>(static_cast<const std::shared_ptr<T>*>(value)->get());
                },
            .set = [](void* value, Object* object) { return Share(value, std::shared_ptr<Object>(object, EndOwned)); },
            .share = Share};
        return type;
    }

    // Serves both `set` and `share`. An object of the wrong class leaves the value empty; if `set`
    // passed it in, no other owner is left, and `EndOwned` runs on it when `owned` goes.
    static bool Share(void* value, std::shared_ptr<Object> owned)
    {
        auto fitting = std::dynamic_pointer_cast<T>(owned);
        // Must be worked out before the move below, which empties `fitting`.
        const bool fits = fitting || !owned;
        *static_cast<std::shared_ptr<T>*>(value) = std::move(fitting);
        return fits;
    }
};
