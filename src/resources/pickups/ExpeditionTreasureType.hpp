#pragma once
#include "engine/object/Asset.hpp"
#include "engine/object/Describe.hpp"

/// One thing that can be found on an expedition. Once found, it stays found in every scene. Saves know it by its name.
class ExpeditionTreasureType final : public Asset {
public:
    DESCRIBED(ExpeditionTreasureType);

    bool IsComplete() const { return _isComplete; }
    void SetComplete() { _isComplete = true; } ///< the next save stores this
    /// True: the player can find the treasure before he completes the expedition's goal. False: the treasure counts as
    /// found when he completes the goal.
    bool CanBeCompleteWithouGoal() const { return _canBeCompleteWithoutGoal; }

protected:
    void OnEnabled() override;

private:
    std::string GetKey() const { return "treasure_done_" + name; }
    void Load();
    void Save();

    bool _canBeCompleteWithoutGoal = false;

    bool _isComplete = false;
};
