/*
 * Enters a visual into the scenery while it is switched on, tells listeners when it comes into
 * view or leaves it, and keeps its bounds in the world until its pose changes.
 */
#include "engine/render/Visual.hpp"
#include "engine/Engine.hpp"
#include "engine/render/Scenery.hpp"

DESCRIBE(Visual) {}

void Visual::OnEnabled() { Engine::Get().Shared<Scenery>().Add(*this); }

void Visual::OnDisabled()
{
    Engine::Get().Shared<Scenery>().Remove(*this);
    // The scenery no longer looks at this visual, so it must report leaving the view itself.
    SetSeen(false);
}

bool Visual::IsSeen() const { return onSeen.HasListeners() ? _isSeen : IsLive() && Scenery::IsInMainView(*this); }

void Visual::SetSeen(bool isSeen)
{
    // Listeners hear only of real changes, and the new state is stored before they are called.
    if (std::exchange(_isSeen, isSeen) != isSeen) onSeen.RaiseGuarded(isSeen);
}

const Bounds& Visual::GetBounds() const
{
    const std::uint32_t version = Owner().GetPoseVersion();
    if (_boundsVersion == version) return _bounds;
    _boundsVersion = version;

    const Matrix4& world = Owner().GetWorldMatrix();
    const Bounds local = GetLocalBounds();
    // Half the size of the upright box around the turned one, along one world axis. Absolute
    // values keep the parts from cancelling: a cube with extents of 1, turned by 45 degrees,
    // reaches 0.71 + 0.71 = 1.41.
    const auto reach = [&](int row) {
        return std::abs(world.At(row, 0)) * local.extents.x + std::abs(world.At(row, 1)) * local.extents.y +
               std::abs(world.At(row, 2)) * local.extents.z;
    };
    return _bounds = {world.TransformPoint(local.center), {reach(0), reach(1), reach(2)}};
}
