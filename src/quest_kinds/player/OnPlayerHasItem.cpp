#include "expeditions/levels/spawns/KeySpawn.hpp"
#include "expeditions/levels/spawns/MainGoalSpawn.hpp"
#include "items/elements/CommonItem.hpp"
#include "items/elements/InventoryRoot.hpp"
#include "items/equipment/EquipmentItemSerialized.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "kernel/assets/RootDatabase.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "kernel/services/IDiNode.hpp"
#include "kernel/world/KeyReferenceObject.hpp"
#include "player/PlayerRoot.hpp"
#include "quest_kinds/player/FollowedPrice.hpp"
#include "quest_kinds/shared/MissingItems.hpp"
#include "quest_kinds/shared/SeekingCondition.hpp"
#include "quests/conditions/ConditionArray.hpp"
#include "quests/conditions/IConditionHasName.hpp"
#include "quests/conditions/IConditionHasSprite.hpp"
#include "quests/conditions/IConditionHasTarget.hpp"
#include "quests/conditions/IConditionProgressCount.hpp"
#include "quests/conditions/IConditionQuestPanelRequirement.hpp"
#include "quests/conditions/IConditionTutorial.hpp"
#include "quests/conditions/IConditionUseResources.hpp"
#include "quests/conditions/IExportCondition.hpp"
#include "quests/hints/CameraStaticService.hpp"
#include "quests/search/Player_FindResources.hpp"
#include "resources/pickups/EquipPickup.hpp"
#include "resources/pickups/PickUpResource.hpp"
#include "resources/stock/ResourcesCargo.hpp"
#include "save/scenes/SceneReference.hpp"
#include "upgrades/panel/UpgradePanel.hpp"
#include <algorithm>

