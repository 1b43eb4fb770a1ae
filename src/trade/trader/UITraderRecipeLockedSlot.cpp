#include "config/localization/LocalizationString.hpp"
#include "crafting/shared/Craft.hpp"
#include "crafting/shared/CraftViews.hpp"
#include "crafting/stations/CraftStationBehaviourProcess.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "quests/hints/CameraStaticService.hpp"
#include "trade/trader/TraderSlot.hpp"
#include "upgrades/conditions/IUP_Condition.hpp"
#include "upgrades/slots/UP_ResourceSlot.hpp"

/// An offer that is still locked: it says what opens it, and its hint flies there.
class UITraderRecipeLockedSlot final : public TraderSlot {
public:
    DESCRIBED(UITraderRecipeLockedSlot);

    void OnSmh()
    {
        if (!_targetSMH) return;
        CameraStaticService::ShowTutorCamera(_targetSMH.Get());
        StepAside();
    }
    /// Buys the offer although it is locked, so no button may call this.
    void OnCraft()
    {
        Purchases().StartCraft(*_slotData, CraftStationBehaviourProcess::Lock::Ignored);
        UpdateData();
        UpdateGroup();
    }

protected:
    void ShowOffer() override
    {
        const Craft offer(*_slotData->recipe);
        IUP_Condition* const condition = offer.FirstCondition();
        const Ref<Sprite> picture = condition && CraftViews::NeedsPicture(*condition) ? condition->icon() : nullptr;
        _lockStateIcon->SetSprite(picture ? picture : offer.Icon());
        _lockStateText->SetText(condition ? CraftViews::GetLockText(*condition) : _lockStateLocalization.GetText());
        _targetSMH = condition ? UP_ResourceSlot::FindPlace(condition->linkObject()) : nullptr;
        _showMe->SetActive(bool(_targetSMH));
    }

private:
    LocalizationString _lockStateLocalization; ///< shown for an offer without a condition
    Ref<Text> _lockStateText;
    Ref<Image> _lockStateIcon;
    Ref<SceneObject> _showMe; ///< the button of the hint; hidden without a place to show

    Ref<SceneObject> _targetSMH;
};
DESCRIBE(UITraderRecipeLockedSlot)
{
    FIELDS(_lockStateLocalization, _lockStateText, _lockStateIcon, _showMe);
    OPERATIONS(OnSmh, OnCraft);
}
