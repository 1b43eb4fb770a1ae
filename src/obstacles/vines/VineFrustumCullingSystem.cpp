/*
 * Holds a list of groups whose parents are switched off and tests their boxes against the camera's
 * view at intervals. A group that comes into view leaves the list before its parent is switched
 * on. The static functions and the update work on the same list, that of the instance the engine
 * shares.
 */
#include "obstacles/vines/VineFrustumCullingSystem.hpp"
#include "camera/CameraHandler.hpp"
#include "engine/Engine.hpp"
#include "engine/physics/MeshCollider.hpp"
#include "kernel/space/BoundsExtensions.hpp"
#include "kernel/time/TickService.hpp"
#include "kernel/time/TimeStaticService.hpp"
#include "obstacles/vines/VineGroup.hpp"

VineFrustumCullingSystem::VineFrustumCullingSystem()
{
    TickService::PersistantInstance().onUpdate.Add(this, &VineFrustumCullingSystem::OnUpdate);
}

auto VineFrustumCullingSystem::Waiting() -> std::vector<VineData>&
{
    return Engine::Get().Shared<VineFrustumCullingSystem>().Vines;
}

void VineFrustumCullingSystem::AddVineGroup(const VineGroup& group)
{
    constexpr float BoundsExtendUnits = 5; // metres, both sides together
    // Adding a group twice has no effect.
    if (std::ranges::count(Waiting(), Ref(&group), &VineData::Group)) return;
    // The box is measured once, here, and does not follow later movement of the collider.
    Bounds bounds = group.Require<MeshCollider>().GetBounds();
    // Extents are half sizes, so 2.5 metres are added on each side: a box 10 metres wide becomes
    // 15.
    bounds.extents += Vector3::one * (BoundsExtendUnits / 2);
    Waiting().push_back({&group, group.Owner().GetParent(), bounds});
}

void VineFrustumCullingSystem::RemoveVineGroup(const VineGroup& group)
{
    std::erase_if(Waiting(), [&](const VineData& vines) { return vines.Group.Get() == &group; });
}

void VineFrustumCullingSystem::OnUpdate()
{
    constexpr int everyFrames = 10;
    if (Vines.empty() || !TimeStaticService::RateLimiter(everyFrames) || !CameraHandler::Instance()) return;
    const Frustum view = CameraHandler::Instance()->mainCamera->GetFrustum();
    // Loops over a copy, because RemoveVineGroup erases from the list itself.
    for (const VineData& vines : std::vector(Vines)) {
        if (!vines.Group || vines.Root->IsActive() || !BoundsExtensions::WithinFrustum(vines.Bounds, view)) continue;
        RemoveVineGroup(*vines.Group);
        vines.Root->SetActive(true);
    }
}
