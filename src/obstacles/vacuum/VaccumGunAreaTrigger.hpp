#pragma once
#include "engine/object/Component.hpp"
#include "engine/physics/ITriggerListener.hpp"

/// A place in which the vacuum gun's gauges stay in view. The triggers on this object and below it give its shape.
class VaccumGunArea final : public Component {
public:
    DESCRIBED(VaccumGunArea);

protected:
    void OnWake() override;
};

/// Stands on the player, and knows in which of these places he is.
class VaccumGunAreaTrigger final : public Component, public ITriggerListener {
public:
    DESCRIBED(VaccumGunAreaTrigger);
    Event<> onTriggerEnter; ///< raised when he enters a place and was in none before
    Event<> onTriggerExit;  ///< raised when he leaves a place and is in no other
    bool HasAreas() const { return !_areas.empty(); }

private:
    void OnTriggerEnter(Collider& other) override;
    void OnTriggerExit(Collider& other) override;

    std::vector<Ref<VaccumGunArea>> _areas; ///< lists a place several times if he touches several of its triggers
};
