#pragma once
#include "engine/object/Component.hpp"

class Body;

/// For a while, replaces an animated character by a second skeleton that physics moves. Both need the same bone names.
class Ragdoll final : public Component {
public:
    DESCRIBED(Ragdoll);
    /// Lists all bodies of the second skeleton. If nobody has called this before the first fall, `EnableRagdoll` does.
    void InitializeRagdoll();
    void EnableRagdoll();
    void DisableRagdoll();

    bool RagdollEnabled() const { return _isEnabled; }
    Ref<SceneObject> OriginalHip() const { return _originalHip; }
    Ref<Body> RagdollHip() const { return _ragdollHip; }
    const std::vector<Ref<SceneObject>>& AllOriginalBodyParts() const { return _allCharacterBodyParts; }
    const std::vector<Ref<Body>>& AllRagdollBodyParts() const { return _allRagdollBodyParts; }

private:
    Ref<SceneObject> _ragdollParent; ///< holds the second skeleton while it is not in use
    Ref<SceneObject> _character, _ragdoll;
    Ref<SceneObject> _originalHip;
    Ref<Body> _ragdollHip;
    std::vector<Ref<SceneObject>> _allCharacterBodyParts;
    std::vector<Ref<Body>> _allRagdollBodyParts;

    bool _isEnabled = false;
    // Where the second skeleton belongs below its parent, who may have moved on during the fall
    Vector3 _place;
    Quaternion _turn;
};
