#include "expeditions/levels/goals/MainReward.hpp"

/// The level's quests stand in the scene.
class CustomQuestSequence final : public MainReward {
public:
    DESCRIBED(CustomQuestSequence);
    void Init() override {}
};
DESCRIBE(CustomQuestSequence) {}
