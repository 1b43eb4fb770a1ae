#pragma once
#include "engine/object/Component.hpp"

/// Says how navigation takes the colliders on its object and below: as another area, or not at all.
class NavigationModifier final : public Component {
public:
    DESCRIBED(NavigationModifier);
    bool ignoreFromBuild = false;
    bool overrideArea = false;
    int area = 0;                ///< see `NavigationArea`
    std::vector<int> agentTypes; ///< for whose surfaces it holds; empty = for all

    /// The nearest modifier on the object or above it, on one of these layers.
    static const NavigationModifier* Find(const SceneObject& object, int agentType, LayerMask layers);

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void MarkChanged() const;
};
