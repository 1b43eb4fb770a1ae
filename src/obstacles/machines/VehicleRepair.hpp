#pragma once
#include "spots/IActorWorkPlace.hpp"
#include "upgrades/LevelHolder.hpp"

class Building;

/// A vehicle that is repaired level by level once its garage stands. Its animations count steps: the first is the
/// garage being built, the others are its levels. Switch it on before the garage is built, and its panel with that.
class VehicleRepair : public LevelHolder, public IActorWorkPlace {
public:
    DESCRIBED(VehicleRepair);

    // As its mechanic sees it
    void SetActive(SceneObject*) override {}
    bool InProgress() const override;
    bool IsComplete() const override { return false; }

protected:
    void OnFirstFrame() override;
    /// Replays the saved levels. The panel is bound by then.
    virtual void Load();
    virtual void UpLevelAnimation(bool instant) = 0;
    std::vector<LevelInfo> GetLevelsLabelled(const std::string& label) const;

private:
    void OnGarageBuilt();

    Ref<Building> _building; ///< its garage
};
