#pragma once
#include "engine/object/Component.hpp"

/// Raises two events when a reward button is clicked: first `onClick` for code, then `onClick2` for the scene.
class UiRewardAdButton final : public Component {
public:
    DESCRIBED(UiRewardAdButton);
    void OnClick()
    {
        onClick();
        onClick2();
    }
    Event<> onClick;
    SceneEvent<> onClick2;
};
