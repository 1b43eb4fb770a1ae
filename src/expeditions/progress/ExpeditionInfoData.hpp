#pragma once
#include "engine/object/Describe.hpp"

class Sprite;
struct NewFeatureModel;

/// How windows present an expedition.
struct ExpeditionInfoData {
    Ref<Sprite> icon, titleIcon;                        ///< the picture of its announcement, and what lies behind that
    Ref<Sprite> titlePopupIcon, titlePopupCompleteIcon; ///< at the head of the location popup
    Ref<Sprite> backgroundSlotSprite;                   ///< behind each of `slots`
    std::string expeditionName, expeditionNameLocalizationKey;
    std::string expeditionDescription, expeditionDescriptionLocalizationKey;
    std::vector<Ref<Sprite>> slots; ///< what waits there
    DESCRIBED(ExpeditionInfoData);

    /// What the window "NEW EXPEDITION" shows of it.
    NewFeatureModel GetModel() const;
};
