/*
 * Tests the box of each registered group against the camera's view at intervals and calls `Cull`
 * only when the result has changed. Removing a group just nulls its entry, which keeps the indices
 * valid during a pass; the next pass erases such entries first.
 */
#include "spare/kernel/culling/ObjectCulling.hpp"
#include "camera/CameraHandler.hpp"
#include "engine/object/Live.hpp"
#include "engine/time/Time.hpp"
#include <algorithm>

DESCRIBE(ObjectCulling)
{
    FIELDS(_delay);
    OPERATIONS(SetCamewa);
}

Ref<ObjectCulling> ObjectCulling::Instance() { return Live<ObjectCulling>(); }

void ObjectCulling::OnWake()
{
    Live<ObjectCulling>() = this;
    // Read only once; a later change of camera has to come through `SetCamewa`.
    if (const Ref cameras = CameraHandler::Instance()) _mainCamera = cameras->mainCamera;
}

void ObjectCulling::SetCamewa(Camera* camera) { _mainCamera = camera; }

void ObjectCulling::RemoveObject(const ICullable& cullable)
{
    const auto found = std::ranges::find(_cull, &cullable, &Ref<ICullable>::Get);
    if (found != _cull.end()) *found = nullptr;
}

void ObjectCulling::OnFrame()
{
    if (_currentDelay > 0) {
        _currentDelay -= Time::Delta();
        // The frame that uses up the delay does not check yet; the next one does.
        return;
    }
    if (_mainCamera) CullObjects();
    _currentDelay = _delay;
}

void ObjectCulling::CullObjects()
{
    const Frustum view = _mainCamera->GetFrustum();
    std::erase_if(_cull, [](const Ref<ICullable>& group) { return !group; });
    for (std::size_t i = 0; i < _cull.size(); ++i) { // a group that comes on may wake or end others
        // A copy, because `Cull` may lead to `AddObject`, which can move the entries of the list.
        const Ref<ICullable> group = _cull[i];
        if (!group) continue;
        const bool isHidden = !view.Intersects(group->GetBounds());
        if (isHidden == group->IsCulled) continue;
        group->Cull(isHidden);
        // Tested again, since the group may have ended during `Cull`.
        if (group) group->IsCulled = isHidden;
    }
}
