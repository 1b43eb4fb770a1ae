/*
 * Runs a timer whose end gives a need to villagers in turn, and keeps timer and queue in the save.
 * OnStart delays Begin, which finds the villagers, loads the record and makes up for time away;
 * after that OnUpdate watches the timer and listens to villagers who wake later.
 * `_villagerStateRootList` is the queue: Activate moves each villager it handles to the back, and
 * Save writes that order. Changes of a need come back through OnNeedChanged, which refreshes the
 * window and may restart the timer. Activation, saving and the window all depend on IsOnScene.
 */
#include "villagers/needs/ActivateFromTimerModule.hpp"
#include "config/localization/LocalizationConfig.hpp"
#include "engine/data/Record.hpp"
#include "engine/data/Scenes.hpp"
#include "engine/platform/Log.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "kernel/time/TimeStaticService.hpp"
#include "kernel/utilities/KeyText.hpp"
#include "save/SaveServicePrefs.hpp"
#include "save/scenes/SceneLoadUtility.hpp"
#include "ui/widgets/IconSlotWindow.hpp"
#include "villagers/needs/ActivateFromTimerModuleConfig.hpp"
#include <algorithm>

DESCRIBE(ActivateFromTimerModule) { FIELDS(_isEnable, _isUpdateUI, _uiKey, _uiWordKey, _config, _enableOnScenes); }
DESCRIBE(ActivateFromTimerModule::SaveData) { FIELDS(IsEnable, Timestamp, VillagerNamesQueue); }

StateType ActivateFromTimerModule::GetStateType() const { return _config->_stateType; }

// With an empty `_enableOnScenes` this is false everywhere.
bool ActivateFromTimerModule::IsOnScene() const
{
    return std::ranges::any_of(_enableOnScenes, [](const SceneReference& scene) {
        return SceneLoadUtility::FormatPathToName(scene.ScenePath()) == Scenes::GetActive();
    });
}

// ---- Its life

void ActivateFromTimerModule::OnStart()
{
    constexpr float untilVillagersAreAwake = 0.1f;
    _pending = Tween::Call(*this, untilVillagersAreAwake, [this] { Begin(); });
}

void ActivateFromTimerModule::Begin()
{
    // The order matters: Load sorts the list that is found here, and the early switch is applied
    // after it so that it wins over the saved value. Save is subscribed last, so a save made
    // before this point cannot overwrite the record with unloaded values.
    FindIVillagerState();
    Load();
    _hasBegun = true;
    if (_earlySwitch) SetEnable(*_earlySwitch);
    UpdateUI();
    SaveServicePrefs::onSaveCallback.Add(this, &ActivateFromTimerModule::Save);
    LocalizationConfig::onLanguageChange.Add(this, &ActivateFromTimerModule::UpdateUI);
}

void ActivateFromTimerModule::OnDisable()
{
    _pending.Kill();
    for (const Villager& villager : std::exchange(_heard, {}))
        for (IVillagerState* need : GetNeeds(villager))
            need->OnChangeState().Remove(this, &ActivateFromTimerModule::OnNeedChanged);
    SaveServicePrefs::onSaveCallback.Remove(this, &ActivateFromTimerModule::Save);
    LocalizationConfig::onLanguageChange.Remove(this, &ActivateFromTimerModule::UpdateUI);
}

void ActivateFromTimerModule::FindIVillagerState()
{
    const auto all = Scenes::FindComponents<IVillagerStateRoot>(Scenes::Search::All);
    // Walking the configured names, not the found objects, gives the queue its first order. Names
    // without a matching villager or without a container are left out.
    for (const std::string& name : _config->_villagerNames) {
        const auto found = std::ranges::find_if(all, [&](auto* villager) { return villager->Root().name == name; });
        if (found != all.end() && (*found)->GetVillagerStateContainer()) _villagerStateRootList.emplace_back(*found);
    }
}

