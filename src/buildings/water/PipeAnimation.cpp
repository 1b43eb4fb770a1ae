/*
 * Sends drops through a row of points in endless loops, each a fixed time behind the one before.
 * Play puts a drop at the first point before its sequence is built, since the sequence measures
 * its way from where the drop stands.
 */
#include "buildings/water/PipeAnimation.hpp"
#include "engine/time/Sequence.hpp"

DESCRIBE(PipeAnimation) { FIELDS(_speed, _delay, _moveObj, _pointsParent); }

void PipeAnimation::OnWake()
{
    // The size of the first drop is used for all of them.
    if (!_moveObj.empty()) _localScale = _moveObj.front()->GetLocalScale();
}

void PipeAnimation::Play()
{
    if (std::exchange(_isActive, true)) return;
    for (const Ref<SceneObject>& drop : _moveObj) {
        PutBack(*drop);
        // The sequences made so far give the drop's place in the row: with a delay of 2 the drops
        // wait 0, 2 and 4 seconds.
        const float wait = _delay * float(_sequences.size());
        _sequences.push_back(SendAlong(*drop).Delay(wait).Repeat());
    }
}

Tween PipeAnimation::SendAlong(SceneObject& drop) const
{
    constexpr float swelling = 1.3f, swellTime = 0.5f;
    Sequence way(drop);
    way.Append(Tween::Scale(drop, _localScale * swelling, swellTime).Ease(Linear).BackAndForth(2));
    Vector3 last = drop.GetPosition();
    for (const auto& point : _pointsParent->GetChildren()) {
        // Time grows with distance, so the pace is even: 3 metres at a `_speed` of 0.5 take 1.5
        // seconds.
        way.Append(
            Tween::Position(drop, point->GetPosition(), Distance(last, point->GetPosition()) * _speed).Ease(Linear));
        last = point->GetPosition();
    }
    return way;
}

void PipeAnimation::Stop()
{
    if (!std::exchange(_isActive, false)) return;
    // Leaves the list empty, so that the waits of the next Play start from 0 again.
    for (Tween& sequence : std::exchange(_sequences, {})) sequence.Kill();
    for (const Ref<SceneObject>& drop : _moveObj) PutBack(*drop);
}

void PipeAnimation::PutBack(SceneObject& drop) const
{
    // Needs at least one point under `_pointsParent`.
    drop.SetPosition(_pointsParent->GetChildren().at(0)->GetPosition());
    drop.SetLocalScale(_localScale);
}
