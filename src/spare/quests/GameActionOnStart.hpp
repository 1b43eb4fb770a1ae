#pragma once
#include "quests/actions/GameActionRunner.hpp"
#include "spare/save/SaveHandler.hpp"

/// Runs its actions in its first frame. The save remembers this, so they do not run again at later starts of the game.
class GameActionOnStart final : public GameActionRunner {
public:
    DESCRIBED(GameActionOnStart);
    static constexpr int order = 1;
    struct SaveData {
        bool IsDone = false;
        DESCRIBED(SaveData);
    };

protected:
    void OnWake() override;
    void OnFirstFrame() override;

private:
    SaveHandler<SaveData> _saveHandler;
};
