#pragma once
#include "engine/object/Component.hpp"
#include "engine/time/Tween.hpp"

/// The part of the shop that holds what is bought and still runs. It is there only while something does.
class UiActiveIapsPanel final : public Component {
public:
    DESCRIBED(UiActiveIapsPanel);

    void UpdateState(bool animate);

protected:
    void OnEnabled() override;
    void OnDisabled() override { _tween.Complete(); }

private:
    static bool HasAny();

    float _animationDuration = 0; ///< seconds
    Ease _ease = Linear;
    Tween _tween;
};
