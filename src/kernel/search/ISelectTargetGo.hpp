#pragma once
#include "engine/object/Component.hpp"

/// Selects a thing in the world on which a character will work.
class ISelectTargetGo {
public:
    virtual ~ISelectTargetGo() = default;
    virtual void Select() = 0;
    virtual bool HasAvailableTarget() const = 0;

    /// The selected component; none before `Select`, and once the component has ended.
    virtual Ref<Component> GetTarget() const = 0;
    template <class T> Ref<T> GetTarget() const { return dynamic_cast<T*>(GetTarget().Get()); }
    SceneObject* TargetGO() const { return GetTarget() ? &GetTarget()->Owner() : nullptr; }
};
