#pragma once
#include "upgrades/panel/UpgradePanel.hpp"

/// The purchase of a level, and the wait until that is there.
class UpgradePanel::Sale final : public Object {
public:
    explicit Sale(const UpgradePanel& panel) : _panel(panel) {}
    Event<> onPaid;  ///< the wait begins
    Event<> onReady; ///< it is over: the panel has to take the level, and to say so by `End`

    void Buy();
    void BuyForNothing(); ///< whatever the conditions
    /// As if the player had pressed it.
    void PressButton();
    /// A level-up from the record is paid, and neither ads nor a save follow it.
    void Begin(bool isFromRecord);
    void End();
    void Stop();

    bool IsUnderWay() const { return _isUnderWay; }
    bool IsFromRecord() const { return _isFromRecord; } ///< the latest one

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
