#pragma once
#include "engine/object/Component.hpp"

class Button;
class ButtonAccessController;
class Group;
class ICurrencyVallet;
class Image;
class ParticleSystem;
class Text;
class Upgrade;

/// One row of `UIUpgrades`: the level of an `Upgrade`, what the next level brings, and its price.
class UIUpgradeSlot final : public Component {
public:
    DESCRIBED(UIUpgradeSlot);
    Ref<Button> normalButton, adButton;

    void SetCurrentUpgrade(Upgrade& upgrade) { _upgrade = &upgrade; }
    bool IsUpgradeAvailable(const ICurrencyVallet& wallet) const;
    /// `currentMoneys`: how much the player has of the currency that the next level costs.
    void UpdateAvailability(float currentMoneys);
    void SetSlotMax();
    void PlayLevelUpEffect();
    void SetCurrencyIcons();
    /// With an empty `lockText`, the last text stays.
    void SetLocked(bool locked, const std::string& lockText = "");
    void SetInteractive(bool active);
    /// True: a video runs, so the buy button is disabled. False: the button works if the player can pay.
    void SetWaitingForVideo(bool isWaiting);

private:
    std::string GetValueText(int level) const;
    void ShowLevel();

    Ref<Group> _canvasGroup;
    Ref<SceneObject> normalGroup, adGroup; ///< hidden at the highest level
    Ref<Text> upgradePrice, levelText;
    Ref<Text> description; ///< may be missing
    /// Despite its name, makes `normalButton` look normal or disabled. The second of its `imagesToSet` shows the
    /// currency.
    Ref<ButtonAccessController> _adButtonAccessController;
    Ref<Image> moneyIcon;
    Ref<SceneObject> maxPanel, _levelPanel;
    bool _setCurrencyIcons = false; ///< true: shows the icon of the currency that the next level costs
    Ref<ParticleSystem> _levelUpFX; ///< may be missing
    Ref<Text> lockedText;
    Ref<SceneObject> lockedPanel, unlockedPanel;

    Ref<Upgrade> _upgrade;
    bool _isLocked = false;
    bool _showSecondaryCurrency = false;
};
