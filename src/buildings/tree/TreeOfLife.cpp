/*
 * Runs the levels of the tree of life. An upgrade raises `onUpgradeStart`, and after
 * `_delayUpgrade` the item gains its level, which reaches `OnGrown`, where the ground is
 * recoloured and plants are spawned. The recipe actions, the highest level and the taptics do not
 * wait for this. At a start, `Replay` repeats the recorded levels on the item without the delay
 * and the sound of `Grow`.
 */
#include "buildings/tree/TreeOfLife.hpp"
#include "buildings/construction/Building.hpp"
#include "buildings/tree/SpawnObjectsRadial.hpp"
#include "buildings/tree/TreeConfig.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/canvas/drawing/Sprite.hpp"
#include "engine/platform/Log.hpp"
#include "save/SaveServicePrefs.hpp"
#include "upgrades/LevelReplay.hpp"
#include "upgrades/looks/RecolorRadialTexture.hpp"
#include "upgrades/looks/UpgradableItem.hpp"
#include "upgrades/panel/UpgradePanel.hpp"
#include "world/World.hpp"

DESCRIBE(TreeOfLife)
{
    FIELDS(_treeConfig, _itemName, _delayUpgrade, _upgradeItem, _building, _icon, _startRecolorPoint, _startGraphic,
           _upgaredeSound, _useSpawnObjects, _spawnObjectsRadial, onUpgradeStart);
    OPERATIONS(Recolor, UpdateTreeLevel, Taptic);
}

void TreeOfLife::OnWake()
{
    _tapticBehaviour.emplace(TapticType::PourTree, HapticType::LightImpact, false, false);
    // Subscribed before the replay in `OnFirstFrame`, so that the replayed levels also colour the
    // ground and spawn plants.
    _upgradeItem->onUpgradeAction.Add(this, &TreeOfLife::OnGrown);
}

void TreeOfLife::OnFirstFrame()
{
    Replay(LoadRecord().level, [this] { _upgradeItem->UpLevel(true); });
    UpdateTreeLevel();
}

// ---- Levels

std::vector<LevelInfo> TreeOfLife::GetLevelsInfo() const
{
    return _recipe->GetLevelsInfo(_itemName, _building ? _building->Icon() : _icon, 1);
}

void TreeOfLife::OnUpgrade()
{
    onUpgradeStart();
    Tween::Call(*this, _delayUpgrade, [this] { Grow(); });
    RunRecipeActions();
    UpdateTreeLevel();
    RampTaptic();
}

void TreeOfLife::Grow()
{
    _upgradeItem->UpLevel(false);
    if (_upgaredeSound) _upgaredeSound->Play();
}

void TreeOfLife::OnGrown(int level)
{
    _startGraphic->SetActive(false);
    // Level 1 uses row 0. Each row adds to those before it, so the levels must come one by one.
    const int index = level - 1;
    if (index < 0 || index >= int(_treeConfig->Rows().size()))
        return Log::Warning(
            "Нет уровня перекраски на upgradable item. Проверяемый уровень " + std::to_string(index) + ".", this);

    const TreeConfig::TreeLevel& row = _treeConfig->Rows()[index];
    Recolor(row.recolorRadius);
    if (_useSpawnObjects && row.spawnGrassRadius > 0) _spawnObjectsRadial->Spawn(row.spawnGrassRadius);
}

void TreeOfLife::Recolor(float radius)
{
    for (const Ref<RecolorRadialTexture>& ground : World::GetActualWorld()->All<RecolorRadialTexture>()) {
        if (!ground) continue;
        ground->SetConfig(_treeConfig->RecolorConfig().Get());
        ground->SetStartPosition(*_startRecolorPoint);
        ground->Recolor(radius, LevelReplay::IsUnderWay());
    }
}

int TreeOfLife::HighestLevel() { return SaveServicePrefs::GetCount(TreeLevelKey); }

void TreeOfLife::UpdateTreeLevel()
{
    const int level = _upgradePanel->CurrentLevel();
    // The stored number is not lowered: with 5 stored, a tree at level 3 changes nothing.
    if (level > HighestLevel()) SaveServicePrefs::SetInt(TreeLevelKey, level);
}

// ---- What the hand feels

void TreeOfLife::RampTaptic()
{
    constexpr float risingTime = 0.75f, swellingTime = 2, strongest = 3;
    const auto pulse = [this](float value) { Taptic(value); };
    // Stops a ramp that is still running, or two of them would pulse at once. The new one goes
    // from 0 to 1 in 0.75 s and on to 3 in 2 s, 2.75 s in all.
    _tapticTween.Kill();
    _tapticTween = Sequence(*this)
                       .Append(Tween::Value(*this, 0, 1, risingTime, pulse))
                       .Append(Tween::Value(*this, 1, strongest, swellingTime, pulse));
}

void TreeOfLife::Taptic(float value)
{
    // Empty until `OnWake` has run.
    if (_tapticBehaviour) _tapticBehaviour->RunTaptic(value);
}
