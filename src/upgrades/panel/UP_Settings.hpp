#pragma once
#include "engine/object/Describe.hpp"

class IUP_AdditionalInfo;
class UP_PopupSlot;

/// How one upgrade panel behaves. Times are seconds.
struct UP_Settings {
    int addLevelInfo = 0; ///< levels that the place has before the first one on sale
    /// True: after every level-up, the panel closes and opens again. False: it stays open if its progress bar is just
    /// making room for the next offer.
    bool instantDelayShow = false;
    float delayShowAfterUpgradeFirstLevel = -1; ///< -1 = `delayShowAfterUpgrade`
    float delayShowAfterUpgrade = 0;
    /// Seconds for which the panel stays closed after a level-up of any panel nearby, unless the player leaves and
    /// comes back.
    float delayShowAfterAnyUpgrade = 0;
    bool updateOutOfScene = true; ///< lets a level's time run while the player is away
    bool showLevelText = true;    ///< shows "lvl 1 → 2", from the second level on
    bool fadeSlots = true;        ///< lets the price fade when it has been paid
    bool showPopup = false;       ///< shows a popup at the end of a level-up
    bool instantCollapse = true;  ///< keeps the bar of a level-up in view when the player walks off
    Ref<UP_PopupSlot> popupSlot;  ///< template of the popup's rows
    float popupDelayHide = 0;     ///< how much longer than usual the popup stays
    bool disableLabelImage = false;
    bool disableCountPanelLockSlots = false;
    bool manaullyRun = false;        ///< leaves opening and buying to code
    bool noUpLevelOnUpgrade = false; ///< sells the same level again and again
    std::vector<Ref<IUP_AdditionalInfo>> additionalInfos;
    std::vector<std::string> buttonLevelNames; ///< the button's text for each level; higher levels take the last one
    std::string labelLocalizationKey;
    std::vector<std::string> buttonLocalizationKeys;
    DESCRIBED(UP_Settings);
};
