#pragma once
#include "engine/Engine.hpp"

/// While one exists, the levels that are announced come from a save: whoever hears of them shows them without ceremony.
class LevelReplay {
public:
    LevelReplay() { ++Depth(); }
    LevelReplay(const LevelReplay&) = delete;
    ~LevelReplay() { --Depth(); }
    static bool IsUnderWay() { return Depth() > 0; }

private:
    struct Count {
        int depth = 0;
    };
    static int& Depth() { return Engine::Get().Shared<Count>().depth; }
};
