#pragma once
#include "engine/object/Component.hpp"
#include "engine/time/Tween.hpp"
#include "items/elements/IResourceView.hpp"

/// The model of an item, only to look at: nobody can collect it. For example, it flies into a build site when the
/// player pours the item.
class ItemView final : public Component, public IResourceView {
public:
    DESCRIBED(ItemView);

    /// Flies in an arc. Ignores `rotation` and `lookAtRotation`.
    void MoveToCurved(Vector3 position, const Quaternion& rotation, bool lookAtRotation, float time, float height,
                      std::function<void()> onComplete) override;
    /// Goes back to the pool, if it came from one.
    void Destroy() override;
    /// Lets `graphic` bob and turn endlessly.
    void Rotating(SceneObject* graphic);

private:
    Tween _move;
};
