/*
 * Sets up a small yard in which a MovementEngine can be run without the whole game. The
 * constructor writes the yard as a template, copies it and keeps references into the copy. The
 * order of the members matters: content must exist before Make uses it, and object before mover is
 * looked up on it.
 */
#pragma once
#include "engine/data/Templates.hpp"
#include "engine/data/TestContent.hpp"
#include "player/movement/MovementEngine.hpp"
#include <gtest/gtest.h>

/// A ball that stands on a floor, before a step of 0.3 metres at x 5.
struct Walker {
    TestContent content;
    SceneObject& object;
    MovementEngine& mover = object.Require<MovementEngine>();

    /// `more`: further components, with a comma in front.
    explicit Walker(const std::string& modificators = "", const std::string& more = "")
        : object(Make(modificators, more))
    {}
    SceneObject& Make(const std::string& modificators, const std::string& more)
    {
        // The second box is 0.6 high around y 0 and 10 wide around x 10, which gives the step its
        // top at 0.3 and its face at x 5. The modificators text goes straight into a JSON array.
        content.Write("templates/Yard.json", R"({ "children": [
            { "layer": "Ground", "components": [ { "BoxCollider": { "_size": [40, 1, 40], "_center": [0, -0.5, 0] } },
                                                 { "BoxCollider": { "_size": [10, 0.6, 10], "_center": [10, 0, 0] } } ] },
            { "id": "it", "name": "Walker", "components": [
                { "SphereCollider": { "_radius": 0.3, "_center": [0, 0.3, 0] } },
                { "Body": { "hasGravity": false, "frozen": { "rotation": true } } },
                { "GroundChecker": { "checkGroundPivot": "@it", "groundLayer": ["Ground"] } },
                { "MovementEngine": { "_rg": "@it", "_groundChecker": "@it", "lookAtTargetSpeed": 90,
                                      "_modificators": [)" +
                                                 modificators + R"(] } })" + more + " ] } ] }");
        return Templates::Require("Yard").Copy().RequireChild("Walker");
    }
    void Run(int steps)
    {
        // Fifty steps make one second.
        for (int step = 0; step < steps; ++step) content.engine.RunFrame(0.02);
    }
    float Heading() const { return DeltaAngle(0, object.GetRotation().ToEuler().y); }
};
