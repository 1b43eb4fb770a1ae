/*
 * Sets up two scenes that share the same floor, player, camera and interface. The constructor adds
 * "Away" to the content, and Enter then opens home with the objects a test needs, so the content
 * is complete before the game starts.
 */
#pragma once
#include "engine/data/Json.hpp"
#include "engine/data/Scenes.hpp"
#include "engine/platform/Files.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "resources/Quarry.hpp"
#include "support/Item.hpp"

/// The real player with his camera and interface on a bare floor, at home or away.
class Clearing : public Quarry {
protected:
    Clearing()
    {
        WriteContent("scenes/Away.json", R"({ "objects": [ { "template": "Scene Services" }, )" + player + R"(,
            { "components": [ { "SetExpeditionExitSaveKey": { "_exitKey": 2 } } ] } ] })");
        // The game's own list of scenes is extended and written back, because "Away" could not be
        // loaded by name without an entry there.
        Json game = Json::Parse(Files::Read(folder / "content/game.json"));
        game.Find("scenes")->Items().emplace_back("Away");
        WriteContent("game.json", game.Write());
    }

    /// Starts the game anew, at home, with these objects around him.
    void Enter(const std::string& objects = "{}", const std::vector<std::string>& saved = {})
    {
        // A comma precedes the objects, so there has to be at least one. The default "{}" is an
        // empty one.
        Open(player + "," + objects, saved);
    }

    // Looked up at each call, because Enter replaces the scene and a stored reference would
    // dangle.
    static SceneObject& Player() { return Scenes::RequireObject("Player"); }
    static CharacterInventory& Inventory() { return Player().Require<CharacterInventory>(); }
    static CharacterInventoryCollection& Bag() { return Inventory().Collection(); }

private:
    const std::string player = R"(
        { "layer": "Ground", "components": [ { "BoxCollider": { "_size": [200, 1, 200], "_center": [0, -0.5, 0] } } ] },
        { "template": "Player" }, { "template": "Camera Setup" }, { "id": "interface", "template": "Game Interface" },
        { "template": "Interface Sounds" }, { "template": "Audio Manager" })";
};
