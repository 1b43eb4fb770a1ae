#pragma once
#include "ui/UIElement.hpp"

class BuildInfo;
class Text;
class Toggle;

/// The settings window: sound and vibration, the version of the game, privacy and the pages of its community.
class UISettings final : public UIElement {
public:
    DESCRIBED(UISettings);
    void Show() override;
    void Close() { Hide(); }

    void SetMusic(bool check);
    void SetSound(bool check);
    void SetHaptic(bool check);
    /// Switches vibration on or off, as the player has chosen it.
    static void LoadHapticSettings();

    void Policy();
    void RewokeGDPR();
    void OpenDiscord();
    void OpenFacebook();
    void OpenInstagram();

private:
    void HideWhatLeadsNowhere();

    Ref<SceneObject> withdrawConsent; ///< a button; hidden if the player has no consent to withdraw
    Ref<BuildInfo> _buildInfo;
    Ref<Text> _versionText;
    Ref<Toggle> musicToggle, soundToggle, hapticToggle;
    std::string DiscordURL, FacebookURL, InstagramURL; ///< empty = no button
    Ref<SceneObject> _hapticRow, _policyButton;
    /// These stand in one row. The row is hidden when none of them has an address.
    Ref<SceneObject> _discordButton, _facebookButton, _instagramButton;
};
