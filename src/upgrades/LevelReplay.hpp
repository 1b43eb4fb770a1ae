#pragma once
#include "engine/Engine.hpp"

/// While a `LevelReplay` exists, levels are being restored from a save. Their looks then appear at once, without
/// animation.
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
