#pragma once
#include "engine/object/Component.hpp"
#include "obstacles/vines/VineEditorCalculateParameters.hpp"

class MaterialAsset;
class MeshCollider;
class VineGroup;

/// Plants the vines of a group when it starts, the same ones in every run, and starts the group.
class VineEditor final : public Component {
public:
    DESCRIBED(VineEditor);
    /// By its colour the player tells the level that a group needs.
    enum class VineColor : int { Color_Level_3_4, Color_Level_1_2, Color_Level_5_6, Color_Level_7_8, Color_Level_9_10 };
    struct VineColorPreset {
        VineColor vineColor = VineColor::Color_Level_3_4;
        std::vector<Ref<MaterialAsset>> materials; ///< one for each band of health
        DESCRIBED(VineColorPreset);
    };

    /// To be called only before the start: from then on the ground's collider is that of the living vines.
    void Generate();
    void Clear();
    void UpdateColor();

protected:
    void OnFirstFrame() override;

private:
    VineEditorCalculateParameters::OutputParameters Place() const;
    void UpdateDistortion();

    VineColor _color = VineColor::Color_Level_3_4;
    int _levelVineGroup = 1;          ///< of the flamethrower that it needs
    int _totalHealh = 100;            ///< what the whole group costs in fuel, rounded down to a multiple of its vines
    float _autoDestroyPercent = 0.9f; ///< above 0; once this share is burnt, the rest burns by itself
    float _distortion = 0;            ///< how far vines stray from the grid, 0 to 1
    float _placeDistance = 1;         ///< metres
    Vector2 _randomRotation;          ///< least and most, degrees
    float _minScale = 1, _maxScale = 1;
    Ref<Model> _meshFilter;          ///< the ground to cover; a little thick
    Ref<MeshCollider> _meshCollider; ///< the same ground, a little wider, on the group's object
    Ref<VineGroup> _vineGroup;
    Ref<VineDrawMesh> _vineDrawMesh;
    std::vector<VineColorPreset> _vineColorPresets;

    std::vector<Vector3> _cacheDistortion;
};
ENUM_NAMES(VineEditor::VineColor, Color_Level_3_4, Color_Level_1_2, Color_Level_5_6, Color_Level_7_8, Color_Level_9_10)
