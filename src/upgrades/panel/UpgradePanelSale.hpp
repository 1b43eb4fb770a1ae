#pragma once
#include "upgrades/panel/UpgradePanel.hpp"

/// The purchase of a level, and the wait until that is there.
class UpgradePanel::Sale final : public Object {
public:
    explicit Sale(const UpgradePanel& panel) : _panel(panel) {}
    Event<> onPaid;  ///< the wait for the level begins
    Event<> onReady; ///< the wait is over: the panel has to take the level, and to say so by `End`

    void Buy();
    void BuyForNothing(); ///< whatever the conditions
    /// Buys as if the player had pressed the button.
    void PressButton();
    /// Begins the wait. A level-up from the record is paid already, and neither ads nor a save follow it.
    void Begin(bool isFromRecord);
    void End();
    void Stop();

    bool IsUnderWay() const { return _isUnderWay; }
    bool IsFromRecord() const { return _isFromRecord; } ///< whether the latest level-up is

private:
    bool MayBegin() const;
    void Pay() const;
    void RequestInterstitial() const;
    Routine AwaitLevel();

    const UpgradePanel& _panel;
    bool _isUnderWay = false, _isFromRecord = false;
    bool _isForNothing = false;
    RoutineId _waiting = 0;
};
