/*
 * Ties the parameters of tree nodes to blackboard variables, and reads and writes those of any
 * type. Bind comes first: it stores the variable that Get and Set then reach through
 * VisitPlainValue.
 */
#include "engine/behaviour/Parameter.hpp"
#include "engine/behaviour/Blackboard.hpp"

DESCRIBE(TaskParameter) { FIELDS(variableName, isGiven); }
void Parameter<Argument>::Describe(TypeBuilder<Parameter>& type) { FIELDS(value); }

void TaskParameter::Bind(const Blackboard* blackboard)
{
    if (IsRequired() && !isGiven) throw std::runtime_error("it is missing");
    if (variableName.empty()) return;
    // Must be stored before Fits is asked, as Parameter<Argument> looks at `_variable` there and
    // not at the argument.
    _variable = blackboard ? blackboard->Find(variableName) : nullptr;
    if (!_variable) throw std::runtime_error("unknown variable " + variableName);
    if (!Fits(*_variable)) throw std::runtime_error("the variable " + variableName + " is of another type");
}

// ---- Of any type

/// Calls `visit` with the value of a variable that an argument can stand for.
template <class Visit> static bool VisitPlainValue(Variable& variable, const Visit& visit)
{
    // True once a cast has fitted, which ends the chain below, so `visit` runs at most once.
    const auto offer = [&](auto* fitting) { return fitting && (visit(fitting->value), true); };
    return offer(dynamic_cast<VariableOf<bool>*>(&variable)) || offer(dynamic_cast<VariableOf<int>*>(&variable)) ||
           offer(dynamic_cast<VariableOf<float>*>(&variable)) ||
           offer(dynamic_cast<VariableOf<std::string>*>(&variable)) || offer(dynamic_cast<ObjectVariable*>(&variable));
}

bool Parameter<Argument>::Fits(const Variable&) const
{
    return VisitPlainValue(*_variable, [](auto&) {});
}

Argument Parameter<Argument>::Get() const
{
    Argument result = value;
    // A variable takes precedence over the constant.
    if (_variable) VisitPlainValue(*_variable, [&](const auto& held) { result = held; });
    return result;
}

void Parameter<Argument>::Set(const Argument& newValue)
{
    VisitPlainValue(*_variable, [&]<class T>(T& held) {
        // A float variable takes the whole number 3 as 3.0, but an int variable refuses a float.
        if constexpr (std::is_same_v<T, float>)
            if (const int* const whole = std::get_if<int>(&newValue)) return void(held = float(*whole));
        const T* const fitting = std::get_if<T>(&newValue);
        if (!fitting) throw std::runtime_error("the variable " + variableName + " is of another type");
        held = *fitting;
    });
}
