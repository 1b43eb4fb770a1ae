/*
 * Holds the health of each vine, sorted by model in `_data`, and derives from it the bands in
 * `_dataStates` that decide how vines are drawn. Damage goes through HitVines, which changes the
 * health, and UpdateStates, which rebuilds the bands and checks whether all is burnt. Once enough
 * is lost, the rest burns in the same call. Init has to follow planting: it lays the save over the
 * planted vines and then puts the group to sleep until it comes into view.
 */
#include "obstacles/vines/VineGroup.hpp"
#include "engine/physics/MeshCollider.hpp"
#include "engine/render/MaterialAsset.hpp"
#include "engine/render/models/Model.hpp"
#include "kernel/objects/TweenUtilities.hpp"
#include "obstacles/vines/VineDrawMesh.hpp"
#include "obstacles/vines/VineFrustumCullingSystem.hpp"
#include "save/SaveableExtension.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include <algorithm>
#include <unordered_map>

DESCRIBE(VineGroup)
{
    FIELDS(_dataStates, _vineDrawMesh, _blinkTime, _blinkValue, _lockInteractable, _lockInteractableMessage,
           _lockInteractableMessageLocalization);
    OPERATIONS(SetTotalHealth, SetHealthPerVine, SetTotalCount, SetLevel, SetAutoDestroyPercent, SortByHealth,
               SetLockStatus, SetLockMsg, SetLockMsgLocalization, Clear, SetClearValue, StartBlinking, StopBlinking);
}
DESCRIBE(VineGroup::VineDataState) { FIELDS(percent, material, model); }
DESCRIBE(VineGroup::VineHealth) { FIELDS(id, idMesh, health); }
DESCRIBE(VineGroup::SaveData) { FIELDS(isClear, totalCount, totalHealth, healths); }

void VineGroup::OnAfterRead() const
{
    // CheckIfCleared reads the last band without asking whether there is one.
    if (_dataStates.empty()) throw std::invalid_argument("VineGroup needs its _dataStates");
}

// ---- Planting

void VineGroup::SetData(const std::vector<VineData>& vines)
{
    _data.clear();
    for (const VineData& vine : vines) {
        // Keeps the variants sorted by `idMesh`, with one entry each: vines with models 2, 0, 2
        // give an entry for 0 with one vine and one for 2 with two.
        auto variant = std::ranges::lower_bound(_data, vine.idMesh, {}, &VineDataMeshState::idMesh);
        if (variant == _data.end() || variant->idMesh != vine.idMesh) variant = _data.insert(variant, {vine.idMesh});
        variant->vineData.push_back(vine);
    }
    UpdateVineDataStates();
}

void VineGroup::SetMaterials(const std::vector<Ref<MaterialAsset>>& materials)
{
    for (std::size_t i = 0; i < std::min(materials.size(), _dataStates.size()); ++i)
        _dataStates[i].material = materials[i];
}

void VineGroup::SortByHealth()
{
    // HitVines goes through the vines in this order, so within a variant the weakest are hit first
    // when damage is capped.
    for (VineDataMeshState& variant : _data) std::ranges::stable_sort(variant.vineData, {}, &VineData::health);
}

void VineGroup::Init()
{
    Load();
    UpdateStates();
    // A save may already have reached the share at which the rest burns.
    CheckAutoDestroyPercent();
    if (_isClear) return;
    // Has to come before the parent is switched off, since the collider's box is measured here.
    VineFrustumCullingSystem::AddVineGroup(*this);
    Owner().GetParent()->SetActive(false);
}

void VineGroup::OnDestroyed()
{
    if (_loaded) VineFrustumCullingSystem::RemoveVineGroup(*this);
}

// ---- Saves

std::string VineGroup::Save()
{
    if (!_loaded) return "";
    SaveData saved{.isClear = _isClear, .totalCount = _totalCount, .totalHealth = _totalHealth};
    if (_isClear) return WriteRecord(saved);
    // Only vines that are not at full health are listed; Restore leaves those it does not find as
    // they were planted.
    for (const VineDataMeshState& variant : _data)
        for (const VineData& vine : variant.vineData)
            if (vine.health != _healthPerVine) saved.healths.push_back({vine.id, vine.idMesh, vine.health});
    return WriteRecord(saved);
}

