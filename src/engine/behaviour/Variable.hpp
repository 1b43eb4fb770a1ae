#pragma once
#include "engine/object/Component.hpp"

/// A named value on a `Blackboard`.
class Variable : public Object {
public:
    DESCRIBED(Variable);
    std::string name;
};

template <class T> class VariableOf final : public Variable {
public:
    DESCRIBED(VariableOf);
    T value{};
};
template <class T> void VariableOf<T>::Describe(TypeBuilder<VariableOf>& type) { FIELDS(value); }

/// Lets blackboards hold values of type T. In content, `name` is the class of such a variable. Use this in a .cpp file.
#define VARIABLE_KIND(name, T)                                                                                         \
    static const TypeEntry DESCRIBE_JOIN(variableKind, __COUNTER__)                                                    \
    {                                                                                                                  \
        #name, typeid(VariableOf<T>), &TypeBuilder<VariableOf<T>>::Build                                               \
    }

/// Refers to a scene object, a component or an asset.
class ObjectVariable final : public Variable {
public:
    DESCRIBED(ObjectVariable);
    Ref<Object> value;

    const TypeInfo& HeldType() const { return *TypeInfo::Find(_type); }
    /// Where a scene object is wanted, a component fits, too: `Get` then returns the component's object.
    bool Fits(const std::type_info& wanted) const;
    template <class T> T* Get() const
    {
        if constexpr (std::is_same_v<T, SceneObject>)
            if (const auto* component = dynamic_cast<Component*>(value.Get())) return &component->Owner();
        return dynamic_cast<T*>(value.Get());
    }

private:
    void OnAfterRead();

    std::string _type = "SceneObject"; ///< the class of what it refers to
};
