#include "engine/behaviour/Blackboard.hpp"
#include "engine/behaviour/Properties.hpp"
#include "engine/behaviour/Task.hpp"
#include "engine/navigation/NavigationAgent.hpp"

// The tasks that know nothing of the game.
namespace {

/// The class of what a variable looks at, by which its operations and properties are checked at the load.
const TypeInfo& GetHeldType(const Blackboard* blackboard, const TaskParameter& target)
{
    const auto* const variable =
        blackboard ? dynamic_cast<ObjectVariable*>(blackboard->Find(target.variableName)) : nullptr;
    if (!variable) throw std::runtime_error("its target must be a variable");
    return variable->HeldType();
}

const Operation& NeedOperation(const TypeInfo& type, const std::string& name)
{
    const Operation* const operation = type.FindOperation(name);
    if (!operation) throw std::runtime_error(type.name + " has no operation " + name);
    return *operation;
}

/// Calls one of the target's OPERATIONS. Fails without a target.
class Call final : public ActionTask<> {
    DESCRIBED(Call);
    void OnBind(const Blackboard* blackboard) override
    {
        _operation = &NeedOperation(GetHeldType(blackboard, target), call);
    }
    void OnExecute() override
    {
        EndAction(bool(target));
        if (target) _operation->call(*target, arg.Get());
    }

    Required<Ref<Object>> target;
    std::string call;
    Parameter<Argument> arg;
    const Operation* _operation = nullptr;
};
DESCRIBE(Call) { FIELDS(target, call, arg); }

/// Gives a value to a variable or, by its operation "Set…", to a member of what the variable looks at.
class Set final : public ActionTask<> {
    DESCRIBED(Set);
    void OnBind(const Blackboard* blackboard) override
    {
        if (target.variableName.empty()) throw std::runtime_error("its target must be a variable");
        if (!member.empty()) _setter = &NeedOperation(GetHeldType(blackboard, target), "Set" + member);
    }
    void OnExecute() override
    {
        if (!_setter) {
            target.Set(value.Get());
            return EndAction(true);
        }
        const auto object = std::get<Ref<Object>>(target.Get());
        EndAction(bool(object));
        if (object) _setter->call(*object, value.Get());
    }

    Required<Argument> target;
    std::string member;
    Required<Argument> value;
    const Operation* _setter = nullptr;
};
DESCRIBE(Set) { FIELDS(target, member, value); }

/// Asks a variable, or one of the PROPERTIES of what it looks at. Without a comparison: whether it is true, not 0, or
/// there at all.
class Check final : public ConditionTask<> {
    DESCRIBED(Check);
    void OnBind(const Blackboard* blackboard) override
    {
        if (property.empty()) return;
        const TypeInfo& type = GetHeldType(blackboard, target);
        _getter = Properties::Find(type, property);
        if (!_getter) throw std::runtime_error(type.name + " has no property " + property);
    }
    bool OnCheck() override
    {
        float value = ToNumber(target.Get());
        if (_getter) {
            if (value == 0) return false;
            value = _getter(*std::get<Ref<Object>>(target.Get()));
        }
        if (!equals.isGiven && !atLeast.isGiven && !atMost.isGiven) return value != 0;
        return (!equals.isGiven || value == ToNumber(equals.Get())) &&
               (!atLeast.isGiven || value >= ToNumber(atLeast.Get())) &&
               (!atMost.isGiven || value <= ToNumber(atMost.Get()));
    }
    static float ToNumber(const Argument& argument)
    {
        const auto convert = []<class T>(const T& value) -> float {
            if constexpr (std::is_arithmetic_v<T>)
                return float(value);
            else
                return value != T{};
        };
        return std::visit(convert, argument);
    }

    Required<Argument> target;
    std::string property;
    Parameter<Argument> equals, atLeast, atMost;
    Properties::Getter _getter = nullptr;
};
DESCRIBE(Check) { FIELDS(target, property, equals, atLeast, atMost); }

/// Walks to an object. Fails when the way ends short of it.
class Go final : public ActionTask<NavigationAgent> {
    DESCRIBED(Go);
    void OnUpdate() override
    {
        if (!target || !Agent().SetDestination(target->GetPosition())) return EndAction(false);
        if (Distance(Agent().Owner().GetPosition(), target->GetPosition()) <= within) return EndAction(true);
        if (Agent().IsPathPartial() && Distance(Agent().GetDestination(), target->GetPosition()) > within)
            return EndAction(false);
        if (Agent().GetRemainingDistance() <= Agent().stoppingDistance) EndAction(true);
    }
    void OnStop(bool) override { Agent().ResetPath(); }

    Required<Ref<SceneObject>> target;
    float within = 0.15f; ///< metres from the object at which it has arrived
};
DESCRIBE(Go) { FIELDS(target, within); }

}
