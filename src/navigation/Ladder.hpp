#pragma once
#include "engine/object/Component.hpp"

/// Marks a ladder, so that the path arrow can lead to it.
class Ladder final : public Component {
public:
    DESCRIBED(Ladder);
    /// The end of the ladder that is closer to `position` in height; the lower end when both are equally close.
    SceneObject& GetClosestPoint(Vector3 position) const;

protected:
    void OnFirstFrame() override;

private:
    Ref<SceneObject> _topPoint, _bottomPoint;
    float _height = 3.5f; ///< metres; a note for the author, which the game does not use
    /// Switched off in play, except those on the layer "Navigation": the navigation mesh is made of them.
    std::vector<Ref<SceneObject>> _navmeshObjects;
};
