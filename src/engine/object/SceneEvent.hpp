#pragma once
#include "engine/object/Describe.hpp"
#include "engine/object/Event.hpp"

/// One call that a scene binds to an event: { "target": "@gate", "call": "SetLocked", "arg": true }.
struct AuthoredCall {
    Ref<Object> target;
    const Operation* operation = nullptr;
    Argument argument; ///< none = pass on what the event raises
};

void RunAuthoredCalls(const std::vector<AuthoredCall>& calls, const Argument& raised);

template <class T> Argument MakeArgument(const T& value)
{
    if constexpr (std::is_same_v<T, bool> || std::is_same_v<T, float> || std::is_same_v<T, std::string>)
        return value;
    else if constexpr (std::is_integral_v<T> || std::is_enum_v<T>)
        return int(value);
    else if constexpr (std::is_convertible_v<T, Object*>)
        return Ref<Object>(value);
    else
        return {};
}

/// An event to which scenes may bind calls. The calls run before the handlers added by code.
template <class... Args> class SceneEvent : public Event<Args...> {
public:
    std::vector<AuthoredCall> calls;

    void operator()(Args... args) const
    {
        if (!calls.empty()) {
            if constexpr (sizeof...(Args) == 0)
                RunAuthoredCalls(calls, {});
            else
                RunAuthoredCalls(calls, MakeArgument(std::get<0>(std::tie(args...))));
        }
        Event<Args...>::operator()(args...);
    }
};

template <class... Args> struct ValueOf<SceneEvent<Args...>> {
    static auto& CallsOf(void* event) { return static_cast<SceneEvent<Args...>*>(event)->calls; }
    static const ValueType& Get()
    {
        static const ValueType type{.kind = ValueKind::Calls, .isPlain = false, .calls = &CallsOf};
        return type;
    }
};
