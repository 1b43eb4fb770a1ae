#pragma once
#include "engine/object/Component.hpp"

/// Passes the click of a reward button on: first to code, then to what the scene has bound.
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
