#pragma once
#include "engine/object/Component.hpp"

class NavmeshArrow;

/// Lets a villager's behaviour switch the player's path arrow on and off.
class NavMeshArrowActivator final : public Component {
public:
    DESCRIBED(NavMeshArrowActivator);
    /// `target` is only needed to switch the arrow on.
    void SetActivate(bool enable, const SceneObject* target);

protected:
    void OnWake() override;

private:
    Ref<NavmeshArrow> _navmeshArrow;
};
