#pragma once
#include "engine/object/Component.hpp"
#include "obstacles/sand/SandShape.hpp"
#include <optional>

class LooseSand;
class MaterialAsset;

/// A patch of sand that can be dug away. Its object stands at the south-west corner. The brush lowers the heights in
/// every frame, and the `LooseSand` on the same object shows that at once. All other code works on a copy of the
/// heights, the read-back, which is taken twenty times a second while somebody digs. Areas are in square metres; a
/// volume is an area times the red byte of its height (see `HeightMap`).
class SandPlane final : public Component {
public:
    DESCRIBED(SandPlane);
    static constexpr int order = -2;
    static constexpr int MaxSize = 32; ///< metres
    static constexpr int HeightMapMaxSize = HeightMap::size;
    static constexpr int subdividionCount = HeightMapMaxSize / MaxSize; ///< pixels a metre
    static constexpr float voxelSize = 1.0f / subdividionCount;
    static constexpr float RecalculateCpuInfoOfHeightMap_UpdatePeriod = 0.05f; ///< seconds between two read-backs
    static constexpr std::uint8_t thresholdPixel = 30; ///< pixels with a higher red byte count as sand

    /// How much sand has gone since the last read-back.
    struct RecalculateInfo {
        float deltaArea = 0, deltaVolume = 0;
        bool hasChanges = false;
        /// Not obsolete, despite the name: the energy cost depends on this.
        float deltaAreaObsolete() const { return deltaArea * subdividionCount; }
    };
    /// Implemented by those who want to be told of the next read-back.
    class IRecalculateCallback {
    public:
        virtual ~IRecalculateCallback() = default;
        virtual void OnRecalculated(SandPlane& plane, const RecalculateInfo& info) = 0;
    };

    // Authored
    int sizeX = 10, sizeZ = 10; ///< metres
    float height = 3;           ///< metres of sand at a pixel of full height
    SandShape startHeightMap;   ///< the untouched sand, against which progress is measured
    /// The untouched sand, if `startHeightMap` is empty. Describe it for a patch of 32 m: it is scaled to the size of
    /// this one.
    SandShape constraintHeightMap;
    bool regeneratePlane = false; ///< makes the `MeshCollider` on this object flat, so that the brush finds the patch

    std::optional<HeightMap> startHeightMapFromSaves; ///< has to be set before `Init`
    HeightMap DrawAuthoredShape() const;
    void Init();

    Ref<MaterialAsset> sourceMaterial() const { return _sourceMaterial; } ///< may be none
    void SetSourceMaterial(MaterialAsset* material);
    LooseSand& Surface() const;

    // Digging
    /// Converts a point in the world to a position on the map.
    Vector2 ToMap(Vector3 point) const;
    /// To be called in each frame in which somebody digs. Does nothing until the first read-back has arrived.
    void Dig(const HeightMap::Brush& brush);
    void HeightMapUpdate(); ///< updates the visible surface

    // Read-backs
    /// Keeps the read-backs going for the next 0.75 s.
    void RecalculateCpuInfoOfHeightMap();
    /// Each entry is told of the next read-back and then removed from the list. The very first read-back is not
    /// reported.
    std::vector<Ref<IRecalculateCallback>> onRecalculateCallbacks;
    Event<const HeightMap&> onRecalculate; ///< raised when a read-back finds that the sand has changed
    bool IsTextureLoaded() const { return _tempTexture.has_value(); }
    const HeightMap* TempTexture() const { return _tempTexture ? &*_tempTexture : nullptr; } ///< the last read-back

    // As of the last read-back
    float cleaningProgressNormalized() const;
    float startArea() const { return float(_start.count) * pixelArea; }
    float currentArea() const { return float(_current.count) * pixelArea; }
    /// A random point in the world where the red byte of the sand is above `fillThreshold`.
    Vector3 GetRandomPointOnPlane(float fillThreshold) const;

    int SizeXTexture() const { return std::min(sizeX, MaxSize) * subdividionCount; }
    int SizeZTexture() const { return std::min(sizeZ, MaxSize) * subdividionCount; }

protected:
    void OnEnabled() override { _readBacksLeft = 1; }
    void OnFrame() override;
    void OnAfterFrame() override;
    void OnDestroyed() override;

private:
    static constexpr float pixelArea = voxelSize * voxelSize;
    struct RedPixels {
        int count = 0;  ///< how many pixels are sand
        int amount = 0; ///< sum of all red bytes
    };
    static RedPixels Count(const HeightMap& map);
    void MakePickQuad() const;
    void ShowHeights();
    void CompleteReadBack();

    Ref<MaterialAsset> _sourceMaterial;

    std::optional<HeightMap> _heightMap;   ///< none before `Init`
    std::optional<HeightMap> _request;     ///< the read-back under way
    std::optional<HeightMap> _tempTexture; ///< the last read-back that arrived
    bool _isShown = false;                 ///< true while the surface shows the latest heights
    RedPixels _start, _current;
    int _readBacksLeft = 0;
    float _recalculateTimer = 0; ///< seconds since the last read-back was asked for
};