/// A villager has no needs before he wakes, and quest steps wake some of them later.
void ActivateFromTimerModule::HearNewcomers()
{
    const std::size_t known = _heard.size();
    for (const Villager& villager : _villagerStateRootList) {
        if (std::ranges::count(_heard, villager) > 0) continue;
        const std::vector<IVillagerState*> needs = GetNeeds(villager);
        // He is not added to `_heard`, so he is tried again in the next frame.
        if (needs.empty()) continue;
        for (IVillagerState* need : needs) need->OnChangeState().Add(this, &ActivateFromTimerModule::OnNeedChanged);
        _heard.push_back(villager);
    }
    // A newcomer may already have the need, which changes the number in the window.
    if (_heard.size() > known) UpdateUI();
}

// ---- The timer

void ActivateFromTimerModule::SetEnable(bool enable)
{
    if (!_hasBegun) _earlySwitch = enable;
    // Only the change from off to on starts a new interval; enabling twice does not postpone the
    // end.
    if (enable && !_isEnable) ResetTimer();
    _isEnable = enable;
}

float ActivateFromTimerModule::GetInterval() const
{
    return float(_overrideTimer != 0 ? _overrideTimer : _config->_timerActivate.Time());
}

void ActivateFromTimerModule::ResetTimer() { _timestamp = Timestamps::GetTimestamp(GetInterval()); }

float ActivateFromTimerModule::LostTime() const
{
    return _timestamp == -1 ? -1 : TimeStaticService::SecondsLeftToReachTimestamp(_timestamp);
}

void ActivateFromTimerModule::OnUpdate()
{
    if (_hasBegun) HearNewcomers();
    Timestamps::Correct(_timestamp, GetInterval());
    // On another scene the timer is not restarted, so one that has run out stays so and gives the
    // need once a listed scene is active.
    if (!_isEnable || !_config->_isUseTimer || !IsEndTimer() || !IsOnScene()) return;
    Activate();
    ResetTimer();
}

// ---- The need

void ActivateFromTimerModule::InstantActivate()
{
    if (IsOnScene()) Activate();
}

std::vector<IVillagerState*> ActivateFromTimerModule::GetNeeds(const Villager& villager) const
{
    if (!villager) return {};
    std::vector<IVillagerState*> needs = villager->GetVillagerStateContainer()->GetStates();
    std::erase_if(needs, [this](const IVillagerState* need) { return need->GetStateType() != GetStateType(); });
    return needs;
}

int ActivateFromTimerModule::CountCarriers() const
{
    int count = 0;
    for (const Villager& villager : _villagerStateRootList)
        count += int(std::ranges::count_if(GetNeeds(villager), &IVillagerState::IsActivate));
    return count;
}

void ActivateFromTimerModule::Activate()
{
    auto& queue = _villagerStateRootList;
    std::erase(queue, nullptr);
    // The smallest of three limits decides. With at most 3 carriers, 2 of them present, 2 wanted
    // per activation and 5 in the queue, `room` is 1 and so is `count`.
    const int room = std::max(_config->_maxVillagersPerActivate, 0) - CountCarriers();
    int count = std::min({_config->_countVillagersOnActivate, room, int(queue.size())});
    if (count < 1) return;

    // Villagers for whom IsCanActivate holds move to the front; a stable partition keeps the order
    // of turns within both groups.
    std::ranges::stable_partition(queue, [](const Villager& villager) { return villager->IsCanActivate(); });
    for (std::size_t turn = 0; turn < queue.size() && count > 0; ++turn) {
        // A copy, because the rotation below puts another villager into the front place.
        const Villager villager = queue.front();
        const std::vector<IVillagerState*> needs = GetNeeds(villager);
        // The one in front has no such need yet, as before he wakes. The round stops without
        // rotating, so he keeps his turn.
        if (needs.empty()) break;
        std::rotate(queue.begin(), queue.begin() + 1, queue.end());
        // A refusal subtracts 0: he has lost his turn, but the next in the queue is tried. The
        // loop ends after one round at the latest.
        count -= Give(*villager, *needs.front());
    }
    UpdateUI();
}

