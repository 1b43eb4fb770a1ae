#include "engine/time/Tween.hpp"
#include "expeditions/travel/ExpeditionEnterTrigger.hpp"
#include "quests/actions/GameAction.hpp"

/// Locks or unlocks the bike when the step is passed. The lock is not saved: a restart frees the bike, unless an open
/// step with `_LockOnStart` locks it again.
class LockExpeditionEnterZone final : public GameAction {
public:
    DESCRIBED(LockExpeditionEnterZone);

    void OnStartAction(SceneObject&) override
    {
        if (_LockOnStart) SetLocked(!_isLocked);
    }

    void FireAction() override { SetLocked(_isLocked); }

private:
    void SetLocked(bool isLocked) const
    {
        _enterTrigger->SetLocalizationKey(_localizationKey);
        _enterTrigger->SetLocked(isLocked, _msg);
    }

    Ref<ExpeditionEnterTrigger> _enterTrigger;
    bool _isLocked = false; ///< locks the bike when the step is passed; false: unlocks it
    /// Does the opposite when the step begins. So with `_isLocked` off, the bike is locked as long as the step is open.
    bool _LockOnStart = false;
    std::string _msg, _localizationKey; ///< what the locked bike says
};
DESCRIBE(LockExpeditionEnterZone) { FIELDS(_enterTrigger, _LockOnStart, _isLocked, _msg, _localizationKey); }

/// Shows above the bike the message that says why it is locked. This action itself locks nothing.
class ShowLockExpeditionMessage final : public GameAction {
public:
    DESCRIBED(ShowLockExpeditionMessage);

    void OnStartAction(SceneObject&) override
    {
        if (!_onFire) Show();
    }

    void FireAction() override
    {
        if (_onFire) Show();
    }

private:
    void Show() const
    {
        const auto show = [bike = _enterTrigger, duration = _duration, setsText = _setText, text = _text,
                           key = _localizationKey] {
            if (setsText) {
                bike->SetLocalizationKey(key);
                bike->SetLockText(text);
            }
            bike->ShowLockMsg(duration, /*selfPosition*/ true);
        };
        Tween::Call(*_enterTrigger, _delay, show).Unscaled();
    }

    Ref<ExpeditionEnterTrigger> _enterTrigger;
    float _duration = 1;   ///< seconds for which the text stays
    bool _setText = false; ///< makes `_text` the bike's message from then on; false: shows the one that it has
    std::string _text, _localizationKey;
    float _delay = 0;     ///< unscaled seconds until the text comes
    bool _onFire = false; ///< shows it when the step is passed; false: when it begins
};
DESCRIBE(ShowLockExpeditionMessage)
{
    FIELDS(_enterTrigger, _duration, _setText, _text, _localizationKey, _delay, _onFire);
}

/// Lets the scene's bike appear or vanish when the step is passed. A restart brings it back as the scene has it.
class ControlExpeditionExit final : public GameAction {
public:
    DESCRIBED(ControlExpeditionExit);
    void OnStartAction(SceneObject&) override { SetActive(!_enable); }
    void FireAction() override { SetActive(_enable); }

private:
    static void SetActive(bool isActive)
    {
        if (const Ref bike = ExpeditionEnterTrigger::Find()) bike->Owner().SetActive(isActive);
    }

    /// True: there is no bike while the step is open, and one afterwards. False: there is one while the step is open,
    /// and none afterwards.
    bool _enable = false;
};
DESCRIBE(ControlExpeditionExit) { FIELDS(_enable); }
