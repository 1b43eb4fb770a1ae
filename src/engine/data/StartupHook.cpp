#include "engine/data/StartupHook.hpp"
#include "engine/Engine.hpp"
#include "engine/object/Guard.hpp"

void StartupHook::RunAll(Moment moment)
{
    for (const StartupHook* hook = _first; hook; hook = hook->_next)
        if (hook->_moment == moment) Guard(Engine::Get(), hook->_run);
}
