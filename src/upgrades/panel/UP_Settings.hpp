#pragma once
#include "engine/object/Describe.hpp"

class IUP_AdditionalInfo;
class UP_PopupSlot;

/// How one upgrade panel behaves. Times are seconds.
struct UP_Settings {
    int addLevelInfo = 0; ///< how many levels the thing has before the first one on sale
    /// True: after a level-up, the panel always closes and opens again. False: it stays open if the level rises while
    /// the panel is still changing from its progress bar to its offer.
    bool instantDelayShow = false;
    float delayShowAfterUpgradeFirstLevel = -1; ///< -1 = as long as `delayShowAfterUpgrade`
    float delayShowAfterUpgrade = 0;
    /// Seconds for which the panel stays closed after a level-up of any panel nearby, unless the player leaves and
    /// comes back.
    float delayShowAfterAnyUpgrade = 0;
    bool updateOutOfScene = true; ///< lets a level's time run while the player is away
    bool showLevelText = true;    ///< shows "lvl 1 → 2", from the second level on
    bool fadeSlots = true;        ///< the price fades away when it has been paid
    bool showPopup = false;       ///< shows a popup at the end of a level-up
    bool instantCollapse = true;  ///< when the player walks off during a level-up, its progress bar stays open
    Ref<UP_PopupSlot> popupSlot;  ///< template of the popup's rows
    float popupDelayHide = 0;     ///< how much longer than usual the popup stays
    bool disableLabelImage = false;
    bool disableCountPanelLockSlots = false;
    bool manaullyRun = false;        ///< the panel does not open for the player: code opens it and buys
    bool noUpLevelOnUpgrade = false; ///< sells the same level again and again
    std::vector<Ref<IUP_AdditionalInfo>> additionalInfos;
    std::vector<std::string> buttonLevelNames; ///< the button's text for each level; higher levels take the last one
    std::string labelLocalizationKey;
    std::vector<std::string> buttonLocalizationKeys;
    DESCRIBED(UP_Settings);
};
