/*
 * Starts a real game and keeps the player and his animator at hand, with helpers for a second
 * figure and for single joints.
 */
#pragma once
#include "engine/animation/Animator.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "support/Game.hpp"
#include <gtest/gtest.h>

/// The player where a new game puts him, and a second figure beside him.
struct Figures : testing::Test {
    // Declared first because members are initialised in order, and the two references below need
    // the running scene.
    Game game;
    SceneObject& player = Scenes::RequireObject("Player");
    Animator& animator = player.Require<Animator>();

    // The components follow a comma in the JSON, so at least one has to be given.
    SceneObject& AddFigure(const std::string& components, const std::string& children = "")
    {
        SceneObject& figure = game.Add(R"({ "id": "figure", "components": [ { "ModelRenderer": { "_model": "Player" } },
            { "Animator": { "_graph": "Person" } }, )" +
                                       components + R"( ], "children": [)" + children + "] }");
        figure.SetPosition(player.GetPosition() + Vector3{1.5f, 0, 1});
        return figure;
    }
    static SceneObject& Joint(SceneObject& figure, std::string_view name)
    {
        return *figure.Require<ModelRenderer>().GetJoint(name);
    }
};
