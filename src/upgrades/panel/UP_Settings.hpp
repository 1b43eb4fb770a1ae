#pragma once
#include "engine/object/Describe.hpp"

class IUP_AdditionalInfo;
class UP_PopupSlot;

/// How one upgrade panel behaves. Times are seconds.
struct UP_Settings {
    int addLevelInfo = 0;                       ///< levels that the place has before the first one on sale
    bool instantDelayShow = false;              ///< it bounces after a level-up also while it changes its state
    float delayShowAfterUpgradeFirstLevel = -1; ///< -1 = as after the others
    float delayShowAfterUpgrade = 0;
    float delayShowAfterAnyUpgrade = 0; ///< after a level of anything, unless the player has been away since
    bool updateOutOfScene = true;       ///< its time runs while the player is away
    bool showLevelText = true;          ///< from the second level on: "lvl 1 → 2"
    bool fadeSlots = true;              ///< the price fades when it has been paid
    bool showPopup = false;             ///< at the end of a level-up
    bool instantCollapse = true;        ///< while it is collapsed it stays in view
    Ref<UP_PopupSlot> popupSlot;        ///< template of the popup's rows
    float popupDelayHide = 0;           ///< by which the popup stays longer
    bool disableLabelImage = false;
    bool disableCountPanelLockSlots = false;
    bool manaullyRun = false;        ///< only code opens it and buys
    bool noUpLevelOnUpgrade = false; ///< it sells the same level again and again
    std::vector<Ref<IUP_AdditionalInfo>> additionalInfos;
    std::vector<std::string> buttonLevelNames; ///< of the button, by level; the last one holds on
    std::string labelLocalizationKey;
    std::vector<std::string> buttonLocalizationKeys;
    DESCRIBED(UP_Settings);
};
