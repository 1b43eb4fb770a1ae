#pragma once
#include "engine/behaviour/Variable.hpp"

/// The memory of a behaviour tree: values that its tasks pass to each other, or get from the scene and from code.
class Blackboard final : public Component {
public:
    DESCRIBED(Blackboard);

    /// Of two variables with the same name the later one counts, so a copy of a template can add its own value.
    Variable* Find(std::string_view name) const;
    /// None when no variable has this name and type.
    template <class T> T* FindValue(std::string_view name) const
    {
        auto* const variable = dynamic_cast<VariableOf<T>*>(Find(name));
        return variable ? &variable->value : nullptr;
    }
    // Does nothing when no variable has this name and type.
    template <class T> void SetValue(std::string_view name, const T& value)
    {
        if (T* const held = FindValue<T>(name)) *held = value;
    }
    void SetObject(std::string_view name, Object* value);

private:
    std::vector<std::shared_ptr<Variable>> _variables;
};
