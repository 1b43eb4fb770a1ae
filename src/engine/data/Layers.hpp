#pragma once
#include <string_view>

/// Names of the layers, from "content/game.json".
struct Layers {
    static int Find(std::string_view name); ///< 0 to 31; -1 when there is none of that name
};
