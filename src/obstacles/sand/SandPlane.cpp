/*
 * Holds the sand of one plane, shows it and measures how much is left. Init fills the height map;
 * Dig lowers it and marks the surface as out of date, and OnAfterFrame then hands the upper bytes
 * to LooseSand. For a while after RecalculateCpuInfoOfHeightMap, OnAfterFrame also copies the map
 * at intervals, and the next OnFrame counts that copy and tells the listeners. Progress and random
 * points rest on the last counted copy, not on the live map.
 */
#include "obstacles/sand/SandPlane.hpp"
#include "engine/math/Random.hpp"
#include "engine/physics/MeshCollider.hpp"
#include "engine/platform/Log.hpp"
#include "engine/render/MaterialAsset.hpp"
#include "engine/render/Mesh.hpp"
#include "engine/render/ground/LooseSand.hpp"
#include "engine/time/Time.hpp"

// ShowHeights passes on one height for each pixel without resampling, so both grids need the same
// spacing.
static_assert(LooseSand::samplesPerMetre == SandPlane::subdividionCount);

DESCRIBE(SandPlane)
{
    FIELDS(sizeX, sizeZ, height, startHeightMap, constraintHeightMap, regeneratePlane, _sourceMaterial);
    OPERATIONS(HeightMapUpdate);
}

// ---- Start

HeightMap SandPlane::DrawAuthoredShape() const
{
    if (!startHeightMap.IsEmpty()) return startHeightMap.Draw();
    return constraintHeightMap.Draw({float(MaxSize) / float(sizeX), float(MaxSize) / float(sizeZ)});
}

void SandPlane::Init()
{
    _heightMap = startHeightMapFromSaves ? *std::exchange(startHeightMapFromSaves, {}) : DrawAuthoredShape();
    constexpr int allPixels = HeightMapMaxSize * HeightMapMaxSize;
    // Starts with the counts of a completely full map, so the first read-back finds a change
    // unless the sand really is full.
    _current = {allPixels, allPixels * HeightMap::Red(HeightMap::full)};
    if (regeneratePlane) MakePickQuad();
    SetSourceMaterial(_sourceMaterial.Get());
    Surface().SetThickness(height);
    ShowHeights();

    constexpr float tolerance = 0.1f;
    if (Distance(Owner().GetLocalScale(), Vector3::one) > tolerance ||
        Distance(Owner().GetScale(), Vector3::one) > tolerance)
        Log::Error("Выровните масштаб объекта в (1, 1, 1)", &Owner());
}

void SandPlane::MakePickQuad() const
{
    auto* const collider = GetComponent<MeshCollider>();
    if (!collider) return;
    constexpr float overhang = 3; // metres: the brush reaches the sand before its middle does
    const Vector3 low{-overhang, 0, -overhang}, high{float(sizeX) + overhang, 0, float(sizeZ) + overhang};
    Mesh quad{.vertices = {}, .indices = {0, 1, 2, 0, 2, 3}, .bounds = Bounds::FromCorners(low, high)};
    for (const Vector3 corner : {low, Vector3{low.x, 0, high.z}, high, Vector3{high.x, 0, low.z}})
        quad.vertices.push_back({corner, Vector3::up, {}});
    collider->SetMesh(quad);
}

LooseSand& SandPlane::Surface() const
{
    auto* const surface = GetComponent<LooseSand>();
    return surface ? *surface : Owner().AddComponent<LooseSand>();
}

void SandPlane::SetSourceMaterial(MaterialAsset* material)
{
    _sourceMaterial = material;
    Surface().material = material ? material->Get() : Material();
}

// ---- Digging

Vector2 SandPlane::ToMap(Vector3 point) const
{
    const Vector3 local = Owner().ToLocal(point);
    return Vector2{local.x, local.z} / MaxSize;
}

void SandPlane::Dig(const HeightMap::Brush& brush)
{
    // Only marks the surface as out of date, so several digs in one frame cost a single update.
    // Each call digs for the time of a whole frame.
    if (IsTextureLoaded() && _heightMap->Dig(brush, Time::Delta())) _isShown = false;
}

void SandPlane::HeightMapUpdate()
{
    if (!_heightMap) return;
    ShowHeights();
    Log::Info("heightmap update");
}

