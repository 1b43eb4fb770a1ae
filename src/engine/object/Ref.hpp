#pragma once
#include "engine/object/Object.hpp"
#include <concepts>
#include <functional>
#include <memory>
#include <stdexcept>
#include <typeinfo>

struct MissingReference : std::runtime_error {
    explicit MissingReference(const std::string& what) : std::runtime_error("Missing reference to " + what) {}
};
[[noreturn]] void ThrowMissingReference(const std::type_info& type);

/// Refers to an object that somebody else owns; reads as none once that object has ended. T may be an interface, and
/// may be only forward-declared in the header.
template <class T> class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* target) : _target(target)
    {
        if (!target) return;
        const Object* object;
        if constexpr (std::is_base_of_v<Object, T>)
            object = target;
        else
            object = dynamic_cast<const Object*>(target);
        _slot = object->_slot;
        _generation = object->_generation;
    }
    template <class U>
        requires std::convertible_to<U*, T*>
    Ref(const Ref<U>& other) : _target(other._target), _slot(other._slot), _generation(other._generation)
    {}

    T* Get() const { return _target && Object::slots[_slot].generation == _generation ? _target : nullptr; }
    T* operator->() const
    {
        if (T* target = Get()) return target;
        ThrowMissingReference(typeid(T));
    }
    T& operator*() const { return *operator->(); }
    explicit operator bool() const { return Get() != nullptr; }
    bool operator==(const Ref& other) const { return Get() == other.Get(); }
    bool operator==(const T* other) const { return Get() == other; }
    bool operator==(std::nullptr_t) const { return !Get(); }

private:
    template <class U> friend class Ref;
    friend struct std::hash<Ref>;
    T* _target = nullptr;
    std::uint32_t _slot = 0;
    std::uint32_t _generation = 0;
};

template <class T> struct std::hash<Ref<T>> {
    std::size_t operator()(const Ref<T>& ref) const { return std::size_t(ref._generation) << 32 | ref._slot; }
};

/// Deleter of owned objects. References to the object read as none at once; its memory is freed at the end of the
/// current frame.
void EndOwned(Object* held);

/// Makes an object that its holder owns by `std::shared_ptr`, such as a condition or an action. Use this instead of
/// `make_shared`: the memory is only freed at the end of the current frame, so the object's own code may drop the last
/// pointer to it.
template <class T, class... Args> std::shared_ptr<T> MakeOwned(Args&&... args)
{
    return std::shared_ptr<T>(new T(std::forward<Args>(args)...), EndOwned);
}
