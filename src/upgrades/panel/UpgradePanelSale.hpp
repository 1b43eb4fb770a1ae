#pragma once
#include "upgrades/panel/UpgradePanel.hpp"

/// The purchase of a level, and the wait until the level is there.
class UpgradePanel::Sale final : public Object {
public:
    explicit Sale(const UpgradePanel& panel) : _panel(panel) {}
    Event<> onPaid;  ///< raised when the wait for the level begins
    Event<> onReady; ///< raised when the wait is over; the panel then has to raise the level and call `End`

    void Buy();
    void BuyForNothing(); ///< buys without paying, even if conditions are not met
    /// Buys as if the player had pressed the button.
    void PressButton();
    /// Takes the price, and waits until the level is there. `isFromRecord`: the level-up comes from the save, so its
    /// price is paid already.
    void Begin(bool isFromRecord);
    void End();
    void Stop();

    bool IsUnderWay() const { return _isUnderWay; }
    bool IsFromRecord() const { return _isFromRecord; } ///< whether the latest level-up was loaded from the save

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
