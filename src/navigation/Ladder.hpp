#pragma once
#include "engine/object/Component.hpp"

/// Marks a ladder, so that the path arrow can lead to it.
class Ladder final : public Component {
public:
    DESCRIBED(Ladder);
    /// The end that is nearer in height; of equals the lower one.
    SceneObject& GetClosestPoint(Vector3 position) const;

protected:
    void OnFirstFrame() override;

private:
    Ref<SceneObject> _topPoint, _bottomPoint;
    float _height = 3.5f;                          ///< metres; only for the author
    std::vector<Ref<SceneObject>> _navmeshObjects; ///< switched off in play
};
