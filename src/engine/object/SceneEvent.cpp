#include "engine/object/SceneEvent.hpp"

void RunAuthoredCalls(const std::vector<AuthoredCall>& calls, const Argument& raised)
{
    const std::vector<AuthoredCall> running = calls; // a call may end the event's object
    for (const AuthoredCall& call : running) {
        const bool hasOwnArgument = !std::holds_alternative<std::monostate>(call.argument);
        if (call.target) call.operation->call(*call.target, hasOwnArgument ? call.argument : raised);
    }
}

void ThrowWrongArgument(const std::type_info& expected)
{
    throw std::runtime_error("A call in a scene or clip lacks a fitting argument: " + TypeInfo::ReadableName(expected));
}
