/*
 * Plays a looping swing of the hammer from a table of timed rotations.
 */
#include "engine/object/Component.hpp"
#include "engine/time/Sequence.hpp"

/// A hammer of the interface that strikes once a second.
class HammerAnimation final : public Component {
public:
    DESCRIBED(HammerAnimation);

    void PlayHammerAnimation()
    {
        struct Move {
            float start, degrees, seconds;
        };
        // Angles are targets, not steps. The hammer lifts to 15 degrees, hits -60 at 0.4 s,
        // rebounds to -55, settles by 0.6 s, rests, and is back at 0 after 0.8 + 0.2 = 1 s.
        static constexpr Move moves[] = {
            {0, 15, 0.25f}, {0.25f, -60, 0.15f}, {0.4f, -55, 0.1f}, {0.5f, -60, 0.1f}, {0.8f, 0, 0.2f}};

        // Without this, a second call would leave two loops turning the same hammer.
        _sequence.Kill();
        _sequence = Sequence(*this);
        for (const auto& [start, degrees, seconds] : moves)
            _sequence.Insert(start,
                             Tween::LocalRotation(*_hammer, Quaternion::Euler({0, 0, degrees}), seconds).Ease(Linear));
        _sequence.Repeat();
    }

private:
    Ref<SceneObject> _hammer;

    Sequence _sequence;
};
DESCRIBE(HammerAnimation)
{
    FIELDS(_hammer);
    OPERATIONS(PlayHammerAnimation);
}
