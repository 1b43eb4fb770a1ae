/*
 * Swaps the animated character for the second skeleton and back. `EnableRagdoll` detaches the
 * skeleton, copies the pose of the character's bones onto the bodies of the same name and lets
 * physics move them. `DisableRagdoll` stops the bodies, puts the skeleton back below its parent
 * and shows the character again. `_isEnabled` makes repeated calls of either do nothing.
 */
#include "spare/player/ragdolls/Ragdoll.hpp"
#include "engine/physics/Body.hpp"

DESCRIBE(Ragdoll)
{
    FIELDS(_ragdollParent, _character, _ragdoll, _originalHip, _ragdollHip, _allCharacterBodyParts,
           _allRagdollBodyParts);
    OPERATIONS(InitializeRagdoll, EnableRagdoll, DisableRagdoll);
}

void Ragdoll::InitializeRagdoll()
{
    const auto bodies = _ragdollHip->Owner().GetComponentsInChildren<Body>(SceneObject::Search::All);
    _allRagdollBodyParts.assign(bodies.begin(), bodies.end());
    // Both lists are sorted by name, so with the same set of distinct names, equal indices mean
    // the same bone.
    std::ranges::stable_sort(_allRagdollBodyParts, {}, [](const Ref<Body>& body) { return body->Owner().name; });
    std::ranges::stable_sort(_allCharacterBodyParts, {}, [](const Ref<SceneObject>& bone) { return bone->name; });
}

void Ragdoll::EnableRagdoll()
{
    if (std::exchange(_isEnabled, true)) return;
    if (_allRagdollBodyParts.empty()) InitializeRagdoll();
    _ragdoll->SetParent(_ragdollParent.Get()); // a scene may have it elsewhere at first
    // Noted while the skeleton is still below its parent, since `DisableRagdoll` restores it in
    // the parent's coordinates.
    _place = _ragdoll->GetLocalPosition();
    _turn = _ragdoll->GetLocalRotation();
    _ragdoll->SetParent(nullptr);
    _character->SetActive(false);
    _ragdoll->SetActive(true);
    for (const Ref<Body>& body : _allRagdollBodyParts) {
        SceneObject& twin = body->Owner();
        const auto hasItsName = [&twin](const Ref<SceneObject>& bone) { return bone->name == twin.name; };
        const auto bone = std::ranges::find_if(_allCharacterBodyParts, hasItsName);
        // A body without a namesake keeps its own pose but falls with the rest.
        if (bone != _allCharacterBodyParts.end()) {
            twin.SetLocalPosition((*bone)->GetLocalPosition());
            twin.SetLocalRotation((*bone)->GetLocalRotation());
        }
        // Each fall starts at rest, whatever speed the last one left.
        body->velocity = body->angularVelocity = {};
        body->isKinematic = false;
    }
}

void Ragdoll::DisableRagdoll()
{
    if (!std::exchange(_isEnabled, false)) return;
    for (const Ref<Body>& body : _allRagdollBodyParts) body->isKinematic = true;
    _ragdoll->SetActive(false);
    _ragdoll->SetParent(_ragdollParent.Get());
    _ragdoll->SetLocalPosition(_place);
    _ragdoll->SetLocalRotation(_turn);
    _character->SetActive(true);
}
