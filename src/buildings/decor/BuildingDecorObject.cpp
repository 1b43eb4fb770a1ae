/*
 * Pops up the children of `_graphicRoot` one after another, and later shrinks them in reverse and
 * destroys the object. `Show` collects the pieces in `_decorObjects`, and `Hide` works on that
 * same list. Both share `_onComplete`, so only one action can be pending.
 */
#include "buildings/decor/BuildingDecorObject.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/time/Sequence.hpp"

DESCRIBE(BuildingDecorObject)
{
    FIELDS(_isShowOnStart, _isPlaySound, _graphicRoot, _appearanceCurve, _disappearanceCurve, _useFlyAnimation,
           _stepDelay, _hideStepDelay, _decorAppearSound);
}

static constexpr float decorMoveTime = 0.1f;

void BuildingDecorObject::OnFirstFrame()
{
    // A filled list means that `Show` has been called already.
    if (_isShowOnStart && _decorObjects.empty()) Show();
}

void BuildingDecorObject::Show(std::function<void()> onCompleteShow)
{
    _decorObjects.clear();
    // All pieces shrink to nothing first, so that none is seen before its turn.
    for (const auto& piece : _graphicRoot->GetChildren()) _decorObjects.emplace_back(piece.get())->SetLocalScale({});
    _onComplete = std::move(onCompleteShow);
    StartRoutine(ShowPieces());
    if (_isPlaySound && _decorAppearSound) _decorAppearSound->Play();
}

Routine BuildingDecorObject::ShowPieces()
{
    for (std::size_t i = 0; i < _decorObjects.size(); ++i) {
        PopUp(*_decorObjects[i]);
        // The wait is shorter than a pop-up, which takes 0.3 seconds in three steps. With the
        // default delay, the action below runs while the last piece still moves.
        co_await Seconds{_stepDelay};
    }
    if (const auto action = std::exchange(_onComplete, {})) action();
}

void BuildingDecorObject::PopUp(SceneObject& piece) const
{
    constexpr float shakeDegrees = 10;
    if (_useFlyAnimation) piece.SetLocalPosition(piece.GetLocalPosition() + Vector3::up);
    piece.SetActive(true);
    Sequence(piece)
        .Append(Tween::Scale(piece, 1, decorMoveTime).Ease(_appearanceCurve))
        .Append(Tween::LocalPosition(piece, -Vector3::up, decorMoveTime).Relative())
        .Append(Tween::ShakeRotation(piece, Vector3::one * shakeDegrees, decorMoveTime));
}

void BuildingDecorObject::Hide(std::function<void()> onCompleteHide)
{
    // Stops a `Show` that is still under way. Its action is replaced below and never runs.
    StopAllRoutines();
    _onComplete = std::move(onCompleteHide);
    StartRoutine(HidePieces());
}

Routine BuildingDecorObject::HidePieces()
{
    // Counts down without passing below zero: 3 pieces give 2, 1, 0, and an empty list gives
    // nothing.
    for (std::size_t i = _decorObjects.size(); i-- > 0;) {
        // A pop-up that still runs would pull against the shrinking.
        Tween::KillAllOf(*_decorObjects[i]);
        Tween::Scale(*_decorObjects[i], 0, decorMoveTime).Ease(_disappearanceCurve);
        co_await Seconds{_hideStepDelay};
    }
    if (const auto action = std::exchange(_onComplete, {})) action();
    Owner().DestroyAfter(decorMoveTime); // the last piece still shrinks
}
