#include "engine/data/Scenes.hpp"
#include "engine/platform/Log.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "kernel/services/EventBus.hpp"
#include "player/PlayerRoot.hpp"
#include "player/interaction/PlayerStop.hpp"
#include "quests/steps/ValidatorsSequence.hpp"
#include "shop/Shopper.hpp"
#include "shop/packs/craft/CraftPackConfig.hpp"
#include "shop/packs/craft/CraftPackTimer.hpp"
#include "shop/packs/craft/UICraftPack.hpp"
#include "shop/window/IAPPopupsShowService.hpp"

/// Shows the craft pack while the player stands near its place in the world.
class CraftPackInteract final : public Component {
public:
    DESCRIBED(CraftPackInteract);

protected:
    void OnFirstFrame() override { _player = DiNodeExternal::Get<PlayerRoot>(); }
    void OnFrame() override
    {
        if (!_enable || !_player) return;
        const bool isNear =
            (_player->Owner().GetPosition() - _interactZone->GetPosition()).Length() <= _interactDistance;
        const bool isWanted = _stop.Lasts(isNear, _afterStanding);
        if (isWanted != _uiCraftPack->IsShowed()) isWanted ? _uiCraftPack->Show() : _uiCraftPack->Hide();
    }

private:
    float _interactDistance = 3; ///< metres
    float _afterStanding = 0;    ///< seconds for which he has to stand still there first
    Ref<SceneObject> _interactZone;
    Ref<UICraftPack> _uiCraftPack;
    bool _enable = true;
    Ref<PlayerRoot> _player;
    PlayerStop _stop;
};
DESCRIBE(CraftPackInteract) { FIELDS(_interactDistance, _afterStanding, _interactZone, _uiCraftPack, _enable); }

/// The figure beside the craft pack's place. Scenes may ask it to act, which it does not.
class CraftPackCharacter final : public Component {
public:
    DESCRIBED(CraftPackCharacter);

    void PlayAnimationSequence() {}
};
DESCRIBE(CraftPackCharacter) { OPERATIONS(PlayAnimationSequence); }

/// Lets a place at home open the craft pack's popup, if a showing is due.
class CraftPackPopupInvoke final : public Component {
public:
    DESCRIBED(CraftPackPopupInvoke);

    void ShowLoop()
    {
        auto* const timer = DiNodeExternal::TryGet<CraftPackTimer>();
        if (timer && Scenes::GetActive() == "World_2") timer->LoopShow();
    }
};
DESCRIBE(CraftPackPopupInvoke) { OPERATIONS(ShowLoop); }

/// Switches the craft pack's popup on, and opens it, when certain quests are completed.
class EnableCraftPackPopupAtQuest final : public Component {
public:
    DESCRIBED(EnableCraftPackPopupAtQuest);
    enum class ShowType : int { enable, forceShow };

protected:
    void OnFirstFrame() override
    {
        if (!_config->Enable) return;
        _popupsService = DiNodeExternal::Get<IAPPopupsShowService>();
        CheckShow({_config->EnablePopupAtQuestID}, ShowType::enable);
        CheckShow(_config->GetForceQuestsID(), ShowType::forceShow);
    }

private:
    /// Waits for each of the quests. Those that have passed already are dropped.
    void CheckShow(const std::vector<int>& ids, ShowType type)
    {
        for (const int id : ids)
            if (Shopper::QuestId() < id)
                DiNodeExternal::Get<EventBus>()->SignalSubscribe(
                    ValidatorsSequence::anyQuestComplete, this, [this, id, type] {
                        if (Shopper::QuestId() == id)
                            type == ShowType::enable ? OnQuestCompleteEnable() : OnQuestCompleteForceShow();
                    });
            else if (type == ShowType::enable)
                _popupsService->EnableStarterPackPopup();
    }

    void OnQuestCompleteEnable()
    {
        _popupsService->EnableStarterPackPopup();
        Log::Info("Starter Pack Popup Enabled");
    }

    void OnQuestCompleteForceShow()
    {
        _popupsService->ForceShowStarterPackPopup(_config->DelayShowCraftPackPopupAtQuestID);
        Log::Info("Starter Pack Popup Force Show");
    }

    Ref<CraftPackSequenceConfig> _config;
    Ref<IAPPopupsShowService> _popupsService;
};
DESCRIBE(EnableCraftPackPopupAtQuest) { FIELDS(_config); }
