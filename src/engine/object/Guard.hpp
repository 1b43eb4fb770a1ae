#pragma once
#include "engine/platform/Log.hpp"
#include <exception>

/// Runs a callback; an error is logged as a failure of this object and ends only this callback.
template <class Action> void Guard(const Object& context, Action&& action)
{
    try {
        action();
    } catch (const std::exception& error) {
        Log::Failure(error.what(), &context);
    }
}
