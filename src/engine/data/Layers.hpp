#pragma once
#include <string>

/// Names of the layers, from "content/game.json".
struct Layers {
    static int Find(std::string_view name); ///< 0 to 31; -1 when there is none of that name
    static std::string GetName(int layer);  ///< empty when the layer has no name
};
