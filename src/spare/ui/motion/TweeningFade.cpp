/*
 * `Play` fades from the present alpha to `_toFade`, and `Reset` fades back to the alpha that
 * `Play` found. Each new fade first kills the running one, so two never pull at the same group.
 */
#include "engine/canvas/Group.hpp"
#include "spare/ui/motion/TweeningSequence.hpp"

/// Fades a group in or out.
class TweeningFade final : public ITweening {
public:
    DESCRIBED(TweeningFade);

    // Only reported to the caller; `Play` itself does not wait.
    float Delay() const override { return _delay; }

    std::vector<Tween> Play() override
    {
        // Read before the fade starts. If a fade from 1 to 0 is played again at 0.4, `Reset` goes
        // back to 0.4.
        _resetFade = _canvasGroup->GetAlpha();
        return FadeTo(_toFade);
    }

    std::vector<Tween> Reset() override { return FadeTo(_resetFade); }

    void ResetToZero() override
    {
        // A fade still running would overwrite the 0.
        Tween::KillAllOf(*_canvasGroup);
        _canvasGroup->SetAlpha(0);
    }

private:
    std::vector<Tween> FadeTo(float alpha) const
    {
        Tween::KillAllOf(*_canvasGroup);
        return {Tween::Alpha(*_canvasGroup, alpha, _time).Ease(_ease)};
    }

    float _toFade = 0;
    float _time = 1, _delay = 0; ///< seconds
    Ease _ease = Linear;
    Ref<Group> _canvasGroup;

    float _resetFade = 0;
};

DESCRIBE(TweeningFade) { FIELDS(_toFade, _time, _delay, _ease, _canvasGroup); }
