#pragma once
#include "engine/object/Asset.hpp"
#include "engine/object/Describe.hpp"

/// One thing that can be found on an expedition. Once found, it stays found in every scene. Saves know it by its name.
class ExpeditionTreasureType final : public Asset {
public:
    DESCRIBED(ExpeditionTreasureType);

    bool IsComplete() const { return _isComplete; }
    void SetComplete() { _isComplete = true; } ///< stored with the next save
    /// Whether the player can find it before the expedition's goal is complete. If not, it counts as found as soon as
    /// the goal is complete.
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
