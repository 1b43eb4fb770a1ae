/*
 * Adds, copies and removes the bodies, joints and colliders of a tree of bones. Creating and
 * copying a ragdoll both end with `ConnectJoints`, which must come after the bodies exist, as it
 * searches the parents for them. Copying pairs the bones of two skeletons by their place in the
 * list from `ListBones`, not by name, so both need the same structure and order of children.
 */
#include "spare/kernel/objects/RagdollWizardStatic.hpp"
#include "engine/physics/BoxCollider.hpp"
#include "engine/physics/CapsuleCollider.hpp"
#include "engine/physics/CharacterJoint.hpp"
#include "engine/physics/SphereCollider.hpp"
#include "spare/kernel/objects/Extensions.hpp"

std::vector<Body*> RagdollWizardStatic::CreateRagdoll(const std::vector<SceneObject*>& parts, SceneObject& hip)
{
    std::vector<Body*> bodies;
    for (SceneObject* part : parts) bodies.push_back(&part->AddComponent<Body>());
    for (SceneObject* part : parts)
        if (part != &hip) part->AddComponent<CharacterJoint>();
    // Reaches only the hip and the bones below it, so joints on parts elsewhere stay unconnected.
    ConnectJoints(hip);
    return bodies;
}

// Starts at the parent, so a bone never finds its own body. A switched-off body is passed over and
// the search goes on upwards. Null if there is none.
static Body* FindActiveBodyAbove(const SceneObject& bone)
{
    for (const SceneObject* object = bone.GetParent(); object; object = object->GetParent())
        if (Body* body = object->IsActiveInHierarchy() ? object->GetComponent<Body>() : nullptr) return body;
    return nullptr;
}

void RagdollWizardStatic::ConnectJoints(SceneObject& targetBonesRoot)
{
    targetBonesRoot.VisitSubtree(SceneObject::Search::All, [](const SceneObject& bone) {
        if (auto* joint = bone.GetComponent<CharacterJoint>()) joint->Connect(FindActiveBodyAbove(bone));
        return false;
    });
}

// Lists a bone before its children, and the whole branch of one child before the next child. A
// root with children A and B, where A has a child C, gives root, A, C, B.
template <class Bone> static std::vector<Bone*> ListBones(Bone& root)
{
    std::vector<Bone*> bones{&root};
    for (const auto& child : root.GetChildren()) {
        const std::vector<Bone*> below = ListBones<Bone>(*child);
        bones.insert(bones.end(), below.begin(), below.end());
    }
    return bones;
}

template <class... Kinds> static void CopyComponents(const SceneObject& originalHips, SceneObject& targetHips)
{
    const auto originals = ListBones(originalHips);
    const auto targets = ListBones(targetHips);
    const auto copyKind = [](const auto& components, SceneObject& target) {
        for (const auto* component : components) Extensions::AddComponent(target, *component);
    };
    // Copies the kinds in the order in which they are named, so a bone gets its `Body` before its
    // `CharacterJoint`. If the target has fewer bones, `at` throws after the earlier bones have
    // already received their copies.
    for (std::size_t i = 0; i < originals.size(); ++i)
        (copyKind(originals[i]->template GetComponents<Kinds>(), *targets.at(i)), ...);
}

void RagdollWizardStatic::CopyRagdoll(const SceneObject& originalHips, SceneObject& targetHips)
{
    CopyComponents<Body, BoxCollider, CapsuleCollider, SphereCollider, CharacterJoint>(originalHips, targetHips);
    ConnectJoints(targetHips); // or the copy would hang on the original
}

void RagdollWizardStatic::CopyRagdollColliders(const SceneObject& originalHips, SceneObject& targetHips)
{
    CopyComponents<BoxCollider, CapsuleCollider, SphereCollider>(originalHips, targetHips);
}

// Removes at most one component of this type and does nothing if the bone has none.
template <class T> static void RemoveFirst(const SceneObject& bone)
{
    if (T* component = bone.GetComponent<T>()) component->DestroyNow();
}

void RagdollWizardStatic::RemoveRagdoll(SceneObject& targetBonesRoot, bool includeColliders,
                                        const std::vector<std::string>& exludeNames)
{
    for (const SceneObject* bone : ListBones(targetBonesRoot)) {
        // Spares only the named bone itself; the bones below it are still handled.
        if (std::find(exludeNames.begin(), exludeNames.end(), bone->name) != exludeNames.end()) continue;
        // The joint goes first, while the body beside it still exists.
        RemoveFirst<CharacterJoint>(*bone);
        RemoveFirst<Body>(*bone);
        if (includeColliders) RemoveFirst<Collider>(*bone);
    }
}
