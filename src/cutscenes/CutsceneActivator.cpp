/*
 * Decides which cutscenes of the scene play, and keeps a done flag for each. On the first frame
 * `Load` brings in the saved flags, and then `Init` goes through the list with `StartScene`, which
 * asks `IsDue`. Later requests come by key through `ActivateCutscene` and `PlayAgain`, or from the
 * leave button of the expedition popup. A cutscene that raises `onPlay` marks its own entry as
 * done while the activator is enabled, and `Save` writes the flags in list order.
 */
#include "cutscenes/CutsceneActivator.hpp"
#include "cutscenes/BaseCutscene.hpp"
#include "engine/platform/Log.hpp"
#include "expeditions/windows/UIExpeditionPopup.hpp"
#include "save/SaveableExtension.hpp"
#include "save/scenes/SceneLoadUtility.hpp"
#include "ui/UIManager.hpp"

DESCRIBE(CutsceneActivator::CutsceneData)
{
    FIELDS(key, disableIfNotActivate, disableObject, enableIfActivate, enableObject, cutscene, playOnStart, playType,
           overrideExpeditionLeave, playerSpawnPoint, onDoneStart, isDone, isSkipInit);
}
DESCRIBE(CutsceneActivator::SaveData) { FIELDS(isDoneCutscenes, IsEnable); }
DESCRIBE(CutsceneActivator)
{
    FIELDS(_isEnable, _onEnableDisableCutscene, _cutscenes);
    OPERATIONS(ActivateCutscene, SetEnable, SetSkipInitCutscene, CancelSkipInitCutscene);
}

void CutsceneActivator::OnEnabled()
{
    UIExpeditionPopup::OnLeaveButtonClick.Add(this, &CutsceneActivator::OnExpeditionPopup);
    _playSubscriptions.clear();
    // The callbacks refer to the entries themselves, so the list must not grow or shrink while
    // they are subscribed. An entry without a cutscene gets 0, which keeps both lists in step for
    // `OnDisabled`.
    for (CutsceneData& entry : _cutscenes)
        _playSubscriptions.push_back(entry.cutscene ? entry.cutscene->onPlay.Add(this, [&] { entry.isDone = true; })
                                                    : 0);
    if (_onEnableDisableCutscene) _onEnableDisableCutscene->Owner().SetActive(false);
}

void CutsceneActivator::OnDisabled()
{
    UIExpeditionPopup::OnLeaveButtonClick.Remove(this, &CutsceneActivator::OnExpeditionPopup);
    for (std::size_t i = 0; i < _cutscenes.size(); ++i)
        if (_cutscenes[i].cutscene) _cutscenes[i].cutscene->onPlay.Remove(_playSubscriptions[i]);

    const Ref popup = UIManager::GetModule<UIExpeditionPopup>();
    if (_overrideExpeditionLeave && popup) popup->SetDisableLeave(false); // or he could not leave at all
}

void CutsceneActivator::OnFirstFrame()
{
    Load();
    Init();
}

// ---- Its record

std::string CutsceneActivator::Save()
{
    SaveData data{{}, _isEnable};
    for (const CutsceneData& entry : _cutscenes) data.isDoneCutscenes.push_back(entry.isDone);
    return WriteRecord(data);
}

/// On its first frame, or before: it may be asked to play while it is still switched off.
void CutsceneActivator::Load()
{
    // Only the first call reads the record. A second one would overwrite flags that have changed
    // since.
    if (std::exchange(_isLoaded, true)) return;
    SaveData saved;
    SaveableExtension::LoadData(*this, saved);
    // Flags are matched by position, not by key, so reordering the list would give them to other
    // cutscenes. With two saved flags and three entries, the third keeps the value it has in the
    // scene.
    for (std::size_t i = 0; i < std::min(saved.isDoneCutscenes.size(), _cutscenes.size()); ++i)
        _cutscenes[i].isDone = saved.isDoneCutscenes[i];
    // The record can switch the activator on but not off: a saved false leaves one that the scene
    // has enabled as it is.
    _isEnable |= saved.IsEnable;
}

// ---- The start of the scene

