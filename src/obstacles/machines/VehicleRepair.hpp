#pragma once
#include "spots/IActorWorkPlace.hpp"
#include "upgrades/LevelHolder.hpp"

class Building;

/// A vehicle that is repaired level by level once its garage is built. The first step of its animation shows the
/// garage, each further one a level. This object has to be on before the garage is built. The vehicle's panel has to
/// stay off until the garage is built.
class VehicleRepair : public LevelHolder, public IActorWorkPlace {
public:
    DESCRIBED(VehicleRepair);

    // For the mechanic who works here
    void SetActive(SceneObject*) override {}
    bool InProgress() const override;
    bool IsComplete() const override { return false; }

protected:
    void OnFirstFrame() override;
    /// Shows the saved levels again. Called once the panel can sell levels.
    virtual void Load();
    virtual void UpLevelAnimation(bool instant) = 0;
    std::vector<LevelInfo> GetLevelsLabelled(const std::string& label) const;

private:
    void OnGarageBuilt();

    Ref<Building> _building; ///< the garage
};
