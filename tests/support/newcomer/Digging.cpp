#include "engine/time/Time.hpp"
#include "obstacles/sand/SandPlane.hpp"
#include "obstacles/sand/SandPlaneGameplay.hpp"
#include "obstacles/vacuum/Player_DiggingSand.hpp"
#include "support/newcomer/Looking.hpp"

const SandPlaneGameplay* Newcomer::FindSand(Vector3 place)
{
    for (const SandPlaneGameplay* patch : Scenes::FindComponents<SandPlaneGameplay>()) {
        const SandPlane& plane = patch->Require<SandPlane>();
        const Vector3 middle = Vector3{float(plane.sizeX), 0, float(plane.sizeZ)} / 2;
        const Vector3 away = patch->Owner().ToLocal(place) - middle;
        if (!patch->IsCleaned && std::abs(away.x) < middle.x + 0.5f && std::abs(away.z) < middle.z + 0.5f) return patch;
    }
    return nullptr;
}

/// The heap that is nearest to a point. Crumbs are not worth a step.
static Vector3 NearestHeap(const SandPlane& plane, Vector3 point)
{
    Vector3 nearest = point;
    float least = INFINITY;
    const HeightMap& map = *plane.TempTexture();
    for (int row = 0; row < plane.SizeZTexture(); ++row)
        for (int column = 0; column < plane.SizeXTexture(); ++column) {
            const int height = HeightMap::Red(map.At(column, row));
            if (height <= SandPlane::thresholdPixel) continue;
            const Vector3 place =
                plane.Owner().ToWorld(Vector3{float(column) + 0.5f, 0, float(row) + 0.5f} * SandPlane::voxelSize);
            const float effort = FlatDistance(place, point) - float(std::min(height, 160)) / 60;
            if (effort < least) std::tie(least, nearest) = std::pair(effort, place);
        }
    return nearest;
}

void Newcomer::Dig(const SandPlaneGameplay& sand, double mostSeconds)
{
    const Ref<const SandPlaneGameplay> patch = &sand;
    const SandPlane& plane = patch->Require<SandPlane>();
    const auto& gun = Scenes::Require<Player_DiggingSand>();
    LookAround();
    if (const Vector3 heap = NearestHeap(plane, Position()); FlatDistance(heap, Position()) > 4) WalkTo(heap, 2.5f);

    const double latest = Time::Now() + mostSeconds;
    const Vector3 middle = plane.Owner().ToWorld(Vector3{float(plane.sizeX), 0, float(plane.sizeZ)} / 2);
    for (int idleLooks = 0; patch && !patch->IsCleaned && Time::Now() < latest;) {
        CloseWindows();
        idleLooks = gun.IsDigging() || gun.IsOverheated() ? 0 : idleLooks + 1;
        if (gun.IsOverheated())
            _game.ReleaseStick();
        else if (idleLooks % 14 >= 10) // something stands between him and that heap: he turns round, or goes round it
            Steer(idleLooks % 28 < 14 ? middle : NextCorner(middle));
        else
            Steer(NearestHeap(plane, Position() + gun.Owner().Forward()));
        _game.Run(0.2);
    }
    _game.ReleaseStick();
    _game.RunFrame();
}
