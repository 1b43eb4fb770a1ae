#pragma once
#include "engine/object/Component.hpp"
#include "engine/time/Curve.hpp"

class Spline;

// What the bulldozer does for each move that is bought. Times are seconds.

/// What all steps of a stage can do: pick up an object of the scene, or put it down.
struct BulldozerStep {
    float stepDelay = 0; ///< seconds before this step begins; has no effect on the crane
    Ref<SceneObject> obj;
    bool takeObject = false, releaseObject = false;
    Ref<SceneObject> objEndPosition; ///< at later starts of the game, `obj` is put here
    DESCRIBED(BulldozerStep);

    void Take(SceneObject& carrier) const;
    void Release() const;
    void PlaceAsLoaded() const;
};

/// A drive in straight lines.
struct BulldozerMove : BulldozerStep {
    float moveSpeed = 1;               ///< metres a second
    bool rotateToDir = false;          ///< turns towards the first point before driving
    bool rotateToLastDir = false;      ///< at the end, turns to the direction in which the last point looks
    Ref<SceneObject> movePointsParent; ///< its children are the points
    DESCRIBED(BulldozerMove);
};

/// A drive along a spline, with turning wheels and a driver at work.
struct BulldozerSplineMove : BulldozerStep {
    float moveSpeed = 1; ///< metres a second
    Curve accelerationCurve = Curve::Straight(0, 0, 1, 1);
    float accelerationTime = 0;
    Ref<Spline> spline;
    bool dontDisableIsProcess = false; ///< if this is the last step, the driver goes on working after it
    bool isBackward = false;
    SceneEvent<> onSplineStartEvent, onSplineEndEvent;
    DESCRIBED(BulldozerSplineMove);
};

/// Motions of the crane that happen at the same time. The "speeds" are durations in seconds. Heights are local, angles
/// are in degrees.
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

/// A stage in which the bulldozer does not move: it only raises `onStageStart`.
struct ActionStage {
    /// True: `onStageStart` is raised again at each later start of the game. False: only until the next stage has been
    /// played.
    bool CanBeLoaded = false;
    SceneEvent<> onStageStart;
    DESCRIBED(ActionStage);
};

enum class MoveType : int { Move, MoveSpline, MoveBoom, Action };
ENUM_NAMES(MoveType, Move, MoveSpline, MoveBoom, Action)

struct BulldozerMoveStage {
    MoveType moveType = MoveType::Move; ///< decides which of the next four fields is used
    std::vector<BulldozerMove> movePoints;
    std::vector<BulldozerSplineMove> moveSplines;
    std::vector<BulldozerBoomMove> boomMoves;
    ActionStage actionStage;

    /// Seconds before the stage begins. The crane never waits, and a drive along points only if it begins at
    /// `teleportPoint`.
    float startDelay = 0;
    bool needTeleport = false; ///< puts the machine at `teleportPoint` before it drives
    Ref<SceneObject> teleportPoint;
    /// Where the bulldozer is put at later starts of the game; not used by the crane and by drives along splines.
    Ref<SceneObject> startLoadPos;

    SceneEvent<> onStageStarted;
    SceneEvent<> onStageEnded;       ///< raised only by stages of the crane
    SceneEvent<> onStageLoadedEvent; ///< raised at each later start of the game
    /// Like `onStageLoadedEvent`, but only until the next stage has been played.
    SceneEvent<> onOnlyThisLoadedEvent;
    DESCRIBED(BulldozerMoveStage);
};

/// Moves and turns an object to match a point; does nothing without a point.
void PlaceAt(SceneObject& object, const Ref<SceneObject>& point);
