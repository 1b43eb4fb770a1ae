/*
 * Runs a bulldozer that advances on two counts: the level of its repair and the number of stages
 * it has moved. Each count has its own panel and recipe, and EnableMovePanel decides from the
 * levels of both which panel may sell next. At the start the record is loaded first, then the
 * movement and the locks are set up once the repair panel is ready. The garage has to reach its
 * first level before either panel opens.
 */
#include "obstacles/machines/bulldozer/Bulldozer.hpp"
#include "buildings/construction/Building.hpp"
#include "camera/CameraHandler.hpp"
#include "engine/animation/SplineFollower.hpp"
#include "engine/canvas/drawing/Sprite.hpp"
#include "engine/data/Record.hpp"
#include "engine/platform/Log.hpp"
#include "items/inventory/IInventoryBroadcast.hpp"
#include "obstacles/machines/bulldozer/BulldozerFrontToolController.hpp"
#include "save/SaveDamage.hpp"
#include "save/SaveableExtension.hpp"
#include "ui/widgets/AnimatedEdges.hpp"
#include "upgrades/LevelReplay.hpp"
#include "upgrades/looks/UpgradableItem.hpp"
#include "upgrades/panel/UpgradePanel.hpp"

DESCRIBE(Bulldozer::EnableMovePanelSettings) { FIELDS(upgradePanelLevel, movePanelLevel); }
DESCRIBE(Bulldozer::SaveData) { FIELDS(level, moveLevel); }
DESCRIBE(Bulldozer)
{
    FIELDS(_key, _upgradePanel, _upgradableItem, _recipe, _building, _animatedEdges, _splineFollower, _moveUpgradePanel,
           _moveRecipe, _enableMovePanelSettings, _bulldozerMoveStages, _levelIcons);
    OPERATIONS(UpMoveLevel, EndSpline, StartFrontTool, StopFrontTool, SetProcessState, PlayCameraShake);
}

// ---- Its start, and its record

void Bulldozer::OnFirstFrame()
{
    Load();
    _building->onBuilding.Add(this, &Bulldozer::EnableMovePanel);
    // The locks depend on the garage's level, so they are worked out again both when it is built
    // and when its panel has loaded.
    _building->upgradePanel()->OnLoad.Add(this, &Bulldozer::EnableMovePanel);
    // A panel that has already loaded is handled directly and not left to an event that may have
    // passed.
    if (_upgradePanel->IsLoad())
        OnPanelLoaded();
    else
        _upgradePanel->OnLoad.Add(this, &Bulldozer::OnPanelLoaded);
}

void Bulldozer::Load()
{
    SaveData saved;
    if (!SaveableExtension::LoadData(*this, saved)) return;
    // A saved level can't go beyond the recipe's slots, and without a recipe it is 0. With 3 slots
    // a saved 5 becomes 3, and the difference is reported at the end of Load.
    const auto clamp = [](int level, const Ref<UpgradeRecipe>& recipe) {
        return std::min(level, recipe ? int(recipe->Slots().size()) : 0);
    };
    const LevelReplay replay;
    while (_level < clamp(saved.level, _recipe)) UpLevel(true);
    _upgradePanel->Restore(_level);
    // The stages limit the count and the recipe limits only the panel. With 4 stages and 2 slots,
    // a saved 3 keeps _moveLevel at 3 while the panel is restored to 2.
    _moveLevel = std::min(saved.moveLevel, int(_bulldozerMoveStages.size()));
    _moveUpgradePanel->Restore(clamp(_moveLevel, _moveRecipe));
    if (_level != saved.level || _moveLevel != saved.moveLevel)
        SaveDamage::Report(SaveableExtension::GetKey(*this, ""));
}

void Bulldozer::OnPanelLoaded()
{
    MoveStagesLoad();
    EnableMovePanel();
}

std::string Bulldozer::Save() { return WriteRecord(SaveData{_level, _moveLevel}); }

// ---- Its panels

