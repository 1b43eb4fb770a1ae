/*
 * Writes the time that the timer config calculates into a label each time the object is enabled.
 */
#include "engine/canvas/Text.hpp"
#include "kernel/time/TimeStaticService.hpp"
#include "shop/ShopTexts.hpp"
#include "upgrades/timer/UpgradeRecipeTimerConfig.hpp"

/// Says how much one video takes off a timer.
class SkipTimeTextDisplay final : public Component {
public:
    DESCRIBED(SkipTimeTextDisplay);

protected:
    void OnEnabled() override
    {
        // At -1 there is no time to show: the label is neither switched on nor rewritten, and
        // keeps the state it had.
        if (!_upgradeRecipeTimerConfig || _upgradeRecipeTimerConfig->CalculateTimer() == -1) return;
        _text->Owner().SetActive(true);
        _text->SetText(ShopTexts::Time(TimeStaticService::FormatTime(_upgradeRecipeTimerConfig->CalculateTimer())));
    }

private:
    Ref<Text> _text;
    Ref<UpgradeRecipeTimerConfig> _upgradeRecipeTimerConfig;
};
DESCRIBE(SkipTimeTextDisplay) { FIELDS(_text, _upgradeRecipeTimerConfig); }
