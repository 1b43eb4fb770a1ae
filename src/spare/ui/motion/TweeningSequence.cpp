/*
 * Puts the tweens of authored steps on one time line, forwards for `Play` and backwards for
 * `Reset`.
 */
#include "spare/ui/motion/TweeningSequence.hpp"
#include "engine/time/Sequence.hpp"

DESCRIBE(TweeningSequence) { FIELDS(_resetToZeroOnPlay, _sequence); }

void TweeningSequence::Play()
{
    if (_resetToZeroOnPlay)
        for (const auto& step : _sequence) step->ResetToZero();
    Run(&ITweening::Play, _sequence);
}

void TweeningSequence::Reset() { Run(&ITweening::Reset, {_sequence.rbegin(), _sequence.rend()}); }

void TweeningSequence::Run(std::vector<Tween> (ITweening::*start)(),
                           const std::vector<std::shared_ptr<ITweening>>& steps) const
{
    Tween::KillAllOf(*this); // the steps can't stop what stands in a sequence
    Sequence sequence(*this);
    float time = 0;
    // The delay counts for each tween, not once for each step: with 0.1 seconds, three children of
    // a first scale step start at 0.1, 0.2 and 0.3.
    for (const auto& step : steps)
        for (const Tween& tween : (*step.*start)()) sequence.Insert(time += step->Delay(), tween);
}
