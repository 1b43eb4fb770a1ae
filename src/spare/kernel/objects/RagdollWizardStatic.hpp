#pragma once
#include "engine/physics/Body.hpp"

/// Lets skeletons fall like bodies. Works on a bone and all below it, also those that are switched off.
class RagdollWizardStatic {
public:
    /// Gives each part a body, and each but the hip a joint. Colliders are the caller's. Answers the bodies in the
    /// order of the parts.
    static std::vector<Body*> CreateRagdoll(const std::vector<SceneObject*>& parts, SceneObject& hip);
    /// Each joint holds to the nearest body above it. Bodies that are switched off don't count.
    static void ConnectJoints(SceneObject& targetBonesRoot);
    /// Copies the ragdoll to a skeleton of the same form.
    static void CopyRagdoll(const SceneObject& originalHips, SceneObject& targetHips);
    static void CopyRagdollColliders(const SceneObject& originalHips, SceneObject& targetHips);
    static void RemoveRagdoll(SceneObject& targetBonesRoot, bool includeColliders = true,
                              const std::vector<std::string>& exludeNames = {});
};