void VineGroup::Load()
{
    SaveData saved;
    const bool isSound = !SaveableExtension::LoadData(*this, saved) || Restore(saved);
    // Save returns an empty text until this is set, so it comes before the forced save.
    _loaded = true;
    if (!isSound) {
        SaveDamage::Report(SaveableExtension::GetKey(*this, ""));
        SaveableExtension::ForceSave(*this); // saves pass it over while it sleeps
    }
    onLoad();
}

/// Returns false when a number of the record made no sense and was mended.
bool VineGroup::Restore(const SaveData& saved)
{
    bool isSound = saved.totalCount >= 0 && saved.totalHealth >= 0;
    // A total of 0 in a group that is not clear is ignored, and the planted total stays. A saved
    // total above the planted one is cut to it.
    if (saved.totalHealth > 0 || saved.isClear) _totalHealth = std::clamp(saved.totalHealth, 0, _totalHealth);

    std::unordered_map<int, int> healths;
    for (const VineHealth& vine : saved.healths) {
        // With 8 health per vine, a saved 12 becomes 8 and marks the record as unsound. If an id
        // is listed twice, the later entry counts.
        healths[vine.id] = std::clamp(vine.health, 0, _healthPerVine);
        isSound &= healths[vine.id] == vine.health;
    }
    // Since untouched vines are not listed, dead entries alone prove nothing; the group is clear
    // only if the list covers the full count.
    const bool listsAll = saved.totalCount > 0 && std::ssize(saved.healths) >= saved.totalCount;
    const auto lives = [](const VineHealth& vine) { return vine.health > 0; };
    _isClear = saved.isClear || (listsAll && std::ranges::none_of(saved.healths, lives));

    for (VineDataMeshState& variant : _data)
        for (VineData& vine : variant.vineData) {
            if (_isClear)
                vine.health = 0;
            else if (healths.contains(vine.id))
                vine.health = healths[vine.id];
        }
    return isSound;
}

// ---- Burning

int VineGroup::TakeDamage(int damage, const Collider& zone, int maxDamage, bool checkAutoDestroy)
{
    const int taken = _vineDrawMesh ? HitVines(damage, zone, maxDamage) : 0;
    // Vines may hold more health together than the group's total, so what the caller is told stops
    // at what is left of the total.
    const int dealt = std::min(taken, _totalHealth);
    _totalHealth -= dealt;
    return checkAutoDestroy ? dealt + CheckAutoDestroyPercent() : dealt;
}

int VineGroup::HitVines(int damage, const Collider& zone, int maxDamage)
{
    const Shape shape = zone.MakeShape();
    const Bounds bounds = shape.GetBounds();
    // Compares squared lengths, so `DistanceCheckCollider` is a squared distance.
    const auto isNear = [](Vector3 a, Vector3 b) { return (a - b).SquaredLength() < DistanceCheckCollider; };
    const auto isInReach = [&](Vector3 point) {
        // The plain box sorts out far vines before the shape itself is asked.
        if (!isNear(point, bounds.ClosestPoint(point))) return false;
        const auto closest = shape.ClosestPoint(point);
        return closest && isNear(point, *closest);
    };

    int sum = 0;
    bool changed = false;
    for (VineDataMeshState& variant : _data)
        for (VineData& vine : variant.vineData) {
            // The cap is tested before each hit, so the last one may pass it: with a cap of 10 and
            // a damage of 4, the sum goes 4, 8, 12 and then stops.
            if (vine.health < 1 || (maxDamage != noCap && sum >= maxDamage) || !isInReach(vine.Point())) continue;
            // Counts only health that was there: a damage of 5 on a vine with 3 adds 3.
            sum += std::min(vine.health, damage);
            vine.health = std::clamp(vine.health - damage, 0, _healthPerVine);
            changed = true;
            onTakeDamage(vine.Point(), float(vine.health) / float(_healthPerVine));
            onDamage();
        }
    // Waits until the loop is over, as UpdateStates can announce the end of the group to its
    // listeners.
    if (changed) UpdateStates();
    return sum;
}

