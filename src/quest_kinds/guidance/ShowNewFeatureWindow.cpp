#include "kernel/services/DiNodeExternal.hpp"
#include "quests/actions/GameAction.hpp"
#include "quests/tutorials/NewFeatureWindow.hpp"
#include "ui/UIElementLoader.hpp"

/// Announces something new after the step is passed.
class ShowNewFeatureWindow final : public GameAction {
public:
    DESCRIBED(ShowNewFeatureWindow);

    void FireAction() override
    {
        if (_delay <= 0) return Show();
        Tween::Call(*this, _delay, [this] { PopupQueueElement::WhenFree(*this, [this] { Show(); }); });
    }

private:
    void Show() const
    {
        const NewFeatureModel& model = _useConfig ? _config->Model() : _model;
        const Ref loader = DiNodeExternal::Get<UIElementLoader>();
        if (auto* const window = loader ? loader->Load<NewFeatureWindow>({}, /*show*/ false) : nullptr)
            window->ShowWindow(model);
    }

    float _delay = 0;       ///< seconds, which stand still while the game is paused
    bool _useConfig = true; ///< takes picture and texts from `_config`, not from `_model`
    Ref<NewFeatureModelConfig> _config;
    NewFeatureModel _model;
};
DESCRIBE(ShowNewFeatureWindow) { FIELDS(_delay, _useConfig, _config, _model); }
