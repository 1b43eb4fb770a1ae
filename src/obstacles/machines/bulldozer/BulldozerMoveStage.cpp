/*
 * Names the fields of the stage data and handles the objects that steps carry. During play, Take
 * makes the object a child of the carrier, so that it moves along, and Release detaches it. At a
 * later start nothing is carried: PlaceAsLoaded puts the object straight at its end position.
 */
#include "obstacles/machines/bulldozer/BulldozerMoveStage.hpp"
#include "engine/animation/Spline.hpp"

DESCRIBE(BulldozerStep) { FIELDS(stepDelay, obj, takeObject, releaseObject, objEndPosition); }
DESCRIBE(BulldozerMove) { FIELDS(moveSpeed, rotateToDir, rotateToLastDir, movePointsParent); }
DESCRIBE(BulldozerSplineMove)
{
    FIELDS(moveSpeed, accelerationCurve, accelerationTime, spline, dontDisableIsProcess, isBackward, onSplineStartEvent,
           onSplineEndEvent);
}
DESCRIBE(BulldozerBoomMove)
{
    FIELDS(rotateCrane, craneRotation, craneRotationSpeed, moveParts, firstPartHeight, secondPartHeight,
           thirdPartHeight, movePartsSpeed);
    FIELDS(moveMagnet, magnetHeight, magnetMoveSpeed, rotateMagnet, magnetRotation, magnetRotationSpeed,
           onCraneMoveStart, onCraneMoveEnd);
}
DESCRIBE(ActionStage) { FIELDS(CanBeLoaded, onStageStart); }
DESCRIBE(BulldozerMoveStage)
{
    FIELDS(moveType, movePoints, moveSplines, boomMoves, actionStage, startDelay, needTeleport, teleportPoint,
           startLoadPos);
    FIELDS(onStageStarted, onStageEnded, onStageLoadedEvent, onOnlyThisLoadedEvent);
}

void BulldozerStep::Take(SceneObject& carrier) const
{
    if (takeObject && obj) obj->SetParent(&carrier);
}

void BulldozerStep::Release() const
{
    // One step may take an object and a later one release it, as long as both name it in `obj`.
    if (releaseObject && obj) obj->SetParent(nullptr);
}

void BulldozerStep::PlaceAsLoaded() const
{
    // Neither flag is looked at: the object is placed even if its step only takes it.
    if (obj) PlaceAt(*obj, objEndPosition);
}

void PlaceAt(SceneObject& object, const Ref<SceneObject>& point)
{
    if (!point) return;
    object.SetPosition(point->GetPosition());
    object.SetRotation(point->GetRotation());
}