// Hits each vine in reach of the group's own collider for its full health. Passing false keeps
// TakeDamage from checking the share again, which would lead back here.
int VineGroup::Clear() { return TakeDamage(_healthPerVine, Require<MeshCollider>(), noCap, false); }

int VineGroup::CheckAutoDestroyPercent()
{
    return !_isClear && GetLostPercentHealth() >= _autoDestroyPercent ? Clear() : 0;
}

void VineGroup::UpdateStates()
{
    // The check for a cleared group reads the bands, so they are rebuilt first.
    UpdateVineDataStates();
    CheckIfCleared();
    onUpdate(GetHasPoints());
}

void VineGroup::UpdateVineDataStates()
{
    for (VineDataState& band : _dataStates) {
        band.vineDataMeshState.clear();
        // A variant gets an entry in each band even if it has no vines there; CheckIfCleared
        // compares the entries one by one.
        for (const auto& [idMesh, vines] : _data)
            band.vineDataMeshState.push_back({idMesh, GetVinesInHealthRange(vines, band.percent)});
    }
}

std::vector<VineData> VineGroup::GetVinesInHealthRange(const std::vector<VineData>& vines, Vector2 percent) const
{
    std::vector<VineData> members;
    std::ranges::copy_if(vines, std::back_inserter(members), [&](const VineData& vine) {
        // Burnt vines belong to the band from 0 to 0, which the test below could never fill.
        if (vine.health == 0 && percent == Vector2{}) return true;
        const float left = float(vine.health) * 100 / float(_healthPerVine);
        // The lower end is excluded and the upper included, so bands that touch do not share a
        // vine: 4 of 8 health is 50 percent, which falls in 25 to 50 and not in 50 to 100.
        return percent.x < left && left <= percent.y;
    });
    return members;
}

void VineGroup::CheckIfCleared()
{
    const auto count = [](const VineDataMeshState& variant) { return variant.vineData.size(); };
    // The last band has to be the one for burnt vines: the group is clear when that band holds as
    // many vines of each variant as there are. A group without vines passes this test too.
    if (_isClear || !std::ranges::equal(_dataStates.back().vineDataMeshState, _data, {}, count, count)) return;
    // Set before the save and the event, since Save and the listeners from EndWhenCleared both
    // read it.
    _isClear = true;
    // The group will be gone before the next save comes by.
    SaveableExtension::ForceSave(*this);
    User::GetData().SaveDataAsync();
    // Its parent may be off when a quest clears it, and the other things there remain.
    Owner().GetParent()->SetActive(true);
    onClear();
}

void VineGroup::EndWhenCleared(SceneObject& part)
{
    constexpr float afterglow = 1; // seconds
    const auto end = [this, &part] {
        if (_isClear) part.DestroyAfter(afterglow);
    };
    onLoad.Add(&part, end);
    onClear.Add(&part, end);
    // The group may have been cleared before the part registers, in which case neither event would
    // come again.
    end();
}

// ---- What others ask

void VineGroup::StartBlinking()
{
    // Ends a blink that is still running, as each one goes on until it is stopped.
    StopBlinking();
    if (!_vineDrawMesh) return;
    _blink = TweenUtilities::BlinkMaterials(*_vineDrawMesh, _blinkValue, _blinkTime, Tween::endless, Color{1, 1, 1, 1});
}

float VineGroup::GetHasPercentHealth() const
{
    int health = 0;
    for (const VineDataMeshState& variant : _data)
        for (const VineData& vine : variant.vineData) health += vine.health;
    // A share from 0 to 1: 20 vines of 8 health with 120 left give 0.75. Returning early at 0 also
    // avoids dividing by a count of zero.
    return health == 0 ? 0 : float(health) / float(_healthPerVine * _totalCount);
}

std::vector<Vector3> VineGroup::GetPointsFrom(int health) const
{
    std::vector<Vector3> points;
    for (const VineDataMeshState& variant : _data)
        for (const VineData& vine : variant.vineData)
            if (vine.health >= health) points.push_back(vine.Point());
    return points;
}
