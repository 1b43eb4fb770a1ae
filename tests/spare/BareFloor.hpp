#pragma once
#include "support/Game.hpp"
#include <gtest/gtest.h>

/// The real game with a bare floor east of the valley.
struct BareFloor : testing::Test {
    Game game;
    SceneObject& player = Scenes::RequireObject("Player");
    SceneObject& floor = game.Add(R"({ "layer": "Ground", "tag": "Floor", "position": [100, -0.5, 0],
        "components": [ { "BoxCollider": { "_size": [30, 1, 30] } } ] })");

    template <class T> T& Add(const std::string& object) { return game.Add(object).Require<T>(); }
};
