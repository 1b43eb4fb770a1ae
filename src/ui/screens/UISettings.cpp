/*
 * Fills the settings window from the current state and carries each change back. `Show()` reads
 * the switches from the audio and haptics services, then hides the buttons that have nothing to
 * open. The setters apply a change at once and store it, so closing the window has nothing left to
 * save.
 */
#include "ui/screens/UISettings.hpp"
#include "config/BuildInfo.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/canvas/controls/Toggle.hpp"
#include "engine/platform/Browser.hpp"
#include "save/SaveServicePrefs.hpp"
#include "sdk/Haptics.hpp"
#include "sdk/MoravixSdk.hpp"
#include "sounds/AudioHandler.hpp"
#include "sounds/UISounds.hpp"

DESCRIBE(UISettings)
{
    FIELDS(withdrawConsent, _buildInfo, _versionText, musicToggle, soundToggle, hapticToggle, DiscordURL, FacebookURL,
           InstagramURL, _hapticRow, _policyButton, _discordButton, _facebookButton, _instagramButton);
    OPERATIONS(Close, SetMusic, SetSound, SetHaptic, Policy, RewokeGDPR, OpenDiscord, OpenFacebook, OpenInstagram);
}

// `SetHaptic()` writes under this key and `LoadHapticSettings()` reads it; a new name would lose
// the choices that players have stored.
static constexpr std::string_view hapticKey = "haptic";

void UISettings::Show()
{
    UIElement::Show();
    // Has to come before `hapticToggle` is set below, since that toggle shows `Haptics::IsOn()`.
    LoadHapticSettings();
    _versionText->SetText(MoravixSdk::Get().GetBuildVersion() + " (" + _buildInfo->BuildId + ")");
    musicToggle->ShowOn(AudioHandler::MusicOn());
    soundToggle->ShowOn(AudioHandler::SoundsOn());
    hapticToggle->ShowOn(Haptics::IsOn());
    withdrawConsent->SetActive(MoravixSdk::Get().NeedsConsent() != false);
    HideWhatLeadsNowhere();
}

// The row is found as the parent of `_discordButton`, so the three buttons have to share that
// parent. The joined addresses are empty only if each of them is.
void UISettings::HideWhatLeadsNowhere()
{
    _hapticRow->SetActive(Haptics::HasDevice());
    _policyButton->SetActive(!MoravixSdk::Get().GetPrivacyPolicyAddress().empty());
    _discordButton->SetActive(!DiscordURL.empty());
    _facebookButton->SetActive(!FacebookURL.empty());
    _instagramButton->SetActive(!InstagramURL.empty());
    _discordButton->GetParent()->SetActive(!(DiscordURL + FacebookURL + InstagramURL).empty());
}

// ---- Switches

void UISettings::SetMusic(bool check)
{
    AudioHandler::SetMusicOn(check);
    AudioHandler::SaveAudioSettings();
    // Played last, when the new setting is already in force.
    UISounds::Instance().PlaySelectSound();
}

void UISettings::SetSound(bool check)
{
    AudioHandler::SetSoundsOn(check);
    AudioHandler::SaveAudioSettings();
    UISounds::Instance().PlaySelectSound();
}

void UISettings::SetHaptic(bool check)
{
    Haptics::SetOn(check);
    SaveServicePrefs::SetInt(hapticKey, check);
    UISounds::Instance().PlaySelectSound();
}

// Without a stored choice the default of 1 switches vibration on; any stored number other than 1
// switches it off.
void UISettings::LoadHapticSettings() { Haptics::SetOn(SaveServicePrefs::GetInt(hapticKey, 1) == 1); }

// ---- Links

void UISettings::Policy() { Browser::Open(MoravixSdk::Get().GetPrivacyPolicyAddress()); }
// The three community links don't check for an empty address; they rely on
// `HideWhatLeadsNowhere()` having hidden the button.
void UISettings::OpenDiscord() { Browser::Open(DiscordURL); }
void UISettings::OpenFacebook() { Browser::Open(FacebookURL); }
void UISettings::OpenInstagram() { Browser::Open(InstagramURL); }

void UISettings::RewokeGDPR()
{
    MoravixSdk::Get().WithdrawConsent();
    // Hidden at once, so that the player can't withdraw twice; the next `Show()` asks the SDK
    // again.
    withdrawConsent->SetActive(false);
}
