/*
 * Drives the save preset window of a running game and checks which presets it lists and what game
 * comes out of loading one. A test opens the window with Open, creates presets through Make,
 * starts one with Load and then reads the quest step, the money or the planks. Open has to come
 * before Make and Load, since both tap what the window shows. Restarts in between tell what was
 * stored from what was merely kept in memory.
 */
#include "engine/canvas/controls/DropDown.hpp"
#include "engine/canvas/controls/TextField.hpp"
#include "engine/canvas/touch/TouchRouter.hpp"
#include "engine/data/Assets.hpp"
#include "engine/data/Preferences.hpp"
#include "engine/platform/Clipboard.hpp"
#include "quests/steps/ValidatorsSequence.hpp"
#include "save/document/GlobalSaveConfig.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "support/Item.hpp"
#include "support/Newcomer.hpp"
#include "ui/UIManager.hpp"
#include "ui/presets/UISavePresetSlot.hpp"
#include "ui/presets/UISavePresets.hpp"
#include <gtest/gtest.h>

namespace {

class Presets : public testing::Test {
protected:
    using Names = std::vector<std::string>;

    void Open()
    {
        game.Run(1);
        UIManager::GetModule<UISavePresets>()->Show();
        game.Run(0.5);
    }
    void Make(const std::string& name, std::string_view button)
    {
        RequireShown<TextField>("Preset Name").SetText(name);
        Tap(button);
        game.RunFrame();
    }
    /// Gives how often the game said that it was loaded.
    int Load(std::string_view name)
    {
        int loads = 0;
        // The handler writes to a local, so it is removed before the function returns. The 3
        // seconds must cover the whole load, as a later event would not be counted.
        const Subscription counting = UISavePresetSlot::OnSavePresetLoaded.Add(game.engine.get(), [&] { ++loads; });
        Tap(name);
        game.Run(3);
        UISavePresetSlot::OnSavePresetLoaded.Remove(counting);
        return loads;
    }
    static Names Listed()
    {
        Names names;
        for (const auto* slot : Scenes::FindComponents<UISavePresetSlot>()) names.push_back(slot->Name);
        return names;
    }
    static std::string Step() { return Scenes::Require<ValidatorsSequence>().lastActivatedQuest()->Owner().name; }
    static int Planks() { return Newcomer::Carried(*Item("Plank")); }

    Game game;
};

}

TEST_F(Presets, OneTakesThePlaceOfTheWholeGame)
{
    User::GetData().AddMoneys(70);
    Open();
    EXPECT_EQ(Load("Barricade"), 1);
    EXPECT_EQ(Step(), "Barricade");
    EXPECT_TRUE(Scenes::FindObject("Footbridge Graphic"));
    EXPECT_EQ(Planks(), 6);
    EXPECT_EQ(game.CountProblems(), 0);

    const auto* stored =
        Assets::Require<GlobalSaveConfig>("Barricade").Save.ExternalSaves().saveDatas.Find("Coin_value");
    // A preset that holds no coins counts as 0. The assertion below makes sure that its sum
    // differs from the 70 of the game before, or the check after the restart could not tell the
    // two apart.
    const int caps = stored ? std::stoi(**stored) : 0;
    ASSERT_NE(caps, 70);
    User::GetData().AddMoneys(1);
    game.Restart();
    game.Run(1);
    EXPECT_EQ(User::GetData().GetMoneys(), caps + 1);
    EXPECT_EQ(Step(), "Barricade");
}

TEST_F(Presets, ATestersOwnStayListedAndBringHisGameBack)
{
    const Names all{"Shelter", "Barricade", "mine"};
    User::GetData().AddMoneys(70);
    Open();
    Make("mine", "Save current");
    // The list already has a "Shelter", so this save must not add a second entry: three names are
    // expected, not four.
    Make("Shelter", "Save current");
    RequireShown<DropDown>("Versions").onValueChanged(0);
    game.RunFrame();
    EXPECT_EQ(Listed(), all);

    Load("Shelter");
    EXPECT_EQ(Step(), "Shelter");
    game.KillAndRestart();
    Open();
    EXPECT_EQ(Listed(), all);
    Load("Shelter");
    Open();
    Load("mine");
    EXPECT_EQ(Step(), "Come Home");
    EXPECT_EQ(User::GetData().GetMoneys(), 70);
    EXPECT_EQ(Planks(), 0);
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(Presets, TheyTravelByTheClipboard)
{
    Open();
    // Text cut off in the middle of a string: it must be logged once and make no preset.
    Clipboard::SetText(R"({"Scenes)");
    Make("broken", "From clipboard");
    EXPECT_EQ(game.CountLogged("Wrong format from copy buffer"), 1);

    Tap("Copy");
    Make("pasted", "From clipboard");
    EXPECT_EQ(Listed(), (Names{"Shelter", "Barricade", "pasted"}));
    Load("pasted");
    EXPECT_EQ(Step(), "Shelter");
}

TEST_F(Presets, OneThatRemembersNoSceneOpensTheFirstAndSavesOn)
{
    Open();
    Clipboard::SetText("{}");
    Make("empty", "From clipboard");
    EXPECT_EQ(Load("empty"), 1);
    User::GetData().AddMoneys(3);
    game.Restart();
    EXPECT_EQ(User::GetData().GetMoneys(), 3);
}

TEST_F(Presets, ABrokenOneCostsALineAndNoOther)
{
    // Two names stand against three data texts. "bad" pairs with the unfinished "{" and is
    // dropped; "good(Clone)" pairs with "{}" and is listed without its suffix.
    Preferences::SetText("save_presets_runtime",
                         R"x({"ConfigsNames":["bad","good(Clone)"],"GlobalConfigsDataJson":["{","{}","{}"]})x");
    Open();
    EXPECT_EQ(Listed(), (Names{"Shelter", "Barricade", "good"}));
    EXPECT_EQ(game.CountProblems(), 2);
}

TEST_F(Presets, TheInterfaceIsDeafAsLongAsTheCauseLives)
{
    Open();
    SceneObject& cause = game.Add("{}");
    TouchRouter::BeDeafWhile(cause);
    // The name gets into the field directly, but the tap on the button is lost, so no preset is
    // made while `cause` lives.
    Make("unheard", "Save current");
    cause.DestroyNow();
    Make("heard", "Save current");
    EXPECT_EQ(Listed(), (Names{"Shelter", "Barricade", "heard"}));
}
