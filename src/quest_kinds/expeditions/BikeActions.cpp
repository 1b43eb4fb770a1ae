#include "engine/time/Tween.hpp"
#include "expeditions/travel/ExpeditionEnterTrigger.hpp"
#include "quests/actions/GameAction.hpp"

/// Locks or unlocks the bike when its step is passed.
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
    bool _LockOnStart = false;          ///< keeps the bike in the opposite state while the step is open
    bool _isLocked = false;             ///< locks it when the step is passed; false: unlocks it
    std::string _msg, _localizationKey; ///< what the locked bike says
};
DESCRIBE(LockExpeditionEnterZone) { FIELDS(_enterTrigger, _LockOnStart, _isLocked, _msg, _localizationKey); }

/// Says above the bike why it is locked.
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
    void Show()
    {
        if (_setText) {
            _enterTrigger->SetLocalizationKey(_localizationKey);
            _enterTrigger->SetLockText(_text);
        }
        const auto show = [bike = _enterTrigger, duration = _duration] { bike->ShowLockMsg(duration, true); };
        Tween::Call(*_enterTrigger, _delay, show).Unscaled();
    }

    Ref<ExpeditionEnterTrigger> _enterTrigger;
    float _duration = 1;   ///< seconds for which the text stays
    bool _setText = false; ///< gives the bike `_text`, which it keeps from then on
    std::string _text, _localizationKey;
    float _delay = 0;     ///< real seconds until the text comes
    bool _onFire = false; ///< speaks when the step is passed; false: when it begins
};
DESCRIBE(ShowLockExpeditionMessage)
{
    FIELDS(_enterTrigger, _duration, _setText, _text, _localizationKey, _delay, _onFire);
}

/// Switches the scene's bike on or off when its step is passed; until then it is the other way round.
class ControlExpeditionExit final : public GameAction {
public:
    DESCRIBED(ControlExpeditionExit);
    void OnStartAction(SceneObject&) override { SetActive(!_enable); }
    void FireAction() override { SetActive(_enable); }

private:
    static void SetActive(bool isActive)
    {
        if (const ExpeditionEnterTrigger* const bike = ExpeditionEnterTrigger::Find())
            bike->Owner().SetActive(isActive);
    }

    bool _enable = false;
};
DESCRIBE(ControlExpeditionExit) { FIELDS(_enable); }