/// Waits until the player has enough of one item. Item and amount are authored, or come from a price or from the goal
/// of an expedition.
class OnPlayerHasItem final : public SeekingCondition,
                              public IConditionTutorial,
                              public IConditionProgressCount,
                              public IConditionHasName,
                              public IConditionHasSprite,
                              public IConditionHasTarget,
                              public IConditionUseResources,
                              public IConditionQuestPanelRequirement,
                              public IExportCondition,
                              public FollowedPrice {
public:
    DESCRIBED(OnPlayerHasItem);
    struct ConditionExportData {
        std::string ElementKey;
        int ElementAmount = 0;
        int HasCount = 0;
        bool CheckInventory = false;
        bool FindNearResources = false;
        bool UseSaves = false;
        ::TypeFindSorting TypeFindSorting{};
        DESCRIBED(ConditionExportData);
    };

    void InitCondition(SceneObject& owner) override;
    void ForceCompleteCondition() override;
    void ShowTutorial() override;
    std::vector<SceneObject*> FindOpenTargets() const override;

    int currentCount() const override { return _hasCount; }
    int maxCount() const override { return _item ? _item->Amount() : 0; }
    std::string name() const override;
    Ref<Sprite> sprite() const override { return Element() ? Element()->DefaultIcon() : nullptr; }
    Ref<SceneObject> target() const override;
    std::string GetLocalizationKeyResource() const override;
    std::shared_ptr<IRequirement> GetRequirements() override
    {
        return _missing.Follow(_requirement.Get(), _requirementCount);
    }

    std::string Export() const override;
    void Import(const std::string& raw) override;
    std::string OverrideScenePath() const override { return _mapSMH; }

private:
    InventoryElement* Element() const { return _item ? _item->Element().Get() : nullptr; }
    void SetItem(InventoryElement* element, int amount);
    void AskOnTop();

    void CheckOtherCondition(SceneObject& owner);
    bool Seek() override;
    void Begin();
    void FindKeyItems();
    void FindMainGoal();
    int GetFirstCount() const;
    void WatchScenePickUp();
    void WatchSceneEquip();

    void OnSlotChanged(const ChangeArgs& change);
    bool LooksForSource() const;

    // What is wanted
    std::shared_ptr<ISerializedInventoryItem> _item;
    // ... or, in place of `_item`:
    /// Wants what the main goal of the expedition gives, on top of what he has already.
    bool _findInGeneratedChunk = false;
    /// With `_findInGeneratedChunk`: wants all keys that lie in the level, in place of its main goal.
    bool _findSecondaryItems = false;
    Ref<PickUpResource> _needPickUpResource; ///< with `_findSecondaryItems`: any pickup of the item that is the key
    bool _syncWithRecipe = false; ///< takes item and amount from a price, which the members of `FollowedPrice` name

    // How it counts
    /// Begins the count with what he carries; false: with 0, or with the count that this step has saved.
    bool _checkCurrentInventory = true;
    /// With `_checkCurrentInventory`: begins with the count that this step has saved, not with what he carries. At
    /// first that is 0, or 1 for a tool that he has.
    bool _useSaves = false;

    // What else completes it
    bool _checkPickUpOnScene = false; ///< passes also if `_scenePickUp` is off or gone as the step begins
    bool _useKey = false; ///< with `_checkPickUpOnScene`: takes the pickup from `_pickUpKey`, if the scene has it
    KeyReferenceObject<PickUpResource> _pickUpKey;
    Ref<PickUpResource> _scenePickUp;
    /// With `_checkPickUpOnScene`: passes when he takes `_scenePickUp`, whatever the count.
    bool _completeOnThisPickUp = false;
    bool _alwaysCompleteByInventory = false; ///< with `_completeOnThisPickUp`: passes by the count, too
    bool _checkEquipOnScene = false;         ///< passes also when he takes `_sceneEquip`, or if that is off or gone
    Ref<EquipPickup> _sceneEquip;
    bool _checkWithCondition = false; ///< passes also if the first condition of `_condition` is met
    ConditionArray _condition;

    // The hint and the quest panel
    Ref<SceneObject> _tutorTarger; ///< what the hint shows
    bool _useTargetKey = false;    ///< shows the object of `_keyTarget` as hint, not `_tutorTarger`
    KeyReferenceObject<SceneObject> _keyTarget;
    /// Shows the nearest source of the item as hint, if there is no `_tutorTarger`, or if that is an empty stockpile.
    bool _findNearResource = false;
    TypeFindSorting _resourceFindSorting = TypeFindSorting::MinLevel;
    Ref<CommonItem> _requirement; ///< listed below the quest panel, `_requirementCount` of it; may be none
    int _requirementCount = 0;
    SceneReference _mapSMH; ///< the scene in which he finds it, for the hint on the map; empty = this one

    Ref<CharacterInventory> _inventory;
    std::vector<Ref<SceneObject>> _keySpawns; ///< where keys lay as the step began, nearest first
    int _hasCount = 0;
    MissingItems _missing;
};

DESCRIBE(OnPlayerHasItem::ConditionExportData)
{
    FIELDS(ElementKey, ElementAmount, HasCount, CheckInventory, FindNearResources, UseSaves, TypeFindSorting);
}
DESCRIBE(OnPlayerHasItem)
{
    FIELDS(_item, _findInGeneratedChunk, _findSecondaryItems, _needPickUpResource, _syncWithRecipe);
    FIELDS(_checkCurrentInventory, _useSaves);
    FIELDS(_checkPickUpOnScene, _useKey, _pickUpKey, _scenePickUp, _completeOnThisPickUp, _alwaysCompleteByInventory,
           _checkEquipOnScene, _sceneEquip, _checkWithCondition, _condition);
    FIELDS(_tutorTarger, _useTargetKey, _keyTarget, _findNearResource, _resourceFindSorting, _requirement,
           _requirementCount, _mapSMH);
}

// ---- The start

void OnPlayerHasItem::InitCondition(SceneObject& owner)
{
    if (_checkWithCondition) CheckOtherCondition(owner);
    SeekingCondition::InitCondition(owner);
}

void OnPlayerHasItem::CheckOtherCondition(SceneObject& owner)
{
    const auto others = _condition.GetConditions();
    if (!others.empty()) CompleteWith(others.front(), owner);
}

/// Looks for the building whose price says what is wanted.
bool OnPlayerHasItem::Seek()
{
    if (_syncWithRecipe && IsPriceMissing()) return false;
    // After a start of the game the step begins some frames before a building knows its price.
    if (UpgradePanel* const panel = _syncWithRecipe ? FindUnboundPanel() : nullptr)
        panel->WhenInit(this, [this] { Seek(); });
    else
        Begin();
    return true;
}

