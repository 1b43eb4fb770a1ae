#pragma once
#include "engine/physics/Body.hpp"

/// Turns skeletons into ragdolls. Works on a bone and all bones below it, even if they are switched off.
class RagdollWizardStatic {
public:
    /// Gives each part a body, and all parts except the hip a joint. The caller has to add the colliders. Returns the
    /// bodies in the order of the parts.
    static std::vector<Body*> CreateRagdoll(const std::vector<SceneObject*>& parts, SceneObject& hip);
    /// Connects each joint with the nearest body among its parents. Ignores bodies that are switched off.
    static void ConnectJoints(SceneObject& targetBonesRoot);
    /// Copies the ragdoll to another skeleton with the same bones.
    static void CopyRagdoll(const SceneObject& originalHips, SceneObject& targetHips);
    static void CopyRagdollColliders(const SceneObject& originalHips, SceneObject& targetHips);
    static void RemoveRagdoll(SceneObject& targetBonesRoot, bool includeColliders = true,
                              const std::vector<std::string>& exludeNames = {});
};
