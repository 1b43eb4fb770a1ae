#pragma once
#include "engine/object/Describe.hpp"

class Sprite;
struct NewFeatureModel;

/// The texts and pictures with which windows present an expedition.
struct ExpeditionInfoData {
    Ref<Sprite> icon, titleIcon;                        ///< picture and background in the window "NEW EXPEDITION"
    Ref<Sprite> titlePopupIcon, titlePopupCompleteIcon; ///< at the top of the travel popup
    Ref<Sprite> backgroundSlotSprite;                   ///< behind each of `slots`
    std::string expeditionName, expeditionNameLocalizationKey;
    std::string expeditionDescription, expeditionDescriptionLocalizationKey;
    std::vector<Ref<Sprite>> slots; ///< what the player can find there
    DESCRIBED(ExpeditionInfoData);

    /// The content of the window "NEW EXPEDITION".
    NewFeatureModel GetModel() const;
};
