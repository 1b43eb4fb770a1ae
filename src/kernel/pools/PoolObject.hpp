#pragma once
#include "engine/object/Component.hpp"

class PoolInstance;

/// Marks an object that comes from a pool, and gives it back.
class PoolObject : public Component {
public:
    DESCRIBED(PoolObject);
    Event<> OnDestroy; ///< raised once, when it is given back; then its handlers are forgotten

    /// An object that no pool knows ends instead. After a delay in scaled seconds only if it has stayed switched on.
    void Recycle(float delay);
    void Recycle();
    void Destroy() { Recycle(); }
    /// Called at each hand-out, while the object still sleeps.
    virtual void OnGetFromPool() {}

private:
    friend class PoolInstance;
    Ref<PoolInstance> _poolInstance;
};
