/*
 * Runs a tank whose water lies in one stockpile and whose caps lie in another, and keeps the
 * visible fill, the jet and the shared limit in step with them. Waking links the shared data,
 * climbs to the authored level and then listens to the water stockpile; the first frame replays
 * the saved levels. From then on a change in the stockpile redraws the fill, and a new level
 * raises both stockpiles before the limit is read again. The water in the record is the shared
 * counter, not the content of the tank.
 */
#include "buildings/water/WaterCollector.hpp"
#include "buildings/OwnLevels.hpp"
#include "buildings/construction/Building.hpp"
#include "buildings/offline/OfflineEarningsModule.hpp"
#include "buildings/water/WaterCollectorConfig.hpp"
#include "buildings/water/WaterData.hpp"
#include "buildings/water/WaterFallFx.hpp"
#include "buildings/water/WaterPump.hpp"
#include "engine/behaviour/Properties.hpp"
#include "engine/canvas/drawing/Sprite.hpp"
#include "engine/data/Record.hpp"
#include "engine/platform/Log.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "items/elements/CommonItem.hpp"
#include "resources/stock/ResourceCargoConfig.hpp"
#include "resources/stock/ResourcesCargo.hpp"
#include "save/data/DataContainer.hpp"
#include "upgrades/UpgradeHelpers.hpp"
#include "upgrades/looks/UpgradableItem.hpp"
#include "upgrades/panel/UpgradePanel.hpp"

DESCRIBE(WaterCollector)
{
    FIELDS(_config, _waterFilter, _building, _upgradeItem, _waterShapeMesh, _waterParent, _pumpsParent, _waterFallFX,
           _waterCargo, _capCargo, _bottleSprite, _capSprite, _pumpWaterOffline, _drinkWaterOffline, _currentLevel,
           _itemName);
    OPERATIONS(SetDisable, SetWaterFx, AddWaterCount);
    PROPERTIES(WaterCargoCount, PriceWater, HasRoomForCaps, IsWork, IsCanGetWater, IsHasWater, IsFull);
}
DESCRIBE(WaterCollector::SaveData) { FIELDS(level, waterCount, HasPlumber); }

void WaterCollector::OnWake()
{
    for (const auto& child : _pumpsParent->GetChildren())
        if (auto* const pump = child->GetComponent<WaterPump>()) _waterPumps.emplace_back(pump);
    // Has to come before `SetLevelParameters`, which writes the limit into this object.
    Ref(Owner().GetComponentInParent<DataContainer>())->TryLinkData(_waterData);
    // A tank placed at level 3 passes through levels 1 and 2 here, so both stockpiles climb twice.
    for (int level = 1; level < _currentLevel; ++level) RaiseRoom(level);
    SetLevelParameters();
    for (Event<>* change : {&_waterCargo->onResourceRemove, &_waterCargo->onResourceAdded})
        change->Add(this, [this] { ShowFill(false); });
    _waterCargo->SetSource(Owner().name);
    _capCargo->SetSource(Owner().name);
}

// ---- Water

int WaterCollector::WaterCargoCount() const { return std::max(_waterCargo->FillSlots(), 0); }
int WaterCollector::WaterDataWaterCount() const { return _waterData->CurrentWaterCount; }
bool WaterCollector::IsFull() const { return WaterCargoCount() >= GetCurrentLevelLimit(); }
int WaterCollector::PriceWater() const
{
    // Levels count from 1 and rows from 0, so level 1 reads the first row.
    return _capCargo->CapToRoom(AtLevel(_config->Rows(), _currentLevel - 1).priceWater);
}
bool WaterCollector::HasRoomForCaps() const { return _capCargo->CanAddSlots(PriceWater()); }

void WaterCollector::AddWaterCount(int waterCount)
{
    CommonItem& water = *_waterCargo->CargoResourceType();
    // A count of -3 becomes a removal of 3 units.
    if (waterCount < 0) _waterCargo->RemoveResource(water, true, -waterCount);
    for (const int portion : _waterCargo->GetListCountFromAmount(waterCount)) _waterCargo->AddResource(water, portion);
    // Raised last, so that listeners which ask for the fill get the new amount.
    OnAddWater(waterCount);
}

void WaterCollector::ShowFill(bool isInstant)
{
    constexpr float full = 100, weightPerSecond = 35;
    // The lower bound of 1 prevents a division by zero while no limit is set.
    const float share = float(WaterCargoCount()) / float(std::max(_waterData->MaxWaterCount, 1));
    const float weight = Clamp01(share) * full;
    // Must end first, or the old tween would go on writing its own weight over the new one.
    _waterTween.Kill();
    if (isInstant)
        _waterShapeMesh->SetBlendShapeWeight(0, weight);
    else
        _waterTween = Tween::Value(*this, _waterShapeMesh->GetBlendShapeWeight(0), weight, weightPerSecond,
                                   [this](float value) { _waterShapeMesh->SetBlendShapeWeight(0, value); })
                          .BySpeed()
                          .Ease(Linear);
    _waterFallFX->SetLevel(share);
}

// ---- Pumping

bool WaterCollector::IsWork() const { return _building->IsBuilding() && _waterFilter->IsBuilding() && !_isDisable; }

