/*
 * Arms a reminder at wake: once the app has started, the first joystick input shows the tutorial.
 * The chain runs from `OnAppStarted` to `onJoystick` to `StartTutorial`, and `DisableTutor` cuts
 * it at whichever link it has reached.
 */
#include "kernel/services/DiNodeExternal.hpp"
#include "quests/panel/UIQuestInfo.hpp"
#include "quests/steps/ConditionTutorial.hpp"
#include "save/SaveServicePrefs.hpp"
#include "save/user/User.hpp"
#include "save/user/UserInput.hpp"
#include "ui/UIManager.hpp"
#include "world/AppInit.hpp"

/// Reminds a player who comes back of his task: his first drag shows its hint, unless he has asked for that already.
class LaunchTutor final : public Component {
public:
    DESCRIBED(LaunchTutor);

protected:
    void OnWake() override
    {
        constexpr std::string_view launchTutorSaveKey = "Can_Start_Launch_Turor";
        const bool hasPlayed = SaveServicePrefs::GetInt(launchTutorSaveKey) != 0;
        // The old value is read first, so this write makes only later launches count as a return.
        SaveServicePrefs::SetInt(launchTutorSaveKey, 1);

        const Ref panel = UIManager::GetModule<UIQuestInfo>();
        if (!hasPlayed || !panel) return;
        panel->OnShowTutorial.Add(this, &LaunchTutor::DisableTutor);
        AppInit::OnAppStarted.Add(this, &LaunchTutor::CheckInput);
    }

private:
    void CheckInput() { User::GetInput().onJoystick.Add(this, &LaunchTutor::StartTutorial); }

    void StartTutorial(bool hasInput, Vector2)
    {
        if (!hasInput) return;
        // Before the tutorial opens, so that further joystick input does not show it again.
        DisableTutor();
        if (const Ref tutorial = DiNodeExternal::Get<ConditionTutorial>()) tutorial->ShowConditionTutorial();
    }

    void DisableTutor()
    {
        // Both go, since the hint may be asked for before the app has started as well as after.
        AppInit::OnAppStarted.Remove(this, &LaunchTutor::CheckInput);
        User::GetInput().onJoystick.Remove(this, &LaunchTutor::StartTutorial);
    }
};

DESCRIBE(LaunchTutor) {}