void OnPlayerHasItem::Begin()
{
    _inventory = PlayerRoot::FindPart<CharacterInventory>();
    if (!_inventory) return;
    if (_useTargetKey) _tutorTarger = _keyTarget.Reference();
    if (const auto entry = _syncWithRecipe ? FindEntry(Element()) : nullptr) _item = entry;
    if (_findInGeneratedChunk) _findSecondaryItems ? FindKeyItems() : FindMainGoal();
    if (!Element()) return;

    _hasCount = GetFirstCount();
    if (IsDone()) return;
    if (_findInGeneratedChunk) AskOnTop();
    SetProgress(_hasCount, maxCount());
    if (_checkPickUpOnScene) WatchScenePickUp();
    if (_checkEquipOnScene) WatchSceneEquip();
    if (_hasCount >= maxCount()) CompleteCondition();
    if (!IsDone()) _inventory->Collection().OnSlotChanged.Add(this, &OnPlayerHasItem::OnSlotChanged);
}

void OnPlayerHasItem::SetItem(InventoryElement* element, int amount)
{
    const auto item = MakeOwned<InventoryElementSerialized>();
    item->element = element;
    item->amount = amount;
    _item = item;
}

void OnPlayerHasItem::FindKeyItems()
{
    if (!_needPickUpResource) return;
    const Ref key = _needPickUpResource->resourceType();
    int amount = 0;
    for (const KeySpawn* spawn : KeySpawn::FindActive()) {
        const auto* const pickup = spawn->Owner().GetComponentInChildren<PickUpResource>();
        if (!pickup || pickup->resourceType() != key) continue;
        _keySpawns.push_back(&spawn->Owner());
        amount += pickup->resourceAmount();
    }
    const Vector3 player = _inventory->Owner().GetPosition();
    std::ranges::stable_sort(_keySpawns, {}, [&](const auto& spawn) { return Distance(spawn->GetPosition(), player); });
    SetItem(key.Get(), amount);
}

void OnPlayerHasItem::FindMainGoal()
{
    SceneObject* goal = nullptr;
    for (const MainGoalSpawn* spawn : MainGoalSpawn::FindActive()) {
        constexpr auto all = SceneObject::Search::All;
        if (auto* const equipment = spawn->Owner().GetComponentInChildren<EquipPickup>(all)) {
            const auto item = MakeOwned<EquipmentItemSerialized>();
            item->Item = equipment->equipmentItem();
            item->Level = equipment->Level();
            _item = item;
            _checkEquipOnScene = true;
            _sceneEquip = equipment;
            goal = &equipment->Owner();
        } else if (const auto* const pickup = spawn->Owner().GetComponentInChildren<PickUpResource>(all)) {
            SetItem(pickup->resourceType().Get(), pickup->resourceAmount());
            goal = &pickup->Owner();
        }
        if (goal) break;
    }
    _tutorTarger = goal;
    if (!goal || !goal->IsActive()) CompleteCondition();
}

/// What he has already is not what lies there.
void OnPlayerHasItem::AskOnTop()
{
    if (dynamic_cast<EquipmentItem*>(Element()))
        _hasCount = 0;
    else
        SetItem(Element(), maxCount() + _hasCount);
}

int OnPlayerHasItem::GetFirstCount() const
{
    if (!_checkCurrentInventory) return GetSavedCount(_hasCount); // which an import may have set
    const int asEquipment = _inventory->Collection().CountAsEquipment(Element());
    return _useSaves ? GetSavedCount(asEquipment) : asEquipment + _inventory->Collection().GetAmount(Element());
}

void OnPlayerHasItem::WatchScenePickUp()
{
    if (_useKey && _pickUpKey.Reference()) {
        _scenePickUp = _pickUpKey.Reference();
        _tutorTarger = &_scenePickUp->Owner();
    }
    if (!_scenePickUp || !_scenePickUp->Owner().IsActive()) return CompleteCondition();
    if (_completeOnThisPickUp) _scenePickUp->onTake.Add(this, &Condition::CompleteCondition);
}

