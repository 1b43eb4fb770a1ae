#pragma once
#include "engine/object/Component.hpp"

class PoolInstance;

/// Marks an object that comes from a pool, and gives it back.
class PoolObject : public Component {
public:
    DESCRIBED(PoolObject);
    Event<> OnDestroy; ///< raised when the object is given back; then all handlers are removed

    /// Gives the object back to its pool, or ends it when it has no pool. `delay`: scaled seconds; switching the object
    /// off meanwhile cancels the call.
    void Recycle(float delay);
    void Recycle();
    void Destroy() { Recycle(); }
    /// Called each time that the pool hands the object out, while the object is still switched off.
    virtual void OnGetFromPool() {}

private:
    friend class PoolInstance;
    Ref<PoolInstance> _poolInstance;
};
