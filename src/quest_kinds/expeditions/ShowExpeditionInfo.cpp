#include "engine/time/Tween.hpp"
#include "expeditions/map/ExpeditionMapService.hpp"
#include "expeditions/progress/ExpeditionData.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "quests/actions/GameAction.hpp"
#include "quests/tutorials/NewFeatureWindow.hpp"
#include "ui/UIElementLoader.hpp"

/// Announces a new expedition: here and now, or when the world map opens.
class ShowExpeditionInfo final : public GameAction {
public:
    DESCRIBED(ShowExpeditionInfo);
    enum class ShowType : int { OnMap, Instant };

    void OnStartAction(SceneObject&) override
    {
        if (_onStart) Show();
    }

    void FireAction() override
    {
        if (!_onStart) Show();
    }

private:
    void Show() const { _showType == ShowType::OnMap ? TellMap() : ShowHere(); }

    void TellMap() const
    {
        const Ref map = DiNodeExternal::Get<ExpeditionMapService>();
        if (!map) return;
        map->SetNewFeatureModel(_enable, _resetOnShow, _data->InfoData().GetModel(), _resetOnExitFromMap,
                                _data->ExpeditionName());
        map->SetInfoLocation(_data->GetLocationType());
    }

    void ShowHere() const
    {
        const Ref loader = _enable ? DiNodeExternal::Get<UIElementLoader>() : nullptr;
        if (!loader) return;
        const auto show = [loader, model = _data->InfoData().GetModel()] {
            if (auto* const window = loader->Load<NewFeatureWindow>({}, false)) window->ShowWindow(model);
        };
        if (_delay <= 0) return show();
        Tween::Call(*loader, _delay, [loader, show] { PopupQueueElement::WhenFree(*loader, show); }).Unscaled();
    }

    bool _enable = true;                  ///< announces it; false: takes back what the map was told
    bool _resetOnShow = false;            ///< with `OnMap`: shows it only the next time that the map opens
    bool _resetOnExitFromMap = false;     ///< with `OnMap`: shows it each time that the map opens, until he travels
    float _delay = 0;                     ///< with `Instant`: unscaled seconds until it comes
    bool _onStart = true;                 ///< acts when the step begins; false: when it is passed
    ShowType _showType = ShowType::OnMap; ///< `OnMap`: announces it when the world map opens; `Instant`: here and now
    Ref<ExpeditionData> _data;
};
ENUM_NAMES(ShowExpeditionInfo::ShowType, OnMap, Instant)
DESCRIBE(ShowExpeditionInfo) { FIELDS(_enable, _resetOnShow, _resetOnExitFromMap, _delay, _onStart, _showType, _data); }
