#include "engine/platform/Log.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "quests/steps/ValidatorsSequence.hpp"
#include "shop/store/PurchasesConfig.hpp"
#include "shop/window/IAPPopupsShowService.hpp"

/// Beside the quest line: switches the offer of VIP on, and opens it, when certain steps are passed.
class EnableVipAtQuest final : public Component {
public:
    DESCRIBED(EnableVipAtQuest);
    enum class ShowType : int { enable, forceShow };

protected:
    void OnWake() override
    {
        _sequence = GetComponent<ValidatorsSequence>();
        _popupsService = DiNodeExternal::Get<IAPPopupsShowService>();
        CheckShow({_config->EnableVipAtQuestID}, ShowType::enable);
        CheckShow(_config->ForceVipAtQuestID, ShowType::forceShow);
    }

private:
    /// Waits for each of the steps. Those that the line has reached already are dropped.
    void CheckShow(const std::vector<int>& ids, ShowType type)
    {
        for (const int id : ids)
            if (_sequence->CurrentID() < id)
                _sequence->OnQuestComplete.Add(this, [this, id, type] {
                    if (_sequence->CurrentID() == id) OnQuestComplete(type);
                });
            else if (type == ShowType::enable)
                _popupsService->EnableVipPopup();
    }

    void OnQuestComplete(ShowType type)
    {
        type == ShowType::enable ? _popupsService->EnableVipPopup() : _popupsService->ForceShowVipPopup();
        Log::Info(type == ShowType::enable ? "Vip Popup Enabled" : "Vip Popup Force Show");
    }

    Ref<PurchasesConfig> _config;
    Ref<ValidatorsSequence> _sequence;
    Ref<IAPPopupsShowService> _popupsService;
};
DESCRIBE(EnableVipAtQuest) { FIELDS(_config); }
