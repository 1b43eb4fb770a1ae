/*
 * Follows the overheating of the player's gun with a dark layer, a bar that fills with the energy,
 * and a countdown. The gun's event drives the fade and starts the countdown, which then runs as a
 * routine by itself, while the bar is polled each frame. OnEnabled also applies the current state,
 * so a change that happened while this was disabled is not lost.
 */
#include "config/localization/LocalizationUtilities.hpp"
#include "engine/canvas/Group.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/time/Time.hpp"
#include "obstacles/vacuum/Player_DiggingSand.hpp"
#include "obstacles/vacuum/hud/GaugeParts.hpp"
#include "player/PlayerRoot.hpp"

/// Beside the gun's slot in the tool row: while the gun is overheated it is dark, and counts down until it is full.
class VG_DisplayEquipSlot final : public Component {
public:
    DESCRIBED(VG_DisplayEquipSlot);

protected:
    void OnWake() override
    {
        _diggingSand = PlayerRoot::FindPart<Player_DiggingSand>();
        _blackoutGroup->SetAlpha(0);
        if (!_diggingSand->UseEnergy()) SetEnabled(false);
    }

    void OnEnabled() override
    {
        _diggingSand->onOverheated.Add(this, &VG_DisplayEquipSlot::OnOverheated);
        OnOverheated(_diggingSand->IsOverheated());
    }

    void OnDisabled() override
    {
        // Both references are tested, so that disabling also works once the gun or the group is
        // gone.
        if (_diggingSand) _diggingSand->onOverheated.Remove(this, &VG_DisplayEquipSlot::OnOverheated);
        if (_blackoutGroup) Tween::KillAllOf(*_blackoutGroup);
    }

    void OnAfterFrame() override
    {
        if (_diggingSand->IsOverheated()) _energyBar->SetFill(_diggingSand->EnergyNormalized());
    }

private:
    void OnOverheated(bool isOverheated)
    {
        Tween::KillAllOf(*_blackoutGroup);
        Tween::Alpha(*_blackoutGroup, isOverheated ? 1 : 0, GaugeParts::beat);
        _energyBar->SetFill(0);
        // Cooling down does not stop a running countdown; it runs out and empties its label
        // itself.
        if (!isOverheated) return;
        // Two countdowns would write to the same label in turn.
        StopAllRoutines();
        StartRoutine(CountDown(_diggingSand->OverheatedReminedTime()));
    }

    Routine CountDown(float secondsLeft)
    {
        constexpr int minute = 60;
        // Starting at -1 makes sure that the first number is written. The wait sits in the loop
        // header, so `continue` still passes through it and gives up the frame.
        for (int shown = -1; secondsLeft > 0; co_await NextFrame{}) {
            secondsLeft -= Time::Delta();
            // Rounds up: 74.98 seconds left count as 75 and read "1m 15s". Overshooting the end
            // gives 0, not a negative number.
            const int seconds = std::max(int(std::ceil(secondsLeft)), 0);
            if (std::exchange(shown, seconds) == seconds) continue;
            const std::string minutes = seconds >= minute ? std::to_string(seconds / minute) + "m " : "";
            _overheatedTimerLabel->SetText(LocalizationUtilities::GetLocalizationTime(
                minutes + std::to_string(seconds % minute) + "s", LocalizationUtilities::TimeType::Reduced));
        }
        _overheatedTimerLabel->SetText(""); // a full bag keeps the gun hot for longer
    }

    Ref<Image> _energyBar;
    Ref<Group> _blackoutGroup;
    Ref<Text> _overheatedTimerLabel;

    Ref<Player_DiggingSand> _diggingSand;
};
DESCRIBE(VG_DisplayEquipSlot) { FIELDS(_energyBar, _blackoutGroup, _overheatedTimerLabel); }
