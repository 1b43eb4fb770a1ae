#include "engine/render/Visual.hpp"
#include "expeditions/windows/UIExpedition.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "items/inventory/ISerializedInventoryItem.hpp"
#include "kernel/objects/TweenUtilities.hpp"
#include "kernel/world/KeyReferenceObject.hpp"
#include "player/PlayerRoot.hpp"
#include "quest_kinds/upgrades/HolderCondition.hpp"
#include "resources/pickups/ExpeditionTreasureType.hpp"
#include "upgrades/LevelHolder.hpp"
#include "upgrades/UpgradePanelModule.hpp"
#include "upgrades/panel/UpgradePanel.hpp"

/// Waits until a building gets its next level, or has a certain one. Passes at once if nothing is left to buy there.
class OnBuildingUpdgraded final : public HolderCondition {
public:
    DESCRIBED(OnBuildingUpdgraded);
    void InitCondition(SceneObject& owner) override;
    void OnDisable() override { _blink.Kill(); }
    void OverrideTargetsSavesAsComplete() override;
    std::shared_ptr<IRequirement> GetRequirements() override;

private:
    bool Seek() override;
    void FindKeyed();
    void FindHolder();
    void Start();
    bool IsMetOtherwise() const;
    void Blink();
    void CheckIfBuilt();
    void CheckLevel(int level);
    void OnPaid() { _row.OnPaid(_updRequirements && Level() + 1 < _lvl); }

    // Without `building`, it is the place that `_panelModule` has for `_upgradeType`.
    Ref<UpgradePanelModule> _panelModule;
    UPEnumType _upgradeType = UPEnumType::None;
    /// Take the module from `_keyPanelModule`, or `building` from `_keyUpgradePanelHolder`, if the scene has it.
    bool _useKey = false, _useHolderKey = false;
    KeyReferenceObject<UpgradePanelModule> _keyPanelModule;
    KeyReferenceObject<IUpgradePanelHolder> _keyUpgradePanelHolder;
    bool _needDelay = false; ///< looks for the building only `_delay` after the step has begun
    float _delay = 0;        ///< unscaled seconds

    bool _lvlCheck = false;       ///< waits until the building has level `_lvl`; false: until he has bought any level
    int _lvl = 0;                 ///< counted as in `HolderCondition`: 2 = built
    bool _checkIfBuilded = false; ///< counts levels from before the step, too
    /// Passes as soon as a level is paid, whatever `_lvl` says; false: when it is finished.
    bool _completeBeforeClaim = false;

    // Further ways to pass
    bool _nullCheck = false;   ///< passes also if the scene has neither building nor module
    bool _enableCheck = false; ///< passes also if the module is switched off
    /// Passes also if `_sceneObjectCheck` is missing or off as the step begins.
    bool _completeByActiveSceneobject = false;
    Ref<SceneObject> _sceneObjectCheck;
    /// Takes the object to check from `_sceneObjectKey`, not from `_sceneObjectCheck`.
    bool _useSceneObjectKey = false;
    KeyReferenceObject<SceneObject> _sceneObjectKey;
    bool _completeByItem = false; ///< passes also if he has `_item` as the step begins
    std::shared_ptr<ISerializedInventoryItem> _item;
    bool _completeByTreasure = false; ///< passes also if `_treasure` has been found before
    Ref<ExpeditionTreasureType> _treasure;
    bool _useConditionCheck = false; ///< passes also if `_conditionCheck` is met
    std::shared_ptr<Condition> _conditionCheck;
    bool _completeOnMapClick = false; ///< passes also when he opens the map

    // The quest panel and the hint
    /// Lists the next level's price below the quest panel as soon as one is paid, until `_lvl` is reached.
    bool _updRequirements = false;
    /// Without a building: the recipe whose level `_lvl + _recipeLvlOffset` gives the price on the quest panel.
    Ref<UpgradeRecipe> _recipe;
    int _recipeLvlOffset = 0;
    bool _useBlinkTutorial = false; ///< lets `_renderer` blink while the step is open
    Ref<Visual> _renderer;
    KeyReferenceObject<Visual> _rendererKey; ///< takes the place of `_renderer` with `_useKey` or `_useHolderKey`

    Ref<SceneObject> _step;
    Tween _wait; ///< the `_delay`
    Sequence _blink;
};

DESCRIBE(OnBuildingUpdgraded)
{
    FIELDS(_panelModule, _upgradeType, _useKey, _useHolderKey, _keyPanelModule, _keyUpgradePanelHolder, _needDelay,
           _delay, _lvlCheck, _lvl, _checkIfBuilded, _completeBeforeClaim);
    FIELDS(_nullCheck, _enableCheck, _completeByActiveSceneobject, _sceneObjectCheck, _useSceneObjectKey,
           _sceneObjectKey, _completeByItem, _item, _completeByTreasure, _treasure, _useConditionCheck, _conditionCheck,
           _completeOnMapClick);
    FIELDS(_updRequirements, _recipe, _recipeLvlOffset, _useBlinkTutorial, _renderer, _rendererKey);
}

// ---- Finding the building

