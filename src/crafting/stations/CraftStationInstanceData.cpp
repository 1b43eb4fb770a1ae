/*
 * Ties one station together: Init sets up its crafts and its save, registers it as a shop object
 * and connects it to its row in the list. Changes in the crafts are passed on through OnUpdate,
 * which also refreshes the row's marker. The row's buttons lead back here to open and close the
 * window. Dispose takes the station out of the registry again.
 */
#include "crafting/stations/CraftStationInstanceData.hpp"
#include "analytics/CustomEventsService.hpp"
#include "crafting/shared/Craft.hpp"
#include "crafting/shared/ShopObjectsService.hpp"
#include "crafting/stations/CraftStationBehaviour.hpp"
#include "crafting/stations/CraftStationVisualConfig.hpp"
#include "crafting/stations/window/UICraftStationPopup.hpp"
#include "items/elements/CommonItem.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "save/SaveServicePrefs.hpp"
#include "upgrades/UpgradePanelInfos.hpp"
#include <algorithm>

DESCRIBE(CraftStationInstanceData)
{
    FIELDS(_type, _panelType, _radioSlotModel, _config, _openFromGlobalEventLevelID, _isNeedRadioInitTutor, _process);
}

void CraftStationInstanceData::Init()
{
    _process.Init(_type, *_config);
    _save.Init(_type, _process);
    if (auto* const registry = DiNodeExternal::TryGet<ShopObjectsService>()) registry->AddShopObject(*this);

    _radioSlotModel.ShowButtonAction.Add(this, &CraftStationInstanceData::OpenFromRadio);
    _radioSlotModel.CloseButtonAction.Add(this, &CraftStationInstanceData::CloseFromRadio);
    OnUpdate.Add(this, &CraftStationInstanceData::UpdateEnablePointAnimation);
    // These events of the process all end in the one OnUpdate, so listeners need not know the
    // process. The marker is refreshed by the same route, through the handler added just above.
    for (Event<>* change : {&_process.onAdd, &_process.onGet, &_process.onCraft, &_process.onRemove,
                            &_process.onReadyGet, &_process.onUnlockWithoutRecipe})
        change->Add(this, [this] { OnUpdate(); });
}

void CraftStationInstanceData::Dispose()
{
    if (auto* const registry = DiNodeExternal::TryGet<ShopObjectsService>()) registry->RemoveShopObject(*this);
}

const ICraftConfig& CraftStationInstanceData::Config() const { return *_config; }

// ---- As the shop sees it

bool CraftStationInstanceData::IsUnlock()
{
    using Recipe = CraftStationBehaviourData::RecipeSlotData;
    // Any one of three conditions is enough, and a missing panel service merely skips the first.
    auto* const panels = DiNodeExternal::TryGet<UpgradePanelInfos>();
    if (panels && panels->GetData(_panelType).level > 0) return true;
    if (std::ranges::any_of(_process.RecipeSlotsData(), [](const auto& slot) { return slot->countCraft > 0; }))
        return true;

    // Recipes that are unlocked from the start do not count as found. If the configuration unlocks
    // 2, then 2 unlocked now gives 2 > 2, which is false, and a third gives 3 > 2. The value -1
    // must be ruled out first, or any level ID from -1 upwards would pass the comparison.
    return _openFromGlobalEventLevelID != -1 &&
           SaveServicePrefs::GetInt("Global_event_level_id") >= _openFromGlobalEventLevelID &&
           _process.UnlockRecipeCount() > std::ranges::count_if(_config->GetRecipesData(), &Recipe::isUnlock);
}

ShopObjectCollection CraftStationInstanceData::Collection() const
{
    ShopObjectCollection products;
    // The cast gives null for a product that is not a CommonItem, and the entry is added all the
    // same, so readers must expect null.
    for (const auto& slot : _process.RecipeSlotsData())
        products.Collection.push_back({slot->isUnlock, dynamic_cast<CommonItem*>(&Craft(*slot->recipe).Product())});
    return products;
}

// ---- Its row

RadioSlotModel& CraftStationInstanceData::GetRadioSlotModel()
{
    _radioSlotModel.IsUnlock = IsUnlock();
    _radioSlotModel.IsNeedFirstInitTutor = _isNeedRadioInitTutor;
    _radioSlotModel.WorkshopKey = KeyName();
    _radioSlotModel.DescriptionString = _config->GetVisualConfig().descriptionText;
    UpdateEnablePointAnimation();
    return _radioSlotModel;
}

void CraftStationInstanceData::UpdateEnablePointAnimation()
{
    // A recipe counts as new only until its first craft, and only while it is unlocked and carries
    // the marker.
    const auto isNew = [](const auto& slot) { return slot->showNewMarker && slot->isUnlock && slot->countCraft == 0; };
    _radioSlotModel.HasProduct = _process.CountComplete() > 0;
    _radioSlotModel.EnablePointAnimation =
        _radioSlotModel.HasProduct || std::ranges::any_of(_process.RecipeSlotsData(), isNew);
}

void CraftStationInstanceData::OpenFromRadio()
{
    constexpr float scaleFrom = 0.9f; // the window takes the place of another one of its size
    _popup = CraftStationBehaviour::ShowPopup(*this, /*enableRadioImage*/ true, {}, scaleFrom);
    // The window's Show turns these objects on, so they can be turned off only after it has
    // opened.
    if (_popup) _popup->SetDisableObjects(false);
    CustomEventsService::TrackEvent("open_radio_shop", GetLowerName(_type));
}

void CraftStationInstanceData::CloseFromRadio()
{
    if (_popup) _popup->HideAndUnload();
    UpdateEnablePointAnimation();
}
