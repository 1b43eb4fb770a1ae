#pragma once
#include "engine/object/Component.hpp"

class Animator;

/// Keeps its object at a character's hips, wherever his animation moves them.
class Character_SyncPosition final : public Component {
public:
    DESCRIBED(Character_SyncPosition);
    void SetSync() { _sync = true; }
    /// Puts the object back to the place of its parent.
    void StopSync();

protected:
    void OnWake() override;
    void OnFrame() override;

private:
    Ref<Animator> _target;
    Vector3 _offset;

    Ref<SceneObject> _pelvis;
    bool _sync = false;
};
