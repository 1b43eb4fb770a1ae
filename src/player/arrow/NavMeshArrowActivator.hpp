#pragma once
#include "engine/object/Component.hpp"

class NavmeshArrow;

/// Lets a villager's behaviour switch the player's path arrow.
class NavMeshArrowActivator final : public Component {
public:
    DESCRIBED(NavMeshArrowActivator);
    /// The target is needed only for switching on.
    void SetActivate(bool enable, const SceneObject* target);

protected:
    void OnWake() override;

private:
    Ref<NavmeshArrow> _navmeshArrow;
};
