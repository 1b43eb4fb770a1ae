/*
 * A segment is hit when the arrow lies between its two edges, and a hit removes the whole arc.
 * Whichever segment is asked, the request goes to the arc's first one, which bursts the others and
 * then itself. A bursting segment leaves ZoneParent's list at once, but its object lives on until
 * the animation ends.
 */
#include "spare/player/fishing/CatchZone.hpp"
#include "engine/canvas/Group.hpp"
#include "engine/time/Tween.hpp"
#include "spare/player/fishing/ZoneParent.hpp"

DESCRIBE(CatchZone) { FIELDS(min, max, _canvas); }

bool CatchZone::ArrowCheck(Vector3 arrowRightDirection)
{
    const auto side = [&](const SceneObject& edge) {
        return Dot(arrowRightDirection, edge.GetPosition() - Owner().GetPosition());
    };
    // The arrow must have passed min but not max. A segment on the opposite side of the dial gives
    // the reverse signs, so it does not count.
    const bool isHit = side(*min) < 0 && side(*max) > 0;
    if (isHit) RemoveZone();
    return isHit;
}

void CatchZone::AddLenght(CatchZone& further)
{
    _childZones.push_back(&further);
    further.SetParentZone(*this);
}

void CatchZone::RemoveZone()
{
    if (_parentZone) return _parentZone->RemoveZone();
    for (const Ref<CatchZone>& further : std::exchange(_childZones, {})) further->Burst();
    Burst();
}

void CatchZone::Burst()
{
    if (auto* holder = Owner().GetComponentInParent<ZoneParent>()) holder->RemoveZone(*this);
    Tween::Alpha(*_canvas, 0, 0.35f);
    Tween::Scale(Owner(), 1.4f, 0.2f).BackAndForth(2).OnComplete([this] { Owner().Destroy(); }).EndWith(*this);
}
