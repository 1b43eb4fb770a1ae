/*
 * Fills the model of the window "NEW EXPEDITION" with the pictures and texts of one expedition,
 * and adds the fixed texts and delays.
 */
#include "expeditions/progress/ExpeditionInfoData.hpp"
#include "engine/canvas/drawing/Sprite.hpp"
#include "quests/tutorials/NewFeatureModel.hpp"

DESCRIBE(ExpeditionInfoData)
{
    FIELDS(icon, titleIcon, titlePopupIcon, titlePopupCompleteIcon, backgroundSlotSprite, expeditionName,
           expeditionNameLocalizationKey, expeditionDescription, expeditionDescriptionLocalizationKey, slots);
}

NewFeatureModel ExpeditionInfoData::GetModel() const
{
    NewFeatureModel model;
    // The pictures share one background; without slots the list of icons stays as it was created.
    for (const Ref<Sprite>& slot : slots) model.iconSlots.push_back({.background = backgroundSlotSprite, .icon = slot});
    model.TitleString = {"NEW EXPEDITION", "new_expedition", ""};
    model.TitleNameString = {expeditionName, expeditionNameLocalizationKey, ""};
    model.FeatureSprite = icon;
    model.FeatureBackgroundSprite = titleIcon;
    model.DescriptionString = {expeditionDescription, expeditionDescriptionLocalizationKey, ""};
    model.DescriptionString2 = {"and more...", "expedition_info_more", ""};
    model.delayList = {0.15f, 0.15f, 0.15f, 0.15f, 0.15f, 2};
    // Takes its size from `delayList`, so that there is one flag for each delay when the list
    // changes.
    model.includePartsList.assign(model.delayList.size(), true);
    return model;
}