void Bulldozer::SetInfo(IInventory* inventory)
{
    BindPanel(inventory, _recipe.Get());
    // The panel holds this callback, so it checks that the bulldozer still exists before calling
    // it.
    const auto onMoveUpgrade = [self = Ref(this)] {
        if (self) self->UpMoveLevel();
    };
    _moveUpgradePanel->SetInfo(inventory, _moveRecipe.Get(), GetMoveLevelsInfo(), onMoveUpgrade,
                               [] { return PopupInfo(); });
    // The scene refreshes only one panel of each holder.
    if (auto* const bag = dynamic_cast<IInventoryBroadcast*>(inventory))
        bag->OnChanged.Add(this, [this] { _moveUpgradePanel->UpdateContent(); });
}

std::vector<LevelInfo> Bulldozer::GetLevelsInfo() const
{
    if (!_recipe) return {};
    // The first icon is left out when there are several: of 4 icons the repair levels get the last
    // 3. A single icon is kept, and an empty list stays empty.
    const std::vector<Ref<Sprite>> icons(_levelIcons.begin() + (_levelIcons.size() > 1), _levelIcons.end());
    return _recipe->GetLevelsInfo(_key, icons, 1);
}

std::vector<LevelInfo> Bulldozer::GetMoveLevelsInfo() const
{
    return _moveRecipe ? _moveRecipe->GetLevelsInfo(_key, _levelIcons) : std::vector<LevelInfo>();
}

/// Locking a panel closes it.
void Bulldozer::EnableMovePanel()
{
    // Both levels have to match exactly. An entry of 2 and 1 opens the move panel only while the
    // repair panel stands at 2 and the move panel at 1.
    const auto holds = [this](const EnableMovePanelSettings& levels) {
        return levels.upgradePanelLevel == _upgradePanel->CurrentLevel() &&
               levels.movePanelLevel == _moveUpgradePanel->CurrentLevel();
    };
    const bool isReady = _building->upgradePanel()->CurrentLevel() > 0 && !_isInStage;
    const bool sellsMove = std::ranges::any_of(_enableMovePanelSettings, holds);
    // At most one panel is unlocked: the move panel when an entry matches, otherwise the repair
    // panel. Both stay locked before the garage has a level and during a stage.
    _upgradePanel->SetLockActivate(!isReady || sellsMove);
    _moveUpgradePanel->SetLockActivate(!isReady || !sellsMove);
}

void Bulldozer::UpLevel(bool disableAnimation)
{
    ++_level;
    _upgradableItem->UpLevel(disableAnimation);
    // While the record is being loaded the panel may not be ready; OnPanelLoaded then sets the
    // locks.
    if (_upgradePanel->IsLoad()) EnableMovePanel();
}

void Bulldozer::UpMoveLevel()
{
    // Scene events can call this as well as the panel, so the count is held at the number of
    // stages here.
    if (_moveLevel >= int(_bulldozerMoveStages.size())) return;
    ++_moveLevel;
    SetMove();
}

// ---- What others ask of it

bool Bulldozer::IsBuilded() const { return _building->upgradePanel()->IsMaxLevel(); }

bool Bulldozer::IsBuilding() const
{
    // Work bought on the move panel does not count as building.
    return _building->upgradePanel()->IsProcessUpdate() || _upgradePanel->IsProcessUpdate();
}

void Bulldozer::StartFrontTool(int animId)
{
    // A negative number stops the tool: -1 passes false, while 0 and above start that animation.
    // Without a tool among the children nothing is started and an error is logged.
    if (auto* const tool = Owner().GetComponentInChildren<BulldozerFrontToolController>())
        return tool->StartTool(animId >= 0, animId);
    Log::Error("Не найден компонент управления инструментом у больдозера, нужно проверить его наличие в префабе уровня "
               "бульдозера",
               this);
}

void Bulldozer::PlayCameraShake(float strength)
{
    CameraHandler::GetInstance().mainCameraFollower->Shake(strength, 0.1f, 5);
}
