/*
 * Loads camera presets from JSON into a running game and checks the main camera's field of view.
 */
#include "camera/CameraHandler.hpp"
#include "engine/data/ContentReader.hpp"
#include "support/Game.hpp"
#include <gtest/gtest.h>

TEST(CameraPresets, ThePublisherChoosesAmongThePresetsThatThereAre)
{
    Game game;
    // The empty list goes first, while the camera still has its own 34; with two presets the first
    // one, 20, is taken.
    for (const auto& [presets, fov] : {std::pair{"", 34}, {R"({ "fov": 20 }, { "fov": 50 })", 20}}) {
        const Json json = Json::Parse(R"({ "components": [ { "RemoteCameraPresets": { "_presets": [)" +
                                      std::string(presets) + "] } } ] }");
        ContentReader reader;
        std::unique_ptr<SceneObject> object = reader.ReadObject(json);
        // Components are read in a second step, before the scene adopts the object.
        reader.ReadComponents();
        game.engine->ActiveScene().Adopt(std::move(object));
        game.Run(1);
        EXPECT_EQ(CameraHandler::GetInstance().mainCamera->fieldOfView, fov);
    }
    EXPECT_EQ(game.CountProblems(), 0);
}