void CutsceneActivator::Init()
{
    // Comes before the check of `_isEnable`, so the leave button is taken over even while the
    // activator is not enabled.
    _overrideExpeditionLeave = std::ranges::any_of(
        _cutscenes, [](const CutsceneData& entry) { return entry.overrideExpeditionLeave && entry.cutscene; });
    if (_overrideExpeditionLeave) UIManager::GetModule<UIExpeditionPopup>()->SetDisableLeave(true);
    if (!_isEnable) return;
    for (CutsceneData& entry : _cutscenes)
        if (!entry.isSkipInit) StartScene(entry);
}

void CutsceneActivator::StartScene(CutsceneData& entry)
{
    // Being done does not end the matter here: with `playAnyway` or `PlayFromAnotherScene` the
    // cutscene may still play below, after the player has been moved.
    if (entry.isDone) {
        entry.onDoneStart();
        if (entry.playerSpawnPoint) BaseCutscene::GetPlayer().SetPosition(entry.playerSpawnPoint->GetPosition());
    }
    if (!entry.playOnStart || !entry.cutscene) return;

    if (IsDue(entry)) {
        if (entry.enableIfActivate && entry.enableObject) entry.enableObject->SetActive(true);
        entry.cutscene->OnPlay();
        // Marked here too, so the entry counts as done even if its cutscene does not raise
        // `onPlay`.
        entry.isDone = true;
    } else if (entry.playType == PlayType::PlayFromAnotherScene && entry.disableIfNotActivate && entry.disableObject) {
        entry.disableObject->SetActive(false);
    }
}

bool CutsceneActivator::IsDue(const CutsceneData& entry)
{
    // `playFromOncePerSave` is the only type that looks at `isDone`.
    if (entry.playType != PlayType::PlayFromAnotherScene)
        return entry.playType == PlayType::playAnyway || !entry.isDone;
    const std::string last = SceneLoadUtility::GetSavedLastSceneName();
    // With "Forest" saved and "Camp" running, the player has travelled. With "Camp" saved, or a
    // name that contains "Preload", he has not.
    return last.find("Preload") == last.npos && last != SceneLoadUtility::GetSceneName();
}

// ---- On request

void CutsceneActivator::OnExpeditionPopup()
{
    // The click event is shared by all activators, so those without such a cutscene must ignore
    // it.
    if (!_overrideExpeditionLeave) return;
    const Ref popup = UIManager::GetModule<UIExpeditionPopup>();
    popup->SetDisableLeave(true); // another activator may have been disabled meanwhile
    // Before the cutscene: the popup lets the player walk again as it closes.
    if (popup->IsShowed()) popup->Hide();
    // Neither `isDone` nor `_isEnable` is asked: these cutscenes play at each tap on the button.
    for (const CutsceneData& entry : _cutscenes)
        if (entry.overrideExpeditionLeave && entry.cutscene) entry.cutscene->OnPlay();
}

bool CutsceneActivator::CanPlay(const std::string& key)
{
    Load();
    // `_isEnable` is tested first, so an activator that is not enabled says no without the error
    // that `Find` logs for an unknown key.
    return _isEnable && Find(key);
}

void CutsceneActivator::ActivateCutscene(const std::string& key)
{
    if (CanPlay(key) && !Find(key)->isDone) PlayAgain(key);
}

void CutsceneActivator::PlayAgain(const std::string& key)
{
    if (!CanPlay(key)) return;
    CutsceneData& entry = *Find(key);
    entry.isSkipInit = true; // an activator that was just switched on still has its first frame to come
    entry.cutscene->OnPlay();
}

void CutsceneActivator::SetSkipInitCutscene(const std::string& key)
{
    // Has an effect only before `Init` runs, and is not part of the saved record.
    if (CutsceneData* entry = Find(key)) entry->isSkipInit = true;
}

void CutsceneActivator::CancelSkipInitCutscene(const std::string& key)
{
    if (CutsceneData* entry = Find(key)) entry->isSkipInit = false;
}

CutsceneActivator::CutsceneData* CutsceneActivator::Find(const std::string& key)
{
    // If two entries share a key, the first one wins. The pointer returned leads into the list
    // itself, so callers change the real entry.
    const auto found = std::ranges::find(_cutscenes, key, &CutsceneData::key);
    if (found != _cutscenes.end()) return &*found;
    Log::Error("Cutscene not find: " + key, this);
    return nullptr;
}
