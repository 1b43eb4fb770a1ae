#pragma once
#include "engine/object/Component.hpp"

/// Lets the tutorial's hand point at something in the workshop's window, and follow it when it moves.
class UICraftTableTutorialView final : public Component {
public:
    DESCRIBED(UICraftTableTutorialView);

    void SetHandTarget(SceneObject* target); ///< none = hides the hand

protected:
    void OnAfterFrame() override { Follow(); }

private:
    void Follow() const;

    Ref<SceneObject> HandTransform;

    Ref<SceneObject> _handTarget;
};
