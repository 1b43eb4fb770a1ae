#pragma once
#include "engine/object/Component.hpp"

class ICraftable;

/// Lets the portions grow while the player goes on pouring into one building site.
class Player_DropResourceBooster final : public Component {
public:
    DESCRIBED(Player_DropResourceBooster);

    /// To be called when a portion has gone into this site.
    void Boost(Ref<ICraftable> site);
    /// The next portion: no more than the site needs and he has.
    int GetDropAmount(int requiredAmount, int availableAmount) const;
    int GetMaxAmount() const;

protected:
    void OnEnabled() override { EndBoost(); }
    void OnFrame() override;

private:
    void EndBoost();

    // Authored
    float _boostModificator = 15; ///< items in a portion after one second; after two seconds four times as many
    float _resetBoostTime = 0.3f; ///< after a pause of so many seconds, portions start at 1 item again
    int _maxAmount = 10;

    bool _boostEnabled = false;
    Ref<ICraftable> _site;
    float _boostTimer = 0;      ///< seconds since the first portion
    float _boostResetTimer = 0; ///< seconds since the last portion
};
