#pragma once
#include "engine/object/Component.hpp"
#include "obstacles/vines/VineEditorCalculateParameters.hpp"

class MaterialAsset;
class MeshCollider;
class VineGroup;

/// Plants the vines of a group at the start of the scene, then starts the group. The vines are the same in every run.
class VineEditor final : public Component {
public:
    DESCRIBED(VineEditor);
    /// The colour shows the player which level of flamethrower he needs for the group.
    enum class VineColor : int { Color_Level_3_4, Color_Level_1_2, Color_Level_5_6, Color_Level_7_8, Color_Level_9_10 };
    struct VineColorPreset {
        VineColor vineColor = VineColor::Color_Level_3_4;
        std::vector<Ref<MaterialAsset>> materials; ///< one for each `VineDataState` of the group
        DESCRIBED(VineColorPreset);
    };

    /// Has to be called before the group starts: from then on, `_meshCollider` no longer has the shape of the ground.
    void Generate();
    void Clear();
    void UpdateColor();

protected:
    void OnFirstFrame() override;

private:
    void OnAfterRead() const;
    VineEditorCalculateParameters::OutputParameters Place() const;
    void UpdateDistortion();

    VineColor _color = VineColor::Color_Level_3_4;
    int _levelVineGroup = 1; ///< level of the flamethrower that the player needs
    /// Fuel that the whole group costs; rounded down so that all vines cost the same. Each costs at least 1.
    int _totalHealh = 100;
    float _autoDestroyPercent = 0.9f; ///< once this share is burnt, the rest burns by itself; above 0, at most 1
    float _distortion = 0;            ///< how far vines stray from the grid, 0 to 1; none leaves the ground
    float _placeDistance = 1;         ///< metres between the points of the grid
    Vector2 _randomRotation;          ///< each vine is turned by a random angle between these two, in degrees
    float _minScale = 1, _maxScale = 1;
    Ref<Model> _meshFilter;          ///< the ground to cover; must have some thickness
    Ref<MeshCollider> _meshCollider; ///< the same ground, a little wider, on the group's object
    Ref<VineGroup> _vineGroup;
    Ref<VineDrawMesh> _vineDrawMesh;
    std::vector<VineColorPreset> _vineColorPresets;

    std::vector<Vector3> _cacheDistortion;
};
ENUM_NAMES(VineEditor::VineColor, Color_Level_3_4, Color_Level_1_2, Color_Level_5_6, Color_Level_7_8, Color_Level_9_10)
