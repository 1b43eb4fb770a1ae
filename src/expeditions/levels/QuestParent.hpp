#pragma once
#include "engine/object/Component.hpp"

/// Stands at the root of a level's quests and counts them. Steps in or below an object named "Actions", "Unuseable" or
/// "Misc" do not count.
class QuestParent final : public Component {
public:
    DESCRIBED(QuestParent);

    Event<int, int> onUpdate; ///< tells the number of quests, and how many are done

    int CountQuests() const { return _countQuests; }
    int CountCompleteQuests() const { return _countCompleteQuests; }
    void UpdateInfo();

protected:
    void OnFirstFrame() override { Report(); }

private:
    void Report();

    int _countQuests = 0, _countCompleteQuests = 0;
};
