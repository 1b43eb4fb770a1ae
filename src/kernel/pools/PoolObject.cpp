/*
 * Returns an object to its pool, now or after a delay, and destroys it if it has none.
 */
#include "kernel/pools/PoolObject.hpp"
#include "kernel/pools/PoolInstance.hpp"

DESCRIBE(PoolObject) { OPERATIONS(Destroy); }

void PoolObject::Recycle(float delay)
{
    if (delay > 0)
        DelayCall(delay, [this] { Recycle(); });
    else
        Recycle();
}

void PoolObject::Recycle()
{
    // The event is emptied before the old handlers run, so a handler added meanwhile stays for the
    // next time.
    std::exchange(OnDestroy, {})();
    if (_poolInstance)
        _poolInstance->Recycle(Owner());
    else
        Owner().Destroy();
}
