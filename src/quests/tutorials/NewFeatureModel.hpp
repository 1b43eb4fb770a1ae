#pragma once

#include "config/localization/LocalizationString.hpp"
#include "engine/object/Asset.hpp"
#include "ui/widgets/IconSlotWindow.hpp"

/// What a `NewFeatureWindow` announces.
struct NewFeatureModel {
    LocalizationString TitleString, TitleNameString;
    Ref<Sprite> FeatureSprite, FeatureBackgroundSprite; ///< may be missing
    LocalizationString DescriptionString, DescriptionString2;
    LocalizationString ButtonText;        ///< empty = the button keeps the text of the template
    std::function<void()> okButtonAction; ///< may be missing
    std::vector<float> delayList; ///< seconds before each part pops in; the last number holds for all further parts
    std::vector<bool> includePartsList; ///< whether each part is shown; the button and parts beyond the end always are
    std::vector<IconSlotModel> iconSlots;
    DESCRIBED(NewFeatureModel);
};

class NewFeatureModelConfig final : public Asset {
public:
    DESCRIBED(NewFeatureModelConfig);

    const NewFeatureModel& Model() const { return _model; }

private:
    NewFeatureModel _model;
};