void OnPlayerHasItem::WatchSceneEquip()
{
    if (!_sceneEquip || !_sceneEquip->Owner().IsActive()) return CompleteCondition();
    _sceneEquip->onAdd.Add(this, &Condition::CompleteCondition); // a better tool changes no amount
}

// ---- Counting

void OnPlayerHasItem::OnSlotChanged(const ChangeArgs& change)
{
    if (IsDone() || change.element != Element()) return;
    if (_findInGeneratedChunk && change.delta() < 0) return; // there is no more of it
    _hasCount = std::max(_hasCount + change.delta(), 0);     // he may spend what he had before the step
    SetProgress(_hasCount, maxCount());
    SaveCount(_hasCount);
    if (_hasCount < maxCount()) return;
    _inventory->Collection().OnSlotChanged.Remove(this, &OnPlayerHasItem::OnSlotChanged);
    const bool waitsForPickUp = _checkPickUpOnScene && _completeOnThisPickUp && !_alwaysCompleteByInventory;
    if (!waitsForPickUp) CompleteCondition();
}

void OnPlayerHasItem::ForceCompleteCondition()
{
    if (!_inventory || !Element()) return;
    if (!_completeOnThisPickUp)
        _item->AddSlot(_inventory->Collection(), _inventory->Owner().GetComponentInParent<IDiNode>());
    else if (_scenePickUp)
        _scenePickUp->TweenTo(*_inventory, _inventory->Owner());
    else
        CompleteCondition();
}

// ---- The hint and the quest panel

Ref<SceneObject> OnPlayerHasItem::target() const
{
    for (const auto& spawn : _keySpawns)
        if (spawn && spawn->GetComponentInChildren<PickUpResource>()) return spawn;
    return _tutorTarger || !_useTargetKey ? _tutorTarger.Get() : _keyTarget.Reference();
}

bool OnPlayerHasItem::LooksForSource() const
{
    const Ref shown = target();
    const auto* const pile = shown ? shown->GetComponent<ResourcesCargo>() : nullptr;
    return _findNearResource && (!shown || (pile && pile->FillSlots() == 0));
}

void OnPlayerHasItem::ShowTutorial()
{
    if (!LooksForSource()) return CameraStaticService::ShowTutorCamera(target().Get());
    if (const Ref search = DiNodeExternal::Get<Player_FindResources>())
        search->FindAndFocusResource(
            {.resourceType = dynamic_cast<CommonItem*>(Element()), .typeFindSorting = _resourceFindSorting});
}

std::vector<SceneObject*> OnPlayerHasItem::FindOpenTargets() const
{
    const Ref search = LooksForSource() ? DiNodeExternal::Get<Player_FindResources>() : nullptr;
    return {search ? search->FindSource(Element()) : target().Get()};
}

std::string OnPlayerHasItem::name() const
{
    if (const auto* const common = dynamic_cast<CommonItem*>(Element())) return common->displayName();
    return dynamic_cast<EquipmentItem*>(Element()) ? Element()->name : "";
}

std::string OnPlayerHasItem::GetLocalizationKeyResource() const
{
    if (const auto* const common = dynamic_cast<CommonItem*>(Element())) return common->localizationKey();
    const auto* const equipment = dynamic_cast<EquipmentItem*>(Element());
    return equipment ? equipment->LocalizationKey() : "";
}

// ---- To another scene

std::string OnPlayerHasItem::Export() const
{
    if (!Element()) return {};
    return WriteRecord(ConditionExportData{Element()->name, maxCount(), _hasCount, _checkCurrentInventory,
                                           _findNearResource, _useSaves, _resourceFindSorting});
}

void OnPlayerHasItem::Import(const std::string& raw)
{
    ConditionExportData data;
    const Ref items = RootDatabase::Get<InventoryRoot>();
    InventoryElement* const element = items && ReadRecord(data, raw) ? items->FindElement(data.ElementKey) : nullptr;
    if (!element) throw std::runtime_error("No record of an item to collect: " + raw);
    SetItem(element, data.ElementAmount);
    _checkCurrentInventory = data.CheckInventory;
    _findNearResource = data.FindNearResources;
    _useSaves = data.UseSaves;
    _resourceFindSorting = data.TypeFindSorting;
    if (!_checkCurrentInventory) _hasCount = data.HasCount;
}
