#pragma once
#include "engine/object/SceneObject.hpp"
#include "engine/time/Ease.hpp"

/// How an item that lies in the world draws the eye: it turns, bobs and glows.
class ItemIdleAnimation {
public:
    DESCRIBED(ItemIdleAnimation);

    /// Lets the target turn and bob until `Kill`. A second call starts the animation anew.
    void Play(SceneObject& target);
    /// Ends all tweens of the target and puts it back down.
    void Kill();
    void SetGoodRayFx(SceneObject* effect) { _godRayFx = effect; }

private:
    void ShowGlow();

    // Authored
    bool _useRotateAnimation = false;
    Ease _rotateEasy = Linear;
    float _rotateTime = 2; ///< seconds for half a turn
    bool _useUpAnimation = false;
    Ease _upEasy = Linear;
    Ease _downEasy = Linear;
    float _upTime = 0.5f; ///< seconds to rise, and the same to sink
    float _upY = 2;       ///< how far it rises, in metres
    bool _useGodray = false;
    bool _spawnGoodray = false; ///< shows a copy of `_godRayFx` below `_spawnOrigin`, not `_godRayFx` itself
    Ref<SceneObject> _spawnOrigin;
    Ref<SceneObject> _godRayFx;

    Ref<SceneObject> _target;
    Vector3 _restingPlace; ///< where the target was before the animation, in its parent's space
    Ref<SceneObject> _rayFxInstance;
};
