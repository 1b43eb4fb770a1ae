/*
 * Sets up the game for resource tests on a private copy of the content, and gives them ways to
 * strike nodes and read drops and save records. Open writes a scene file and starts the game with
 * it; Store and RecordOf work on the save that the next Open reads. Sweep turns pickups into text,
 * and Fell calls it after every swing.
 */
#include "resources/Quarry.hpp"
#include "items/elements/CommonItem.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "resources/pickups/AlivePickablesCollection.hpp"
#include <map>

DESCRIBE(TestBasket) {}

Quarry::Quarry()
{
    // An earlier copy goes first, so no scene written by another test remains.
    std::filesystem::remove_all(folder / "content");
    std::filesystem::copy("content", folder / "content", std::filesystem::copy_options::recursive);
    std::filesystem::remove(folder / "content/includes/services/village.json"); // no interface counts the ill here
}

void Quarry::Open(const std::string& objects, const std::vector<std::string>& saved)
{
    // Binds each id to a save key of the same name: {"spawn"} becomes "@spawn": "spawn".
    std::string keys;
    for (const std::string& id : saved) keys += (keys.empty() ? "\"@" : ", \"@") + id + "\": \"" + id + "\"";
    WriteContent("scenes/World_2.json", R"({ "objects": [
        { "template": "Scene Services", "set": { "SceneSaveKeysContainer": { "_keyComponentBinding": {)" +
                                            keys + R"(} } } },
        { "template": "Effects" }, )" + objects +
                                            " ] }");
    Start("World_2");
    Run(1);
}

void Quarry::Store(const std::string& key, const std::string& record)
{
    // The save service needs a running game, so a bare scene is opened first.
    Open("{}");
    SaveService::GetInstance()->SetSaveData(key, record, "Junk");
    Save();
}

std::string Quarry::RecordOf(const std::string& key) const
{
    Save();
    return Saved("World_2", key);
}

std::vector<Ref<PickUpResource>> Quarry::PickUps()
{
    return DiNodeExternal::Get<AlivePickablesCollection>()->AliveResources();
}

std::string Quarry::Sweep()
{
    // The map adds up pickups of one kind and sorts by name, so the text does not depend on the
    // order in which they fell. No pickups give "".
    std::map<std::string, int> amounts;
    for (const auto& pickUp : PickUps()) {
        EXPECT_EQ(pickUp->Tags, std::vector{PickUpResource::Tag::IsDrop});
        amounts[pickUp->resourceType()->name] += pickUp->resourceAmount();
        pickUp->Destroy();
    }
    std::string text;
    for (const auto& [name, amount] : amounts) text += (text.empty() ? "" : ", ") + name + " " + std::to_string(amount);
    return text;
}

std::vector<std::string> Quarry::Fell(ExtractableResource& node, float damage)
{
    std::vector<std::string> swings;
    // A node that does not fall ends the loop after 20 swings instead of hanging the test.
    while (!node.IsFelled() && swings.size() < 20) {
        node.Extract(damage, Vector3::forward);
        swings.push_back(Sweep());
    }
    return swings;
}
