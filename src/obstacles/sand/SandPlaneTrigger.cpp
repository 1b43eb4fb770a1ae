/*
 * Finds the patches that touch or cover this object and reports those that are new or gone since
 * the last look. Walls are found by an overlap and sand above or below by a vertical ray, because
 * neither finds every case alone. A moving trigger looks about every 0.3 s; a static one looks
 * only after a patch near it has changed.
 */
#include "obstacles/sand/SandPlaneTrigger.hpp"
#include "engine/data/Layers.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/physics/Physics.hpp"
#include "obstacles/sand/SandPlaneCollider.hpp"
#include "obstacles/sand/SandPlaneGameplay.hpp"

DESCRIBE(SandPlaneTrigger) { FIELDS(_isStatic, _shapeType, _radius, _size, onTriggerEngineEnter, onTriggerEngineExit); }

void SandPlaneTrigger::OnWake() { _mask = LayerMask::Only(Layers::Find("Sand")); }

void SandPlaneTrigger::OnFirstFrame()
{
    if (!_isStatic) return;
    Patches near = FindAround();
    // Looks for colliders on the patch's own object, not its walls, so that a patch within reach
    // is watched even if the ray misses it.
    for (const Ref<Collider>& collider : Overlap())
        if (auto* const patch = collider->GetComponent<SandPlaneGameplay>()) near.push_back(patch);
    // Only sets a flag, so several changes before the next look cost one query.
    const auto lookAgain = [this] { _staticNeedUpdate = true; };
    for (const Ref<SandPlaneGameplay>& patch : near) {
        patch->OnCleaning.Add(this, lookAgain);
        patch->OnCleaned.Add(this, lookAgain);
    }
    // Without this, a static trigger would not look until some patch changed.
    lookAgain();
}

Routine SandPlaneTrigger::Process()
{
    constexpr float period = 0.3f; // seconds
    while (true) {
        // The flag is cleared before the look, so a change reported during the callbacks leads to
        // another one.
        co_await Seconds{period};
        while (_isStatic && !std::exchange(_staticNeedUpdate, false)) co_await NextFrame{};

        // The member is replaced before the callbacks run, and the loops use local copies. Patches
        // left are reported before patches entered.
        const Patches now = FindCovering(), before = std::exchange(_collisionSandPlanes, now);
        for (const Ref<SandPlaneGameplay>& patch : before) {
            if (std::ranges::count(now, patch) > 0) continue;
            onTriggerExit(patch.Get());
            onTriggerEngineExit(patch.Get());
        }
        for (const Ref<SandPlaneGameplay>& patch : now) {
            if (std::ranges::count(before, patch) > 0) continue;
            onTriggerEnter(patch.Get());
            onTriggerEngineEnter(patch.Get());
        }
    }
}

std::vector<Ref<Collider>> SandPlaneTrigger::Overlap() const
{
    constexpr int most = 16;
    std::vector<Ref<Collider>> found(most);
    const Vector3 center = Owner().GetPosition();
    // The vector's 16 entries are the room for results; it is then cut to the number found. The
    // box is passed as half its size.
    found.resize(_shapeType == ShapeType::Sphere
                     ? Physics::OverlapSphere(center, _radius, found, _mask)
                     : Physics::OverlapBox(center, _size / 2, Owner().GetRotation(), found, _mask));
    return found;
}

SandPlaneTrigger::Patches SandPlaneTrigger::FindCovering() const
{
    Patches patches;
    for (const Ref<Collider>& collider : Overlap())
        if (collider->GetComponent<SandPlaneCollider>())
            if (auto* const patch = collider->Owner().GetComponentInParent<SandPlaneGameplay>())
                patches.push_back(patch);

    // In the middle of a dune no wall is near.
    for (const Ref<SandPlaneGameplay>& patch : FindAround()) {
        // Already listed through its walls; a second entry would raise its events twice.
        if (std::ranges::count(patches, patch) > 0) continue;
        const auto* const walls = patch->Owner().GetComponentInChildren<SandPlaneCollider>();
        if (walls && walls->IsInsideInCollider(Owner().GetPosition())) patches.push_back(patch);
    }
    return patches;
}

SandPlaneTrigger::Patches SandPlaneTrigger::FindAround() const
{
    constexpr float reach = 5; // metres up and down
    // Starts 5 m above the object and runs 10 m down, so it meets the patch's collider whether the
    // object stands above it or is below it.
    const Ray ray{Owner().GetPosition() + Vector3::up * reach, -Vector3::up};
    std::array<RayHit, 16> hits;
    Patches patches;
    for (const RayHit& hit : std::span(hits).first(Physics::RaycastAll(ray, hits, 2 * reach, _mask)))
        if (auto* const patch = hit.collider->GetComponent<SandPlaneGameplay>()) patches.push_back(patch);
    return patches;
}
