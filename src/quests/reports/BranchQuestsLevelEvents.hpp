#pragma once

#include "engine/object/Object.hpp"
#include "engine/object/Ref.hpp"
#include "quests/reports/QuestLevel.hpp"

class QuestBranchController;

/// Reports the quests of a branch to analytics, which call each quest a level. With `trackMain` they are numbered like
/// quests of the main line, from `mainQuestID` on; otherwise they are extra levels.
class BranchQuestsLevelEvents final : public Object {
public:
    BranchQuestsLevelEvents(QuestBranchController& controller, std::string uniqueKey, bool trackMain, int mainQuestID);

private:
    void OnQuestStarted();
    void OnQuestComplete();
    QuestLevel GetLevel() const;

    const Ref<QuestBranchController> _controller;
    const std::string _uniqueKey;
    const bool _trackMain;
    const int _mainQuestID;
};
