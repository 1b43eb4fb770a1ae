/*
 * Remembers the first reason in a shared object and asks the engine to quit; ThrowIfRaised later
 * turns that reason into an exception.
 */
#include "engine/platform/StartFailure.hpp"
#include "engine/Engine.hpp"
#include <stdexcept>

void StartFailure::Raise(std::string reason)
{
    StartFailure& failure = Engine::Get().Shared<StartFailure>();
    if (failure._reason.empty()) failure._reason = std::move(reason);
    Engine::Get().Quit();
}

void StartFailure::ThrowIfRaised()
{
    const std::string& reason = Engine::Get().Shared<StartFailure>()._reason;
    if (!reason.empty()) throw std::runtime_error(reason);
}