/// False for who can never have the need.
bool ActivateFromTimerModule::Give(IVillagerStateRoot& villager, IVillagerState& need)
{
    if (!need.IsActivate()) {
        need.SetActivate(true);
        // SetActivate may be refused, so the result is read back. Someone who already had the need
        // skips this block and is not made to drop his work again, yet he counts as served.
        if (!need.IsActivate()) return false;
        need.SetCustomCondition(true);
        villager.Activate(true);
    }
    Log::Info("ActivateFromTimerModule: Activate " + villager.Root().name);
    return true;
}

void ActivateFromTimerModule::OnNeedChanged(bool isActive)
{
    UpdateUI();
    // With this setting the next need comes a full interval after the latest cure.
    if (!isActive && _config->_isResetTimerOnDeactivate) ResetTimer();
}

void ActivateFromTimerModule::UpdateUI()
{
    // The window is looked up again at each call until it is found. Its absence is an error only
    // where it should be shown.
    if (!_ui) _ui = DiNodeExternal::TryGet<IconSlotWindow>(_uiKey);
    const bool isWanted = _isUpdateUI && IsOnScene();
    if (!_ui) {
        if (isWanted) Log::Error("ActivateFromTimerModule: Not Find UI - " + _uiKey);
        return;
    }
    const int count = CountCarriers();
    if (count < 1 || !isWanted) return _ui->HideWindow();
    std::string text = std::to_string(count);
    if (!_uiWordKey.empty()) text += " " + LocalizationConfig::GetLocalizationFromKey(_uiWordKey, "");
    _ui->ShowWindow({.text = text, .useBounce = true});
}

// ---- The record

std::string ActivateFromTimerModule::GetSaveKey() const { return "villager_state_module_" + TextOfKey(GetStateType()); }

void ActivateFromTimerModule::Save()
{
    // Elsewhere the record of the last listed scene is left untouched.
    if (!IsOnScene()) return;
    SaveData record{_isEnable, _timestamp, {}};
    for (const Villager& villager : _villagerStateRootList)
        if (villager) record.VillagerNamesQueue.push_back(villager->Root().name);
    SaveServicePrefs::SetString(GetSaveKey(), WriteRecord(record));
}

void ActivateFromTimerModule::Load()
{
    constexpr float untilTheWindowIsReady = 0.25f;
    SaveData saved;
    if (!IsOnScene() || !SaveService::GetExternalSaveData(GetSaveKey(), saved)) return;
    _isEnable = saved.IsEnable;
    _timestamp = saved.Timestamp;
    Timestamps::Correct(_timestamp, GetInterval());

    auto next = _villagerStateRootList.begin(); // whom the save does not know yet comes last
    for (const std::string& name : saved.VillagerNamesQueue) {
        // The search starts at `next`, behind those already placed. With A, B, C, D in the list
        // and C, B in the save, the order becomes C, A, B, D and then C, B, A, D. Saved names that
        // are no longer in the list are passed over.
        const auto found = std::find_if(next, _villagerStateRootList.end(),
                                        [&](const Villager& villager) { return villager->Root().name == name; });
        if (found != _villagerStateRootList.end()) std::rotate(next++, found, found + 1);
    }

    if (_isEnable) CatchUp();
    _pending = Tween::Call(*this, untilTheWindowIsReady, [this] { UpdateUI(); });
}

void ActivateFromTimerModule::CatchUp()
{
    const int interval = _config->_timerActivate.Time();
    if (interval <= 0) return;
    // The first end was at the timestamp itself, hence the rounding up: with an interval of 100
    // and 250 seconds gone by since, 2.5 becomes 3, for the ends at 0, 100 and 200. A timestamp
    // still ahead gives less than 1, and the timer simply runs on.
    const double missed = std::ceil((Timestamps::GetTimestamp() - _timestamp) / interval);
    if (missed < 1) return;
    // After one round of the queue everybody has had his turn.
    const double most = _config->_isMultiplyOfflineActivation ? double(_villagerStateRootList.size()) : 1;
    for (int turn = 0; turn < std::min(missed, most); ++turn) Activate();
    ResetTimer();
}
