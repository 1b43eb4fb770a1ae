#pragma once
#include "engine/math/Vector3.hpp"
#include <functional>

class SceneObject;

/// The camera move of all hints: it flies to a place, stays, and flies back to the player. Only one runs at a time.
class CameraStaticService {
public:
    static constexpr float usualDelay = 2; ///< seconds

    /// `delay`: game seconds from the start until the camera turns back. `useDummyRoomImpact`: puts a marker at the
    /// target. While the camera is busy, or without a target, nothing happens and `onComplete` is never called.
    static void ShowTutorCamera(SceneObject* target, float delay = usualDelay, bool useDummyRoomImpact = true,
                                std::function<void()> onComplete = {});
    static void ShowTutorCamera(Vector3 pos, float delay = usualDelay, bool useDummyRoomImpact = true,
                                std::function<void()> onComplete = {});
    /// To be called by code that takes the camera itself. Ends a move that is under way: the camera follows the player
    /// again, and `onComplete` is never called.
    static void StopTutorCamera();
    static bool IsRunning();
};
