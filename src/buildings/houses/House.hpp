#pragma once
#include "spots/IActorWorkPlace.hpp"
#include "upgrades/LevelHolder.hpp"

class Building;
class UpgradableItem;

/// A house that, once built, sells further levels. These levels only change how the house looks.
class House : public LevelHolder, public IActorWorkPlace {
public:
    DESCRIBED(House);
    std::vector<LevelInfo> GetLevelsInfo() const override;

    void SetActive(SceneObject*) override {}
    /// Whether it is being built, or gains a level.
    bool InProgress() const override;
    bool IsComplete() const override { return false; }
    bool IsBuilded() const override;

protected:
    explicit House(std::string key) : _key(std::move(key)) {}
    void OnFirstFrame() override { Load(); }
    void Load();

    std::string _key; ///< title of the upgrade panel if there is no translation
    Ref<UpgradableItem> _upgradableItem;
    Ref<Building> _building;
};
