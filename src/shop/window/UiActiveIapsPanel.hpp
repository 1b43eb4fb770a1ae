#pragma once
#include "engine/object/Component.hpp"
#include "engine/time/Tween.hpp"

/// The part of the shop that shows purchases that still last, such as VIP. Hidden when there are none.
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