void SandPlane::ShowHeights()
{
    const int columns = SizeXTexture(), rows = SizeZTexture();
    std::vector<std::uint8_t> heights(columns * rows);
    // Rows of the map are always `HeightMap::size` pixels long, those of `heights` only `columns`,
    // so each row is copied on its own and the part outside the plane is left out.
    for (int row = 0; row < rows; ++row)
        std::ranges::transform(std::span(&_heightMap->At(0, row), columns), &heights[row * columns], HeightMap::Red);
    Surface().SetHeights(columns, rows, std::move(heights));
    _isShown = true;
}

// ---- Read-backs

void SandPlane::RecalculateCpuInfoOfHeightMap()
{
    constexpr int afterLastTouch = 15;
    // The number is set, not added to, so 15 more read-backs follow the last call, however many
    // calls came before.
    _readBacksLeft = afterLastTouch;
}

void SandPlane::OnAfterFrame()
{
    if (!_heightMap) return;
    if (!_isShown) ShowHeights();
    if (_readBacksLeft < 1) return;
    _recalculateTimer += Time::Delta();
    if (_recalculateTimer <= RecalculateCpuInfoOfHeightMap_UpdatePeriod || _request) return;
    --_readBacksLeft;
    _recalculateTimer = 0;
    // This is a copy, so digging before the next OnFrame does not alter what is counted.
    _request = _heightMap;
}

void SandPlane::OnFrame()
{
    if (_request) CompleteReadBack();
}

void SandPlane::OnDestroyed()
{
    if (_request) Log::Info("Sand is destroyed, cancel request");
}

void SandPlane::CompleteReadBack()
{
    const bool isFirst = !IsTextureLoaded();
    const HeightMap& heights = _tempTexture.emplace(std::move(*_request));
    _request.reset();
    const RedPixels before = std::exchange(_current, Count(heights));
    if (isFirst) {
        // Counted from the authored shape, not from a loaded save, so that sand removed before the
        // save still counts as progress.
        _start = Count(DrawAuthoredShape());
        onRecalculateCallbacks.clear();
    }
    // Removed sand is positive. The volume is a sum of upper bytes times the area, so a pixel that
    // sinks from 255 to 55 adds 200 areas.
    const RecalculateInfo info{.deltaArea = float(before.count - _current.count) * pixelArea,
                               .deltaVolume = float(before.amount - _current.amount) * pixelArea,
                               .hasChanges = before.amount != _current.amount};
    if (info.hasChanges) onRecalculate(heights);
    // The list is emptied before the calls, so a callback that registers again from inside its
    // call waits for the next read-back and does not disturb this loop.
    for (const Ref<IRecalculateCallback>& callback : std::exchange(onRecalculateCallbacks, {}))
        if (callback) callback->OnRecalculated(*this, info);
}

SandPlane::RedPixels SandPlane::Count(const HeightMap& map)
{
    RedPixels red;
    for (const std::uint16_t pixel : map.pixels) {
        red.amount += HeightMap::Red(pixel);
        red.count += HeightMap::Red(pixel) > thresholdPixel;
    }
    return red;
}

// ---- What is left

float SandPlane::cleaningProgressNormalized() const
{
    // With 400 pixels at the start and 100 now, this gives 0.75. A plane that had no sand to begin
    // with stays at 0.
    return _start.count == 0 ? 0 : Clamp01(float(_start.count - _current.count) / float(_start.count));
}

Vector3 SandPlane::GetRandomPointOnPlane(float fillThreshold) const
{
    if (!_tempTexture) return Owner().GetPosition();
    std::vector<std::uint8_t> reds(_tempTexture->pixels.size()), high;
    std::ranges::transform(_tempTexture->pixels, reds.begin(), HeightMap::Red);
    // The threshold is on the scale of the upper byte, 0 to 255. Heights shared by many pixels
    // enter the list many times and are picked more often.
    std::ranges::copy_if(reds, std::back_inserter(high), [&](std::uint8_t red) { return red > fillThreshold; });

    // Chance picks a height; the point is the first one of that height.
    const std::uint8_t sought = high.empty() ? 0 : high[Random::Range(0, int(high.size()))];
    const auto found = std::ranges::find(reds, sought);
    const int index = found == reds.end() ? 0 : int(found - reds.begin());
    // Turns the index back into column and row: with 128 pixels in a row, index 300 is column 44
    // of row 2.
    return Owner().ToWorld(Vector3{float(index % HeightMapMaxSize), 0, float(index / HeightMapMaxSize)} * voxelSize);
}
