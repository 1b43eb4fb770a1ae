#pragma once
#include "engine/object/Component.hpp"

/// Tells navigation how to treat the colliders on its object and below: as another area, or as if they were not there.
class NavigationModifier final : public Component {
public:
    DESCRIBED(NavigationModifier);
    bool ignoreFromBuild = false;
    bool overrideArea = false;
    int area = 0;                ///< see `NavigationArea`
    std::vector<int> agentTypes; ///< only surfaces for these agents are affected; empty = all

    /// The nearest modifier for this type of agent, on the object or above it. Only objects on these layers count.
    static const NavigationModifier* Find(const SceneObject& object, int agentType, LayerMask layers);

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void MarkChanged() const;
};
