#pragma once
#include "engine/object/Component.hpp"

/// Holds the hand that points at something in the workshop's window, and follows that when it moves.
class UICraftTableTutorialView final : public Component {
public:
    DESCRIBED(UICraftTableTutorialView);

    void SetHandTarget(SceneObject* target); ///< none = it is hidden

protected:
    void OnAfterFrame() override { Follow(); }

private:
    void Follow() const;

    Ref<SceneObject> HandTransform;

    Ref<SceneObject> _handTarget;
};