void OnBuildingUpdgraded::InitCondition(SceneObject& owner)
{
    _step = &owner;
    if (_needDelay) _wait = Tween::Call(*this, _delay, [] {}).Unscaled();
    SeekingCondition::InitCondition(owner);
}

bool OnBuildingUpdgraded::Seek()
{
    if (_wait.IsRunning()) return false;
    FindHolder();
    if (building) Panel().WhenInit(this, [this] { Start(); });
    return building || _panelModule;
}

void OnBuildingUpdgraded::FindKeyed()
{
    if (_useKey && _keyPanelModule.Reference())
        _panelModule = _keyPanelModule.Reference();
    else if (_useHolderKey && _keyUpgradePanelHolder.Reference())
        building = _keyUpgradePanelHolder.Reference();
}

void OnBuildingUpdgraded::FindHolder()
{
    FindKeyed();
    if (!building && _panelModule) building = _panelModule->GetHolder(_upgradeType);
    if (_nullCheck && !building && !_panelModule) CompleteCondition();
    if (_enableCheck && _panelModule && !_panelModule->Owner().IsActive()) CompleteCondition();
}

// ---- Waiting

void OnBuildingUpdgraded::Start()
{
    if (_useConditionCheck) CompleteWith(_conditionCheck.get(), *_step);
    if (IsMetOtherwise()) CompleteCondition();
    FindHolder(); // a module may have been switched off since
    if (IsDone()) return;
    if (_useBlinkTutorial) Blink();
    if (_completeOnMapClick) UIExpedition::onMapClick.Add(this, [this] { CompleteCondition(); });

    UpgradePanel& panel = Panel();
    if (_completeBeforeClaim) {
        panel.onUpgradeStartAction.Add(this, &Condition::CompleteCondition);
        panel.onUpgradeEndAction.Add(this, &OnBuildingUpdgraded::CheckIfBuilt); // it may have been the last level
    } else {
        panel.onUpgradeEndAction.Add(this, [this] { CheckLevel(Level()); });
    }
    panel.onUpgradeStartAction.Add(this, &OnBuildingUpdgraded::OnPaid);
    if (panel.IsProcessUpdate() && !_completeBeforeClaim) OnPaid();

    // A place that this step has switched on is bound already, but restores its level later.
    panel.OnLoad.Add(this, &OnBuildingUpdgraded::CheckIfBuilt);
    CheckIfBuilt();
}

bool OnBuildingUpdgraded::IsMetOtherwise() const
{
    if (_completeByActiveSceneobject) {
        const SceneObject* const object = _useSceneObjectKey ? _sceneObjectKey.Reference() : _sceneObjectCheck.Get();
        if (!object || !object->IsActiveInHierarchy()) return true;
    }
    if (const Ref inventory = _completeByItem && _item ? PlayerRoot::FindPart<CharacterInventory>() : nullptr) {
        const CharacterInventoryCollection& bag = inventory->Collection();
        if (bag.GetAmount(_item->Element()) + bag.CountAsEquipment(_item->Element()) >= _item->Amount()) return true;
    }
    return _completeByTreasure && _treasure && _treasure->IsComplete();
}

void OnBuildingUpdgraded::Blink()
{
    if (_useKey || _useHolderKey) _renderer = _rendererKey.Reference();
    if (!_renderer) return;
    _blink = TweenUtilities::BlinkMaterials(*_renderer, 0.5f, 0.5f, Tween::endless, Color());
    OnComplete.Add(this, &OnBuildingUpdgraded::OnDisable);
}

void OnBuildingUpdgraded::CheckIfBuilt()
{
    _row.Refresh();
    if (Panel().IsMaxLevel()) CompleteCondition();
    const bool countsAsBought = _completeBeforeClaim && Panel().IsProcessUpdate();
    const int level = Level() + (countsAsBought ? 1 : 0);
    if (_checkIfBuilded && (level > 1 || (_completeBeforeClaim && _lvlCheck))) CheckLevel(level);
}

void OnBuildingUpdgraded::CheckLevel(int level)
{
    if (!_lvlCheck || level >= _lvl) CompleteCondition();
}

void OnBuildingUpdgraded::OverrideTargetsSavesAsComplete()
{
    const bool hasOtherWays = _completeBeforeClaim || _completeByActiveSceneobject || _completeByItem ||
                              _completeByTreasure || _useConditionCheck || _completeOnMapClick;
    if (hasOtherWays) return;
    const int level = _lvlCheck ? _lvl - 1 : 1;
    FindKeyed();
    if (auto* const holder = dynamic_cast<LevelHolder*>(building.Get())) holder->RestoreAtLeast(level);
}

std::shared_ptr<IRequirement> OnBuildingUpdgraded::GetRequirements()
{
    const bool isSought = _panelModule || _useKey || _useHolderKey;
    if (!building && !isSought && !_recipe) return nullptr;
    return _row.Follow(*this, [this] {
        if (building) return PriceRow::GetPrice(Panel(), _updRequirements);
        return _recipe ? _recipe->GetCollection(_recipeLvlOffset + _lvl) : InventoryCollection();
    });
}
