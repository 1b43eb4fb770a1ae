/*
 * On the first frame this lays out the vines, hands them to the group with their health and
 * materials, and then starts the group. The layout is computed twice when vines stray: once to
 * learn how many there are, and once with their offsets. The order in OnFirstFrame matters, since
 * placing needs the collider in its first shape and Init needs the vines to be there when it loads
 * the save.
 */
#include "obstacles/vines/VineEditor.hpp"
#include "engine/physics/MeshCollider.hpp"
#include "engine/platform/Log.hpp"
#include "engine/render/MaterialAsset.hpp"
#include "engine/render/models/FixedRandom.hpp"
#include "engine/render/models/Model.hpp"
#include "obstacles/vines/VineDrawMesh.hpp"
#include "obstacles/vines/VineGroup.hpp"

DESCRIBE(VineEditor)
{
    FIELDS(_color, _levelVineGroup, _totalHealh, _autoDestroyPercent, _distortion, _placeDistance, _randomRotation,
           _minScale, _maxScale, _meshFilter, _meshCollider, _vineGroup, _vineDrawMesh, _vineColorPresets);
    OPERATIONS(Clear, UpdateColor);
}
DESCRIBE(VineEditor::VineColorPreset) { FIELDS(vineColor, materials); }

void VineEditor::OnAfterRead() const
{
    // Generate divides by this share, so 0 must not get through.
    const bool isShare = _autoDestroyPercent > 0 && _autoDestroyPercent <= 1;
    if (!isShare) throw std::invalid_argument("VineEditor needs an _autoDestroyPercent above 0 and at most 1");
}

void VineEditor::OnFirstFrame()
{
    const SceneObject& patch = Owner();
    if (Angle(patch.GetRotation(), Quaternion()) > 1 || Distance(patch.GetScale(), Vector3::one) > 0.01f)
        Log::Error("Vines that are turned or scaled do not fill their ground", &patch);
    UpdateDistortion();
    Generate();
    _meshCollider->SetConvex(true);
    _meshCollider->SetTrigger(true);
    // Registered before Init, whose Load announces a group that was already cleared in the save.
    _vineGroup->EndWhenCleared(_meshCollider->Owner());
    _vineGroup->Init();
}

/// Saves know vines by their numbers, so chance falls the same way in every run.
void VineEditor::UpdateDistortion()
{
    constexpr float widest = 0.4f; // share of the distance between two vines
    // At a distance of 1 metre and a distortion of 0.5 this is 0.2 metres, so two neighbours on
    // the grid stay at least 0.6 metres apart along it.
    const float reach = _placeDistance * widest * _distortion;
    if (reach == 0) return;
    FixedRandom random;
    // The offsets are still empty here, so this counts the bare grid. Offsets never change that
    // count, as a vine that would leave the ground falls back to its grid point.
    _cacheDistortion.resize(Place().videData.size());
    for (Vector3& offset : _cacheDistortion) offset = {random.Between(-reach, reach), 0, random.Between(-reach, reach)};
}

VineEditorCalculateParameters::OutputParameters VineEditor::Place() const
{
    return VineEditorCalculateParameters::CalculateOutputParameters({.meshFilter = *_meshFilter,
                                                                     .meshCollider = *_meshCollider,
                                                                     .vineDrawMesh = *_vineDrawMesh,
                                                                     .totalHealth = _totalHealh,
                                                                     .placeDistance = _placeDistance,
                                                                     .randomRotation = _randomRotation,
                                                                     .randomScale = {_minScale, _maxScale},
                                                                     .cacheDistortion = _cacheDistortion});
}

void VineEditor::Generate()
{
    auto placed = Place();
    // Each vine is tougher by the share that burns by itself, so that the group costs its total all the same.
    const int finalHealthPerVine = int(1 / _autoDestroyPercent * float(placed.healthPerVine));
    // For a total of 80, 20 vines and a share of 0.5, each vine goes from 4 to 1 / 0.5 * 4 = 8.
    // They hold 160 together, and burning half of that costs the 80 set as total below.
    for (VineData& vine : placed.videData) vine.health = finalHealthPerVine;

    _vineGroup->SetAutoDestroyPercent(_autoDestroyPercent);
    // SetData sorts vines into bands by their share of this number, so it has to be set first.
    _vineGroup->SetHealthPerVine(finalHealthPerVine);
    _vineGroup->SetTotalCount(placed.totalCount);
    _vineGroup->SetLevel(_levelVineGroup);
    _vineGroup->SetTotalHealth(placed.totalCount * placed.healthPerVine);
    _vineGroup->SetData(placed.videData);
    UpdateColor();
    // Reads the bands that SetData has filled.
    _vineDrawMesh->ResetMatrix();
}

void VineEditor::Clear()
{
    // This only empties the bands. It neither marks the group as cleared nor saves, and the
    // group's totals stay.
    _vineGroup->SetData({});
    _vineDrawMesh->ResetMatrix();
}

void VineEditor::UpdateColor()
{
    const auto preset = std::ranges::find(_vineColorPresets, _color, &VineColorPreset::vineColor);
    // A colour without a preset leaves the group's materials as they are.
    if (preset != _vineColorPresets.end()) _vineGroup->SetMaterials(preset->materials);
}
