/*
 * Runs the registered hooks that belong to one moment.
 */
#include "engine/data/StartupHook.hpp"

void StartupHook::RunAll(Moment moment)
{
    for (const StartupHook* hook = _first; hook; hook = hook->_next)
        if (hook->_moment == moment) hook->_run();
}
