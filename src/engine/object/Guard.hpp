#pragma once
#include "engine/platform/Log.hpp"
#include <exception>

/// Runs a callback; an error is logged with the object's name and ends only this callback.
template <class Action> void Guard(const Object& context, Action&& action)
{
    try {
        action();
    } catch (const std::exception& error) {
        Log::Error(error.what(), &context);
    }
}
