/*
 * Turns solid colliders into triggers, looks again and again until none of the player's colliders
 * overlaps them, then makes them solid. StartCheck runs one such check at a time over everything
 * below the object; LetPlayerOut does the work on whatever list it is given.
 */
#include "navigation/DisableCollidersIfPlayerInside.hpp"
#include "engine/object/Routines.hpp"
#include "engine/physics/MeshCollider.hpp"
#include "kernel/services/DiNodeExternal.hpp"

DESCRIBE(DisableCollidersIfPlayerInside) { OPERATIONS(StartCheck); }

void DisableCollidersIfPlayerInside::OnWake()
{
    if (FindSolidColliders(Owner(), SceneObject::Search::ActiveOnly).empty()) SetEnabled(false);
}

void DisableCollidersIfPlayerInside::StartCheck()
{
    // The flag stays true until Check ends, so further calls in between start nothing.
    if (!std::exchange(_isComplete, true)) ::StartRoutine(*this, Check()); // switched off, it must still become solid
}

Routine DisableCollidersIfPlayerInside::Check()
{
    // Collected before the wait, because the search skips triggers and these are about to become
    // triggers.
    Routine waiting = LetPlayerOut(FindSolidColliders(Owner(), SceneObject::Search::All));
    co_await std::move(waiting);
    _isComplete = false;
}

DisableCollidersIfPlayerInside::Colliders DisableCollidersIfPlayerInside::FindSolidColliders(const SceneObject& object,
                                                                                             SceneObject::Search search)
{
    Colliders solid;
    for (Collider* collider : object.GetComponentsInChildren<Collider>(search))
        if (!collider->IsTrigger()) solid.push_back(collider);
    return solid;
}

static void SetPassable(const DisableCollidersIfPlayerInside::Colliders& colliders, bool isPassable)
{
    for (const Ref<Collider>& collider : colliders) {
        // Only a convex mesh has an inside for him to be in.
        if (auto* mesh = dynamic_cast<MeshCollider*>(collider.Get())) mesh->SetConvex(isPassable);
        // A collider may be destroyed during the wait, hence the test.
        if (collider) collider->SetTrigger(isPassable);
    }
}

Routine DisableCollidersIfPlayerInside::LetPlayerOut(Colliders colliders)
{
    constexpr float firstLook = 0.5f, nextLook = 0.3f; // seconds
    const auto* const player = DiNodeExternal::TryGet<SceneObject>("player-root-go");
    // Without a player the list is empty, so the colliders turn solid after the first look.
    const Colliders players = player ? FindSolidColliders(*player, SceneObject::Search::ActiveOnly) : Colliders();
    const auto holdsHim = [&](const Ref<Collider>& collider) {
        return collider && std::ranges::any_of(players, [&](auto& his) { return his && collider->Overlaps(*his); });
    };
    SetPassable(colliders, true);
    // Looks come at about 0.5 s, 0.8 s, 1.1 s: a player who leaves at 0.6 s is noticed at 0.8 s.
    co_await Seconds{firstLook};
    while (std::ranges::any_of(colliders, holdsHim)) co_await Seconds{nextLook};
    SetPassable(colliders, false);
}
