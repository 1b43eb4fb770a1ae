#pragma once
#include "engine/behaviour/Variable.hpp"

class Blackboard;

/// An input or output of a tree's node. In content it is a constant, or "$" and the name of a variable.
class TaskParameter {
public:
    DESCRIBED(TaskParameter);
    virtual ~TaskParameter() = default;
    std::string variableName; ///< empty for a constant
    bool isGiven = false;     ///< true when the content sets this parameter

    /// Throws when the variable is unknown or of another type, and when a required parameter is missing.
    void Bind(const Blackboard* blackboard);

protected:
    virtual bool Fits(const Variable& variable) const = 0;
    virtual bool IsRequired() const { return false; }

    Ref<Variable> _variable;
};

template <class T> class Parameter : public TaskParameter {
public:
    DESCRIBED(Parameter);
    Parameter(T constant = {}) : value(std::move(constant)) {}

    const T& Get() const { return _variable ? static_cast<VariableOf<T>&>(*_variable).value : value; }
    void Set(T newValue) { (_variable ? static_cast<VariableOf<T>&>(*_variable).value : value) = std::move(newValue); }

protected:
    bool Fits(const Variable& variable) const override { return typeid(variable) == typeid(VariableOf<T>); }
    T value;
};
template <class T> void Parameter<T>::Describe(TypeBuilder<Parameter>& type) { FIELDS(value); }

/// A parameter that refers to an object. Code uses it like a `Ref`.
template <class T> class Parameter<Ref<T>> : public TaskParameter {
public:
    DESCRIBED(Parameter);

    T* Get() const { return _variable ? static_cast<ObjectVariable&>(*_variable).template Get<T>() : value.Get(); }
    void Set(const Ref<T>& target)
    {
        if (_variable)
            static_cast<ObjectVariable&>(*_variable).value = target;
        else
            value = target;
    }
    T& operator*() const { return *Ref<T>(Get()); }
    T* operator->() const { return &**this; }
    explicit operator bool() const { return Get() != nullptr; }

protected:
    bool Fits(const Variable& variable) const override
    {
        const auto* const held = dynamic_cast<const ObjectVariable*>(&variable);
        return held && held->Fits(typeid(T));
    }
    Ref<T> value;
};
template <class T> void Parameter<Ref<T>>::Describe(TypeBuilder<Parameter>& type) { FIELDS(value); }

/// A constant or variable of any type that an operation can take.
template <> class Parameter<Argument> : public TaskParameter {
public:
    DESCRIBED(Parameter);

    Argument Get() const;
    /// Throws when the variable is of another type.
    void Set(const Argument& newValue);

protected:
    bool Fits(const Variable& variable) const override;
    Argument value;
};

/// A parameter that the content must set.
template <class T> class Required final : public Parameter<T> {
public:
    DESCRIBED(Required);

private:
    bool IsRequired() const override { return true; }
};
template <class T> void Required<T>::Describe(TypeBuilder<Required>& type) { type.AddField("value", &Required::value); }
