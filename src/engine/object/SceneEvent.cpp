#include "engine/object/SceneEvent.hpp"
#include "engine/object/Guard.hpp"
#include "engine/object/SceneObject.hpp"

/// Returns the object of a component. A call finds in it whatever component it needs, or takes the object itself.
static Argument WithItsObject(const Argument& raised)
{
    const auto* const about = std::get_if<Ref<Object>>(&raised);
    const auto* const component = about ? dynamic_cast<const Component*>(about->Get()) : nullptr;
    return component ? Ref<Object>(&component->Owner()) : raised;
}

void RunAuthoredCalls(const std::vector<AuthoredCall>& calls, const Argument& raised)
{
    const std::vector<AuthoredCall> running = calls; // a call may end the event's object
    for (const AuthoredCall& call : running) {
        if (!call.target) continue;
        const bool hasOwnArgument = !std::holds_alternative<std::monostate>(call.argument);
        Guard(*call.target,
              [&] { call.operation->call(*call.target, hasOwnArgument ? call.argument : WithItsObject(raised)); });
    }
}

void ThrowWrongArgument(const std::type_info& expected)
{
    throw std::runtime_error("A call in a scene or clip lacks a fitting argument: " + TypeInfo::ReadableName(expected));
}
