/*
 * Runs the sickbay's levels and works out its reward. An upgrade passes the panel's level to the
 * beds and the cargo; during play it is also shown by camera, while a loading game just restores
 * the result. The reward and the panel's texts are computed from the current level whenever they
 * are asked for, so nothing here has to be refreshed after an upgrade.
 */
#include "villagers/sickbay/Sickbay.hpp"
#include "buildings/construction/Building.hpp"
#include "camera/CameraHandler.hpp"
#include "camera/TransformFollower.hpp"
#include "config/localization/LocalizationUtilities.hpp"
#include "engine/behaviour/Properties.hpp"
#include "engine/canvas/drawing/Sprite.hpp"
#include "quests/hints/CameraCutaway.hpp"
#include "resources/stock/ResourcesCargo.hpp"
#include "spots/Room.hpp"
#include "upgrades/UpgradePanelModule.hpp"
#include "upgrades/panel/UpgradePanel.hpp"
#include "villagers/sickbay/MedicalBed.hpp"
#include "villagers/sickbay/SickbayConfig.hpp"
#include "villagers/walking/AgentsQueue.hpp"
#include "world/zones/ZoneGameplay.hpp"

DESCRIBE(Sickbay)
{
    FIELDS(_config, _delayHideRoomsOnUpgrade, _chipsSprite, _timeSprite, _pointDropResources, _resourcesCargo,
           _enterQueue, _enterZoneQueue, _chipsQueue, _building, _upgradePanel, _upgradePanelModule, _sickbayZone,
           _cameraPoint, _beds);
    OPERATIONS(OnUpgrade);
    PROPERTIES(IsBuild, IsOpened, Level, IsAnyBedFree);
}

bool Sickbay::IsBuild() const { return _building->IsBuilding(); }
bool Sickbay::IsOpened() const { return _sickbayZone && _sickbayZone->IsOpen(); }
int Sickbay::Level() const { return _building->upgradePanel()->CurrentLevel() + _upgradePanel->CurrentLevel(); }

MedicalBed* Sickbay::GetRandomFreeBad() const
{
    // Takes the beds in their listed order, so the same one is returned until it is taken.
    const auto free = std::ranges::find_if(_beds, [](const Ref<MedicalBed>& bed) { return bed->IsFree(); });
    return free == _beds.end() ? nullptr : free->Get();
}

int Sickbay::GetCountAddResources() const
{
    // Rewards are counted from 0 and levels from 1: level 3 reads entry 2. Level 0 would give -1
    // and is raised to 0. The cargo then limits the amount.
    return _resourcesCargo->CapToRoom(_config->GetRewardCountFromLevel(std::max(_upgradePanel->CurrentLevel() - 1, 0)));
}

// ---- Levels

void Sickbay::OnUpgrade()
{
    const int level = _upgradePanel->CurrentLevel();
    // Each bed caps the level at its own recipe, so the sickbay may have more levels than there
    // are recipe slots.
    for (const Ref<MedicalBed>& bed : _beds) bed->SetHealRecipeLevel(level);
    // The first level just brings the cargo into view. Each run raises it once, so this must run
    // for every level, not for the last one alone.
    if (level > 1) _resourcesCargo->LevelUp();
    // While the game loads, the pile appears without the camera's trip and the growing.
    if (_upgradePanelModule->IsLoaded())
        ShowUpgrade();
    else
        _resourcesCargo->Owner().SetActive(true);
}

void Sickbay::ShowUpgrade()
{
    constexpr float distance = 45, lookDelay = 2, untilTheCameraIsThere = 1, growTime = 0.15f;
    for (Room* room : Owner().GetComponentsInChildren<Room>(SceneObject::Search::ActiveOnly))
        room->UpdateStay(_delayHideRoomsOnUpgrade);

    // The look may have to wait for another cutaway; the code for the pile below goes on without
    // it.
    CameraCutaway::WhenCameraIsFree(*this, [this] {
        CameraHandler::GetInstance().mainCameraFollower->LookAtTween(
            {.targetPoint = _cameraPoint->GetPosition(),
             .distance = distance,
             .lookDelay = lookDelay,
             .isForced = true,
             .taken = CameraCutaway::Take({.player = true, .windows = true})});
    });

    SceneObject& pile = _resourcesCargo->Owner();
    // After the first time the pile is already there and must not shrink to nothing and grow
    // again.
    if (pile.IsActive()) return;
    pile.SetActive(true);
    Tween::Scale(pile, 1, growTime).From(0.f).Ease(Linear).Delay(untilTheCameraIsThere);
}

static std::string WriteHealTime(int minutes, int seconds)
{
    // The seconds are the whole duration and not a remainder, so just one of the two is written: 0
    // and 45 give "45 s", 2 and 130 give "2 m".
    const std::string text = minutes > 0 ? std::to_string(minutes) + " m" : std::to_string(seconds) + " s";
    return LocalizationUtilities::GetLocalizationTime(text, LocalizationUtilities::TimeType::Reduced);
}

std::vector<IUP_AdditionalInfo::AdditionalInfo> Sickbay::InitAdditionalInfos()
{
    const Ref<Sickbay> self = this;
    AdditionalInfo profit;
    profit.uniqueKey = "add_resources";
    profit.icon = _chipsSprite;
    profit.label = "PROFIT:";
    profit.labelLocalizationKey = "upgrade_panel_info_profit";
    profit.onGetCurrentValue = [self] {
        // At level 0 there is no profit yet, though `GetCountAddResources` would already read the
        // first entry.
        return self->_upgradePanel->CurrentLevel() == 0 ? 0 : self->GetCountAddResources();
    };
    profit.onGetNextValue = [self] {
        const UpgradePanel& panel = *self->_upgradePanel;
        // The next level's entry has the number of the current level: at level 2 the current value
        // reads entry 1 and this one entry 2. At the last level the current value is repeated.
        return panel.IsMaxLevel() ? self->GetCountAddResources()
                                  : self->_config->GetRewardCountFromLevel(panel.CurrentLevel());
    };

    AdditionalInfo time;
    time.uniqueKey = "heal_time";
    time.icon = _timeSprite;
    time.label = "TIME:";
    time.labelLocalizationKey = "upgrade_panel_info_time";
    // The first bed speaks for all, since `OnUpgrade` gives them the same level. There must be at
    // least one, or `at` throws.
    time.onGetCurrentValueFormated = [bed = _beds.at(0)] {
        return WriteHealTime(bed->GetCurrenHealTimerMin(), bed->GetCurrentHealSeconds());
    };
    time.onGetNextValueFormated = [bed = _beds.at(0)] {
        return WriteHealTime(bed->GetNextHealTimerMin(), bed->GetNextHealSeconds());
    };
    return {profit, time};
}
