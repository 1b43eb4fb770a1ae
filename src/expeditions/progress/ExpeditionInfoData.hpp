#pragma once
#include "engine/object/Describe.hpp"

class Sprite;
struct NewFeatureModel;

/// The texts and pictures with which windows present an expedition.
struct ExpeditionInfoData {
    Ref<Sprite> icon, titleIcon; ///< picture and background in the window "NEW EXPEDITION"
    /// The picture of the place in the travel popup, before and after the goal is reached.
    Ref<Sprite> titlePopupIcon, titlePopupCompleteIcon;
    Ref<Sprite> backgroundSlotSprite; ///< the background of each picture in `slots`
    std::string expeditionName, expeditionNameLocalizationKey;
    std::string expeditionDescription, expeditionDescriptionLocalizationKey;
    std::vector<Ref<Sprite>> slots; ///< pictures of what the player can find there
    DESCRIBED(ExpeditionInfoData);

    /// The content of the window "NEW EXPEDITION".
    NewFeatureModel GetModel() const;
};
