#include "cutscenes/bike/BikeArrival.hpp"
#include "sounds/UISounds.hpp"
#include "villagers/village/BikeQueue.hpp"

/// He rides up and gets off.
class PlayerBikeEnterCutscene final : public BikeArrival {
public:
    DESCRIBED(PlayerBikeEnterCutscene);

    void OnPlay() override
    {
        Begin("Cutscene bike enter");
        UISounds::Instance().PlayBikeEnterCutsceneSound();
    }

    void SetEnable(bool enable) override
    {
        constexpr float fade = 0.25f; // seconds
        enable ? Animate("enter", _riderState, fade) : Park(fade);
        SetArriving(enable);
        if (!_bikeQueue) return;
        if (enable) _bikeQueue->SetDisablePanel(true);
        _bikeQueue->SetActivate(!enable);
    }

private:
    Ref<BikeQueue> _bikeQueue; ///< may be missing
    /// The state of the player's animator in which he sits, and gets off in time.
    std::string _riderState = "bike_cutscene_enter";
};
DESCRIBE(PlayerBikeEnterCutscene) { FIELDS(_bikeQueue, _riderState); }