bool WaterCollector::IsCanGetWater() const
{
    return _building->IsBuilding() &&
           (_waterPumps.empty() || std::ranges::any_of(_waterPumps, [](auto& pump) { return pump->IsPathComplete(); }));
}

// Takes the first pump, in the order of the children, that is built and has its pipes; null if
// there is none.
WaterPump* WaterCollector::GetActivePump() const
{
    for (const Ref<WaterPump>& pump : _waterPumps)
        if (pump->IsActive() && pump->IsPathComplete()) return pump.Get();
    return nullptr;
}

bool WaterCollector::HasPlumber() const
{
    return std::ranges::any_of(_waterPumps, [](auto& pump) { return pump->IsPlumberActive; });
}

void WaterCollector::SetWaterFx(bool isFalling) { isFalling ? _waterFallFX->Play() : _waterFallFX->Stop(); }

// ---- Levels

int WaterCollector::GetCurrentLevelLimit() const { return _waterCargo->Config()->LevelValue(); }
// The current level, which counts from 1, is also the index of the next one: at level 2, index 2
// is the third entry.
int WaterCollector::GetNextLevelLimit() const { return AtLevel(_waterCargo->Config()->LevelsList(), _currentLevel); }

void WaterCollector::OnUpgrade()
{
    UpLevel(false);
    RunRecipeActions();
}

void WaterCollector::UpLevel(bool isLoad)
{
    // The stockpile's list of levels sets the end. With 4 entries, a call at level 4 changes
    // nothing.
    if (_currentLevel >= int(_waterCargo->Config()->LevelsList().size())) return;
    // Levels that are replayed from the record come without the pulse.
    if (!isLoad) OwnLevels::Pulse(*_waterParent);
    _upgradeItem->UpLevel(isLoad);
    // Going from 2 to 3, `RaiseRoom` receives 2, while `_currentLevel` is already 3 for the next
    // line.
    RaiseRoom(_currentLevel++);
    SetLevelParameters();
}

/// From this level to the next.
void WaterCollector::RaiseRoom(int level)
{
    _drinkWaterOffline->SetLevel(level);
    _capCargo->LevelUp();
    _waterCargo->LevelUp();
}

void WaterCollector::SetLevelParameters()
{
    // Set before the fill is drawn, because the share is measured against it: 30 units fall from
    // weight 75 to 50 when the limit goes from 40 to 60.
    _waterData->SetMaxWater(AtLevel(_waterCargo->Config()->LevelsList(), _currentLevel - 1));
    ShowFill(false);
    // The pumps listen to this, since a tank that was full may have room again.
    OnLevelUp();
}

std::vector<LevelInfo> WaterCollector::GetLevelsInfo() const
{
    return _recipe->GetLevelsInfo(_itemName, OwnLevels::NextIcons(_config->Rows()), 1);
}

PopupInfo WaterCollector::GetPopupInfo() const
{
    const std::vector<int>& limits = _waterCargo->Config()->LevelsList();
    int index = _currentLevel;
    // At the last level there is no next one. It logs an error and shows the last entry: with 4
    // levels, index 4 becomes 3 and the title says 4.
    if (index >= int(limits.size())) {
        Log::Error("Не установлен уровень для Water Cargo " + std::to_string(_currentLevel - 1), this);
        index = int(limits.size()) - 1;
    }
    PopupInfo info{OwnLevels::Translate("popup_upgrade_to", "upgrade to <color=green>lvl {0}</color>", index + 1),
                   {},
                   _building->Icon()};
    info.AddSlot(OwnLevels::Translate("popup_water", "water"), "", float(AtLevel(limits, index)));
    return info;
}

std::vector<IUP_AdditionalInfo::AdditionalInfo> WaterCollector::InitAdditionalInfos()
{
    return {OwnLevels::MaxOf(_capCargo, "cap cargo", _capSprite),
            OwnLevels::MaxOf(_waterCargo, "water collector max water", _bottleSprite)};
}

// ---- The record

std::string WaterCollector::Save()
{
    // Before loading, the fields still hold their starting values, which must not pass for
    // progress.
    if (!IsLoaded()) return {};
    return WriteRecord(SaveData{_upgradePanel->LevelToSave(), WaterDataWaterCount(), HasPlumber()});
}

void WaterCollector::Load()
{
    const auto saved = LoadRecord<SaveData>();
    // Levels come first, so that the fill further down is drawn against the limit of the saved
    // level.
    Replay(saved.level, [this] { UpLevel(true); });
    // Only tops up: a saved 12 against a present 9 adds 3, while a counter that already holds more
    // is left as it is.
    if (saved.waterCount > WaterDataWaterCount()) {
        const int lacking = saved.waterCount - WaterDataWaterCount();
        _waterData->AddWater(lacking);
        OnAddWater(lacking);
        ShowFill(true);
    }
    // The record says only that some pump had a plumber, not which, so the first pump gets him.
    if (!_waterPumps.empty()) _waterPumps.front()->IsPlumberActive = saved.HasPlumber;
    _pumpWaterOffline->Owner().SetActive(saved.HasPlumber);
}
