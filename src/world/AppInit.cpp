/*
 * Prepares each scene and leads the session to its end screens and back. OnWake publishes the
 * user's objects as services and subscribes to the session; OnFirstFrame does the work of an app
 * start once, then the setup of the scene. Win, Fail and Revive only forward to the session, and
 * their consequences belong in the methods subscribed to its events. A finished level holds the
 * input and saves the data, and a revival releases the input again.
 */
#include "world/AppInit.hpp"
#include "camera/CameraHandler.hpp"
#include "config/ads/AdvertisingAdapter.hpp"
#include "engine/Engine.hpp"
#include "hud/debug/UIDebug.hpp"
#include "kernel/assets/Settings.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "kernel/time/TimeStaticService.hpp"
#include "save/scenes/ILevelInfo.hpp"
#include "save/scenes/ILevelLoader.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "save/user/UserInput.hpp"
#include "save/user/UserSession.hpp"
#include "sdk/MoravixSdk.hpp"
#include "ui/UIManager.hpp"
#include "ui/UIMoneys.hpp"
#include "ui/screens/UILevelEnd.hpp"
#include "ui/screens/UIRateUs.hpp"
#include "ui/screens/UISettings.hpp"
#include "ui/screens/UITransition.hpp"

DESCRIBE(AppInit)
{
    FIELDS(onInitialized);
    OPERATIONS(OnSceneLoad, Win, Fail, Revive, ResumeGame, ReturnToLobby);
}

void AppInit::OnWake()
{
    UserSession& session = User::GetSession();
    DiNodeExternal::Add(session);
    DiNodeExternal::Add(User::GetData());
    DiNodeExternal::Add(User::GetInput());

    session.onGameFinished.Add(this, &AppInit::OnWon);
    session.onGameFailed.Add(this, &AppInit::OnFailed);
    session.onRevive.Add(this, &AppInit::OnRevived);
    // A pause works through the time scale, so whatever must run during it needs unscaled time, as
    // the delay in OnRevived does.
    session.onGamePaused.Add(this, [] { TimeStaticService::SetTimescale(0); });
    session.onGameResume.Add(this, [] { TimeStaticService::SetTimescale(1); });
}

// ---- The first frame

namespace {
// Kept by the engine and not as a field, so that the AppInit of a later scene still finds the flag
// set.
struct AppStart {
    bool isComplete = false;
};
}

void AppInit::OnFirstFrame()
{
    // The exchange sets the flag and returns its old value, so only the first AppInit enters this
    // block.
    if (!std::exchange(Engine::Get().Shared<AppStart>().isComplete, true)) {
        AdvertisingAdapter::ShowBanner();
        MoravixSdk::Get().ReportApplicationLoaded();
        OnAppStarted();
        const Ref panel = UIManager::GetModule<UIDebug>();
        if (panel && !Settings::IsDebug()) panel->Console()->SetActive(false);
    }
    InitializeGame();
}

void AppInit::InitializeGame()
{
    UISettings::LoadHapticSettings();
    // A scene may lack any of these UI modules, so each is tested before use.
    if (const Ref prompt = UIManager::GetModule<UIRateUs>(); prompt && !Settings::IsDebug()) prompt->InitializeRateUs();
    if (const Ref moneys = UIManager::GetModule<UIMoneys>()) {
        moneys->UpdateMoneyText(false, MoneyType::SoftCurrency);
        moneys->UpdateMoneyText(false, MoneyType::HardCurrency);
    }
    if (const Ref transition = UIManager::GetModule<UITransition>()) transition->FadeOut();
    User::GetInput().inputEnabled = true;
    if (const Ref panel = UIManager::GetModule<UIDebug>(); panel && Settings::IsDebug()) panel->Show();
    onInitialized();
}

void AppInit::OnSceneLoad() { User::GetData().SaveData(); }

// ---- The session

void AppInit::Win() { User::GetSession().Win(); }
void AppInit::Fail() { User::GetSession().Fail(); }
void AppInit::Revive() { User::GetSession().Revive(); }
void AppInit::ResumeGame() { User::GetSession().ResumeGame(); }
void AppInit::ReturnToLobby() { User::GetSession().ReturnToLobby(); }

void AppInit::OnWon()
{
    // Held in the name of this object, which OnRevived must also pass to LetGo.
    User::GetInput().Hold(*this);
    if (auto* levels = DiNodeExternal::TryGet<ILevelLoader>()) levels->CompleteLevel();
    // Must come before EndLevel, which saves the data; money accepted later would miss that save.
    User::GetData().AcceptSessionMoneys();
    EndLevel<UIFinish>("finish");
}

void AppInit::OnFailed()
{
    User::GetInput().Hold(*this);
    EndLevel<UIFailed>("failed");
}

/// From the second level on there is an ad before the screen.
template <class Screen> void AppInit::EndLevel(const std::string& adPlace)
{
    // Captures nothing, so it does not depend on this object while an ad is running.
    const auto show = [] {
        if (const Ref screen = UIManager::GetModule<Screen>()) screen->Show();
    };
    const auto* level = DiNodeExternal::TryGet<ILevelInfo>();
    // Scene 1 shows its screen at once, and scene 2 is the first with an ad. Without level
    // information there is no ad either.
    if (level && level->CurrentSceneID() > 1)
        AdvertisingAdapter::ShowInterstitialAd(adPlace, [self = Ref(this), show] {
            // The reference is tested because this object may be gone when the ad ends; then no
            // screen is shown.
            if (self) self->DelayCall(0.1f, show);
        });
    else
        show();
    // Stands outside the ad's callback, so saving does not depend on the ad coming to an end.
    User::GetData().SaveData();
}

void AppInit::OnRevived()
{
    if (const Ref transition = UIManager::GetModule<UITransition>()) transition->FadeInAndOut(0.4f, 0.9f, true);
    const auto goOn = [this] {
        if (const Ref screen = UIManager::GetModule<UIFailed>()) screen->Hide();
        User::GetInput().LetGo(*this);
        CameraHandler::GetInstance().mainCameraFollower->SetEnabled(true);
        // The revived game stays paused until the session is resumed.
        User::GetSession().PauseGame();
    };
    // Unscaled, because at a time scale of 0 a normal delay would never end.
    Tween::Call(*this, 0.35f, goOn).Unscaled();
}

void AppInit::OnDestroyed()
{
    // Stops all tweens, not just those started here, so that no callback reaches for objects of
    // the scene being left.
    Tween::KillAll();
    // Otherwise a scene left during a pause would hand its stopped time to the next one.
    if (TimeStaticService::IsTimeScaleChanged()) TimeStaticService::SetTimescale(1);
}
