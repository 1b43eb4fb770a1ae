#include "config/localization/LocalizationUtilities.hpp"
#include "engine/canvas/Text.hpp"
#include "items/equipment/EquipmentItem.hpp"
#include "kernel/utilities/CompositeText.hpp"
#include <cmath>

/// Lets the text beside it tell how long a tool lasts: "02:05min".
class EquipmentItemLabel final : public Component {
public:
    DESCRIBED(EquipmentItemLabel);

protected:
    void OnEnabled() override
    {
        const float seconds = std::floor(_equipmentItem->GetMagnitude(0, _magnitude));
        if (!_isTime) return;

        const std::string time =
            CompositeText::Format("{0:00}:{1:00}min", {std::floor(seconds / 60), std::fmod(seconds, 60.f)});
        Require<Text>().SetText(
            LocalizationUtilities::GetLocalizationTime(time, LocalizationUtilities::TimeType::Full));
    }

private:
    VariableMagnitude _magnitude = VariableMagnitude::NotUse; ///< the number of the first tier that the text tells
    Ref<EquipmentItem> _equipmentItem;
    bool _isTime = false; ///< false: the text stays as the scene has it
};

DESCRIBE(EquipmentItemLabel) { FIELDS(_magnitude, _equipmentItem, _isTime); }
