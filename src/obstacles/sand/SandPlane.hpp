#pragma once
#include "engine/object/Component.hpp"
#include "obstacles/sand/SandShape.hpp"
#include <optional>

class LooseSand;
class MaterialAsset;

/// Sand that can be dug away; its object is the south-west corner. The brush lowers the heights in every frame, and the
/// `LooseSand` beside it shows that at once. Everybody else works on a copy, the read-back, which is taken twenty times
/// a second while the brush is about. Areas are square metres; a volume is an area times a red byte.
class SandPlane final : public Component {
public:
    DESCRIBED(SandPlane);
    static constexpr int order = -2;
    static constexpr int MaxSize = 32; ///< metres
    static constexpr int HeightMapMaxSize = HeightMap::size;
    static constexpr int subdividionCount = HeightMapMaxSize / MaxSize; ///< pixels a metre
    static constexpr float voxelSize = 1.0f / subdividionCount;
    static constexpr float RecalculateCpuInfoOfHeightMap_UpdatePeriod = 0.05f; ///< seconds
    static constexpr std::uint8_t thresholdPixel = 30;                         ///< what is higher counts as sand

    /// What has gone since the read-back before.
    struct RecalculateInfo {
        float deltaArea = 0, deltaVolume = 0;
        bool hasChanges = false;
        float deltaAreaObsolete() const { return deltaArea * subdividionCount; } ///< by which energy is spent
    };
    /// Hears of one read-back.
    class IRecalculateCallback {
    public:
        virtual ~IRecalculateCallback() = default;
        virtual void OnRecalculated(SandPlane& plane, const RecalculateInfo& info) = 0;
    };

    // Authored
    int sizeX = 10, sizeZ = 10; ///< metres
    float height = 3;           ///< metres, of a full pixel
    SandShape startHeightMap;   ///< progress is measured against it; without one, against the first read-back
    /// Holds where `startHeightMap` is empty; drawn on the whole map and shrunk to the patch.
    SandShape constraintHeightMap;
    bool regeneratePlane = false; ///< the `MeshCollider` beside it becomes the quad at which the brush aims

    std::optional<HeightMap> startHeightMapFromSaves; ///< set before `Init`
    HeightMap DrawAuthoredShape() const;
    void Init();

    MaterialAsset* sourceMaterial() const { return _sourceMaterial.Get(); } ///< may be none
    void SetSourceMaterial(MaterialAsset* material);
    LooseSand& Surface() const;

    // Digging
    /// The place on the map under a point of the world.
    Vector2 ToMap(Vector3 point) const;
    /// Digs for this frame. Nothing goes before the first read-back has told what there is.
    void Dig(const HeightMap::Brush& brush);
    void HeightMapUpdate(); ///< shows the heights anew

    // Read-backs
    /// Asks for read-backs, which go on for 0.75 s.
    void RecalculateCpuInfoOfHeightMap();
    /// Each of these is told once, of the next read-back; the very first one tells nobody.
    std::vector<Ref<IRecalculateCallback>> onRecalculateCallbacks;
    Event<const HeightMap&> onRecalculate; ///< a read-back has found a change
    bool IsTextureLoaded() const { return _tempTexture.has_value(); }
    const HeightMap* TempTexture() const { return _tempTexture ? &*_tempTexture : nullptr; } ///< the last read-back

    // As of the last read-back
    float cleaningProgressNormalized() const;
    float startArea() const { return float(_start.count) * pixelArea; }
    float currentArea() const { return float(_current.count) * pixelArea; }
    /// A random place in the world, under sand that is higher than that red byte.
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
        int count = 0;  ///< of the pixels that are sand
        int amount = 0; ///< sum of all red bytes
    };
    static RedPixels Count(const HeightMap& map);
    void MakePickQuad() const;
    void ShowHeights();
    void CompleteReadBack();
    void CalculateStartPrms();

    Ref<MaterialAsset> _sourceMaterial;

    std::optional<HeightMap> _heightMap;   ///< from `Init` on
    std::optional<HeightMap> _request;     ///< the read-back under way
    std::optional<HeightMap> _tempTexture; ///< the last one that arrived
    bool _isShown = false;                 ///< the surface has the present heights
    RedPixels _start, _current;
    int _readBacksLeft = 0;
    float _recalculateTimer = 0; ///< seconds since the last one left
};
