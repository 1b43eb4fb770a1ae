/*
 * Shows the state of the platform sign-in and lets the player start it or copy his id. While
 * enabled, the group listens to two events of the sign-in, and both lead to `Update`, which
 * derives the whole view from the current state. A second component just hides its object.
 */
#include "backend/account/KVN_Auth_Android.hpp"
#include "config/localization/LocalizationConfig.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/canvas/controls/Button.hpp"
#include "engine/platform/Clipboard.hpp"
#include "engine/platform/Log.hpp"
#include "engine/time/Tween.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "sdk/MoravixSdk.hpp"

/// In the settings: the button that signs the player in on the platform, and afterwards his id there.
class UIGoogleAuthGroup final : public Component {
public:
    DESCRIBED(UIGoogleAuthGroup);

    void OnClick()
    {
        if (_auth) _auth->ManuallyAuthGoogleGameService();
    }
    void CopyId()
    {
        // Relies on `Update`, which shows the copy button only when `_auth` exists and its sign-in
        // is complete.
        Clipboard::SetText(_auth->PlayerID());
        Log::Info("Player ID copied!");
    }

protected:
    void OnWake() override
    {
        if (MoravixSdk::Get().GetConfigInt("enable_kvn") == 0) Owner().SetActive(false);
    }
    void OnEnabled() override
    {
        // Looked up at each enabling, because the sign-in object is created some time after the
        // start and may be missing at first.
        _auth = DiNodeExternal::TryGet<KVN_Auth_Android>();
        if (_auth) {
            _auth->OnAuthCompleted().Add(this, &UIGoogleAuthGroup::Update);
            _auth->OnRunningStateChanged.Add(this, &UIGoogleAuthGroup::Update);
        }
        Update();
    }
    void OnDisabled() override
    {
        // Stands before the early return so that the endless turn stops in every case.
        _turning.Kill();
        if (!_auth) return;
        _auth->OnAuthCompleted().Remove(this, &UIGoogleAuthGroup::Update);
        _auth->OnRunningStateChanged.Remove(this, &UIGoogleAuthGroup::Update);
    }

private:
    void Update()
    {
        const bool isSignedIn = _auth && _auth->IsAuthCompleted(), isRunning = _auth && _auth->IsAuthRunning();
        _idText->SetText(isSignedIn
                             ? "Google Play Games ID: " + _auth->PlayerID()
                             : LocalizationConfig::GetLocalizationFromKey(_localizationKey, "Not authenticated"));
        _copyIdButton->SetActive(isSignedIn);
        _button->Owner().SetActive(!isSignedIn);
        // During a run the button stays visible but can't be pressed, so the player doesn't ask
        // for a second run.
        _button->SetInteractive(!isRunning);

        _loaderSprite->SetActive(isRunning);
        // `Update` can be called several times during one run. Without this, each call would leave
        // another endless turn on the sprite.
        _turning.Kill();
        if (isRunning)
            _turning = Tween::Turn(*_loaderSprite, {0, 0, -360}, 5).Relative().Ease(Linear).Onwards().Unscaled();
    }

    Ref<Button> _button;
    Ref<Text> _idText;
    Ref<SceneObject> _loaderSprite, _copyIdButton;
    std::string _localizationKey; ///< the key of the text before the sign-in

    Ref<KVN_Auth_Android> _auth;
    Tween _turning;
};
DESCRIBE(UIGoogleAuthGroup)
{
    FIELDS(_button, _idText, _loaderSprite, _copyIdButton, _localizationKey);
    OPERATIONS(OnClick, CopyId);
}

/// The same for the other platform, to which this game cannot sign in.
class UIAppleAuthGroup final : public Component {
public:
    DESCRIBED(UIAppleAuthGroup);

protected:
    void OnWake() override { Owner().SetActive(false); }
};
DESCRIBE(UIAppleAuthGroup) {}
