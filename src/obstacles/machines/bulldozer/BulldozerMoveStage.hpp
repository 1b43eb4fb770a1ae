#pragma once
#include "engine/object/Component.hpp"
#include "engine/time/Curve.hpp"

class Spline;

// What the bulldozer does for each move that is bought. Times are seconds.

/// What each kind of step may do with a thing of the scene.
struct BulldozerStep {
    float stepDelay = 0; ///< before it; the crane does not wait
    Ref<SceneObject> obj;
    bool takeObject = false, releaseObject = false;
    Ref<SceneObject> objEndPosition; ///< where a later start finds the thing
    DESCRIBED(BulldozerStep);

    void Take(SceneObject& carrier) const;
    void Release() const;
    void PlaceAsLoaded() const;
};

/// A drive in straight lines.
struct BulldozerMove : BulldozerStep {
    float moveSpeed = 1;               ///< metres a second
    bool rotateToDir = false;          ///< it first turns to its first point
    bool rotateToLastDir = false;      ///< and in the end as its last point is turned
    Ref<SceneObject> movePointsParent; ///< its children are the points
    DESCRIBED(BulldozerMove);
};

/// A drive with turning wheels and a driver at work.
struct BulldozerSplineMove : BulldozerStep {
    float moveSpeed = 1; ///< metres a second
    Curve accelerationCurve = Curve::Straight(0, 0, 1, 1);
    float accelerationTime = 0;
    Ref<Spline> spline;
    bool dontDisableIsProcess = false; ///< as the last step it leaves the driver at work
    bool isBackward = false;
    SceneEvent<> onSplineStartEvent, onSplineEndEvent;
    DESCRIBED(BulldozerSplineMove);
};

/// Motions of the crane that go side by side. Its "speeds" are their durations; heights are local, angles degrees.
struct BulldozerBoomMove : BulldozerStep {
    bool rotateCrane = false;
    Vector2 craneRotation;
    float craneRotationSpeed = 0;
    bool moveParts = false;
    float firstPartHeight = 0, secondPartHeight = 0, thirdPartHeight = 0;
    float movePartsSpeed = 0;
    bool moveMagnet = false;
    float magnetHeight = 0, magnetMoveSpeed = 0;
    bool rotateMagnet = false;
    float magnetRotation = 0, magnetRotationSpeed = 0;
    SceneEvent<> onCraneMoveStart, onCraneMoveEnd;
    DESCRIBED(BulldozerBoomMove);
};

/// Calls of the scene in place of a move.
struct ActionStage {
    bool CanBeLoaded = false; ///< they are made at each start, also when a later stage has been reached
    SceneEvent<> onStageStart;
    DESCRIBED(ActionStage);
};

enum class MoveType : int { Move, MoveSpline, MoveBoom, Action };
ENUM_NAMES(MoveType, Move, MoveSpline, MoveBoom, Action)

struct BulldozerMoveStage {
    MoveType moveType = MoveType::Move; ///< which of the four below counts
    std::vector<BulldozerMove> movePoints;
    std::vector<BulldozerSplineMove> moveSplines;
    std::vector<BulldozerBoomMove> boomMoves;
    ActionStage actionStage;

    float startDelay = 0;      ///< not of the crane
    bool needTeleport = false; ///< before a drive
    Ref<SceneObject> teleportPoint;
    Ref<SceneObject> startLoadPos; ///< where a later start finds the machine, unless a spline says so; may be none

    SceneEvent<> onStageStarted;
    SceneEvent<> onStageEnded;          ///< only of the crane
    SceneEvent<> onStageLoadedEvent;    ///< at each later start
    SceneEvent<> onOnlyThisLoadedEvent; ///< before all those, as long as it is the last one reached
    DESCRIBED(BulldozerMoveStage);
};

/// Gives an object the place and the turn of a point, if there is one.
void PlaceAt(SceneObject& object, const Ref<SceneObject>& point);
