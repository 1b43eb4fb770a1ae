#pragma once
#include "engine/object/Component.hpp"
#include "engine/physics/ITriggerListener.hpp"

/// Marks the triggers on and below its object as a place for the vacuum gun: there its gauges stay in view.
class VaccumGunArea final : public Component {
public:
    DESCRIBED(VaccumGunArea);

protected:
    void OnWake() override;
};

/// The player's trigger that counts such places.
class VaccumGunAreaTrigger final : public Component, public ITriggerListener {
public:
    DESCRIBED(VaccumGunAreaTrigger);
    Event<> onTriggerEnter; ///< the first one
    Event<> onTriggerExit;  ///< the last one
    bool HasAreas() const { return !_areas.empty(); }

private:
    void OnTriggerEnter(Collider& other) override;
    void OnTriggerExit(Collider& other) override;

    std::vector<Ref<VaccumGunArea>> _areas; ///< once for each of their triggers
};
