#pragma once
#include "engine/object/Component.hpp"

/// Picks something in the world to work on.
class ISelectTargetGo {
public:
    virtual ~ISelectTargetGo() = default;
    virtual void Select() = 0;
    virtual bool HasAvailableTarget() const = 0;

    /// What was selected; none before the selection, and once it has ended.
    virtual Component* GetTarget() const = 0;
    template <class T> T* GetTarget() const { return dynamic_cast<T*>(GetTarget()); }
    SceneObject* TargetGO() const { return GetTarget() ? &GetTarget()->Owner() : nullptr; }
};
