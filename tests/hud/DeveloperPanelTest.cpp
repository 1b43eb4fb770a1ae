/*
 * Works through the developer panel as its user would, by pressing buttons by their captions and
 * looking at the effect on the game. StartAsDeveloper comes first: it saves, launches, turns the
 * debug setting on and opens the panel. Calling it a second time in a test is the restart that
 * shows which cheats were saved. Many captions contain the current state, so a press also checks
 * the state before it, and the order of presses matters.
 */
#include "backend/Served.hpp"
#include "camera/CameraHandler.hpp"
#include "camera/TransformFollower.hpp"
#include "engine/canvas/controls/DropDown.hpp"
#include "engine/canvas/controls/Slider.hpp"
#include "engine/canvas/controls/TextField.hpp"
#include "engine/data/Preferences.hpp"
#include "engine/platform/Clipboard.hpp"
#include "engine/platform/Device.hpp"
#include "engine/platform/Files.hpp"
#include "engine/render/PictureQuality.hpp"
#include "expeditions/progress/ExpeditionEnergy.hpp"
#include "hud/debug/UIDebug.hpp"
#include "hud/debug/overlays/UIDebugEventLogs.hpp"
#include "items/attributes/GameplayAttributes.hpp"
#include "items/equipment/CharacterEquipment.hpp"
#include "items/equipment/EquipmentItemSlot.hpp"
#include "kernel/assets/Settings.hpp"
#include "obstacles/flamethrower/FlamethrowerFuel.hpp"
#include "obstacles/sand/SandPlane.hpp"
#include "obstacles/vacuum/Player_DiggingSand.hpp"
#include "player/PlayerRoot.hpp"
#include "resources/nodes/ExtractableResource.hpp"
#include "save/SaveServicePrefs.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "shop/Shopper.hpp"
#include "shop/missing/GetResourceTransitionButton.hpp"
#include "shop/rewards/GameplayRewardsService.hpp"
#include "support/PressKey.hpp"
#include "support/TestBalance.hpp"
#include "villagers/people/VillagerState.hpp"

class Cheats : TestBalance, public Connected {
protected:
    /// Also a restart.
    void StartAsDeveloper()
    {
        // Lets what the test has just changed settle before it is saved, since the launch starts
        // from that save.
        game.Run(0.2);
        User::GetData().SaveData();
        game.Launch();
        // Set after the launch but before any more of the game runs, in time for the saved cheats
        // to be applied.
        Assets::Require<Settings>("Global Game Settings").isDebug = true;
        ASSERT_TRUE(game.RunUntil([] { return Shown<Button>("DEV"); }));
        game.Run(2);
        Press("DEV");
    }
    void OpenPage(const std::string& page)
    {
        Press("OTHER CHEATS");
        Choose("Pages", page);
    }
    void Choose(const std::string& dropDown, const std::string& option)
    {
        // The pause lets a page that has just been opened settle. The option is then pressed by
        // its caption, so it must be spelt as in the list.
        game.Run(0.4);
        Tap(RequireShown<DropDown>(dropDown));
        Press(option);
        game.Run(0.1);
    }
    void PressQ()
    {
        PressKey(Key::Q);
        game.Run(0.1);
    }
    static float Added(Attribute attribute)
    {
        // Only the part that is added on top, so 0 means that no cheat is at work. The attribute
        // has to exist, as the result of Find is used unchecked.
        return PlayerRoot::FindPart<GameplayAttributes>()->Find(attribute)->additive();
    }
    static bool AreThereNodes() { return Scenes::FindComponent<ExtractableResource>() != nullptr; }
};

TEST_F(Cheats, AsShippedTheyAreOutOfReach)
{
    // Asks for two cheats that are easy to see. Without the debug setting they must neither work
    // nor be wiped when the game saves.
    const std::string record = R"({"moveSpeed":5,"isDisableResources":true})";
    SaveServicePrefs::SetString("debug_save_data", record);
    game.Run(0.2);
    game.Restart();
    game.Run(2);
    // For a developer this key hides the whole interface; here the menu must stay.
    PressQ();
    EXPECT_TRUE(Shown<Button>("Menu"));
    for (const char* part : {"DEV", "Log Console", "Counters", "Last Event"})
        EXPECT_FALSE(Shown<Element>(part)) << part;
    EXPECT_EQ(Added(Attribute::MovementSpeed), 0);
    EXPECT_TRUE(AreThereNodes());
    User::GetData().SaveData();
    EXPECT_EQ(SaveServicePrefs::GetString("debug_save_data"), record);

    // The very same record now takes effect, which proves that it was the setting that held it
    // back, and not a mistake in the text.
    StartAsDeveloper();
    EXPECT_EQ(Added(Attribute::MovementSpeed), 5);
    EXPECT_FALSE(AreThereNodes());
}

TEST_F(Cheats, ThoseOfThePlayerDoWhatTheySayAndLastOverARestart)
{
    StartAsDeveloper();
    // The caption shows the speed before the press, from 0 to 5, and the sixth press goes round to
    // 0 again.
    for (int speed = 0; speed < 6; ++speed) {
        EXPECT_EQ(Added(Attribute::MovementSpeed), speed);
        Press("Move Speed +(" + std::to_string(speed) + ")");
    }
    EXPECT_TRUE(Reads("Move Speed +(0)"));
    Press("Add Gems");
    EXPECT_EQ(Shopper::Gems(), 100);
    // Looks the slot up at each call, because the bag is another one after the restart below.
    const auto tool = [](std::string_view name) { return Bag().GetSlot<EquipmentItemSlot>(name); };
    Press("Hoover Level Up");
    Press("Hoover Level Up");
    EXPECT_EQ(tool("Hoover")->TierLevel(), 1);
    for (const bool rides : {true, false}) {
        // Takes the last button but one of the left column by its position, so a button added at
        // the end would shift it. The first tap puts him on the wheel, the second takes him off.
        Tap(RequireShown<Element>("Left").Owner().GetChildren().rbegin()[1]->Require<Button>());
        game.Run(1);
        EXPECT_EQ(PlayerRoot::FindPart<CharacterEquipment>()->HasSlot(*UIDebug::GetMonowheel()), rides);
    }

    Press("GOD MODE");
    EXPECT_EQ(game.CountProblems(), 0);
    // Everything below is read after a restart, so it comes from the save and not from the press
    // itself.
    StartAsDeveloper();
    for (const char* name : {"Pickaxe", "Hoover", "Flamethrower"}) EXPECT_TRUE(tool(name)->IsMaxLevel()) << name;
    EXPECT_EQ(Carried("Wood"), 1000);
    EXPECT_EQ(Added(Attribute::ExtractionDamage), 1000);
    EXPECT_EQ(Added(Attribute::DiggingSand_MovementSpeed), 8);
    EXPECT_EQ(Added(Attribute::FlamethrowerDamage), 100);
    EXPECT_TRUE(PlayerRoot::FindPart<Player_DiggingSand>()->UnlimitedSpace());
    // With the tank set to 0 it must still not count as empty.
    PlayerRoot::FindPart<FlamethrowerFuel>()->SetCurrentFuel(0, false);
    EXPECT_FALSE(PlayerRoot::FindPart<FlamethrowerFuel>()->IsEmpty());
    // The caption shows that the damage survived too, and one more press takes it back to 0.
    Press("Pickaxe Damage +(1000)");
    EXPECT_EQ(Added(Attribute::ExtractionDamage), 0);
}

TEST_F(Cheats, ThePanelChangesTheSceneAndOpensItsWindows)
{
    StartAsDeveloper();
    // Kept from before the press, since Step() gives the next step once this one is done.
    const Ref<ConditionValidator> first = &Step();
    Press("Next Quest");
    EXPECT_TRUE(game.RunUntil([&] { return first->IsDone(); }));
    Press("Disable Sand");
    EXPECT_FALSE(Scenes::FindComponent<SandPlane>());
    Press("Enable Sand");
    Press("Skip Conditions Upgrade Panels (OFF)");
    EXPECT_TRUE(Reads("Skip Conditions Upgrade Panels (ON)"));
    Open("Sawmill");
    User::GetData().SaveData();
    // The cheats are a text inside the save's own JSON, hence the escaped quotes in the search.
    EXPECT_NE(Files::Read(game.saveFile).find(R"(\"skipConditions\":true)"), std::string::npos);
    // The counters may be on or off to begin with, so only the change is checked.
    const bool hasCounters = Shown<Element>("Counters");
    Press("FPS, Build");
    EXPECT_NE(Shown<Element>("Counters") != nullptr, hasCounters);

    const TransformFollower& camera = *CameraHandler::GetInstance().mainCameraFollower;
    const Vector3 offset = camera.positionOffset;
    RequireShown<Slider>("Turn").SetValue(180);
    // Half a turn about the vertical changes the sign of z: an offset of -8 would become 8.
    EXPECT_NEAR(camera.positionOffset.z, -offset.z, 0.01f);
    RequireShown<Slider>("Turn").SetValue(0);
    // The slider sets the length of the offset and keeps its direction, so half the length also
    // halves the height. The turn goes back to 0 first, so that the original offset can be
    // compared.
    RequireShown<Slider>("Zoom").SetValue(offset.Length() / 2);
    EXPECT_NEAR(camera.positionOffset.y, offset.y / 2, 0.01f);

    PressQ();
    EXPECT_TRUE(ShownTexts().empty());
    PressQ();
    // Has to be noted while the button is visible. Once the interface is hidden, a tap at that
    // spot is what brings it back.
    const Vector2 corner = PixelOf(ShownButton("DEV"));
    Press("Hide UI");
    EXPECT_FALSE(Shown<Button>("Menu"));
    Tap(*Canvas::ElementsAt(corner).at(0));
    EXPECT_TRUE(Shown<Button>("Menu"));

    const std::pair<const char*, const char*> windows[] = {
        {"Save Presets", "Save Current"}, {"Language Popup", "Close"}, {"Select Expedition", "Go"}};
    for (const auto& [button, part] : windows) {
        Press(button);
        game.Run(0.5);
        EXPECT_TRUE(Shown<Button>(part)) << button;
        Press("Close");
        game.Run(0.5);
    }

    Press("Show Resource Panel");
    Press("stone");
    EXPECT_EQ(Carried("Stone"), 100);
    // The filter leaves stone but not wood, and in the Remove mode the same button takes away the
    // 100 that it gave before.
    RequireShown<TextField>("Find").SetText("ston");
    Choose("Amount", "Remove");
    EXPECT_FALSE(Shown<Button>("wood"));
    Press("stone");
    EXPECT_EQ(Carried("Stone"), 0);
    Press("Close");

    Press("Console");
    Log::Info("A line for the console");
    game.Run(0.1);
    EXPECT_TRUE(RequireShown<Text>("Lines").GetText().ends_with("A line for the console</color>"));

    Press("Select Expedition");
    Press("Go");
    // The new scene builds its interface again, so the wait covers the button as well as the
    // scene.
    ASSERT_TRUE(game.RunUntil([] { return Scenes::GetActive() == "Expedition Farm" && Shown<Button>("DEV"); }));
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(Cheats, ThoseOfTheBookDoWhatTheySayAndHiddenQuestsStayHidden)
{
    // Stored before the start, so that the book opens at the page with these buttons.
    SaveServicePrefs::SetInt("ui_debug_book_page_id", 7);
    StartAsDeveloper();
    Press("OTHER CHEATS");
    const ExpeditionEnergy& energy = Assets::Require<ExpeditionEnergy>("Expedition Energy");
    Press("Spend Expedition Energy");
    EXPECT_EQ(energy.Energy(), 5);
    Press("Get Expedition Energy");
    EXPECT_EQ(energy.Energy(), 15);
    auto& lent = GameplayRewardsService::SharedDataOf(GameplayRewardType::SuperPickaxe);
    // Far from the 10 that the button sets, so the change cannot be missed.
    lent.AbilityTime = 500;
    Press("Set RW Duration");
    EXPECT_EQ(lent.AbilityTime, 10);
    Press("Set RW Cooldown");
    EXPECT_NEAR(lent.Cooldown(), 10, 1);
    // The captions must match exactly, line breaks and (Off) or (OFF) included. What they switch
    // is checked after the restart.
    for (const char* button :
         {"Epidemic 1 Villager", "Epidemic\n(Off)", "Epidemic set time 20 sec\n(OFF)", "AFK Interstitial Debug OFF",
          "Set MAX 30 FPS", "Force Disable Get Resource", "Disable Quests"})
        Press(button);
    EXPECT_EQ(game.CountProblems(), 0);

    StartAsDeveloper();
    EXPECT_EQ(PictureQuality::Get().mostFrames, 30);
    EXPECT_TRUE(GetResourceTransitionButton::ForceEnabled());
    EXPECT_FALSE(Shown<Button>("Hint"));
    Press("OTHER CHEATS");
    EXPECT_TRUE(game.RunUntil([] { return Reads("Epidemic\n(On)"); }));
    Press("Enable Quests");
    EXPECT_TRUE(game.RunUntil([] { return Shown<Button>("Hint"); }));
    Press("DEV");
    Press("OTHER CHEATS");

    // Of the 300 events the last 200 are kept, so the copy begins with number 100. It also comes
    // without the bold tags.
    for (int event = 0; event < 300; ++event)
        UIDebugEventLogs::Instance()->DisplayEvent("<b>Event</b> " + std::to_string(event), true);
    Press("Show Analytics Console");
    Press("Copy Events");
    EXPECT_TRUE(Clipboard::GetText().starts_with("\nEvent 100\n"));
    Press("Clear Events");
    // The stored log has to be emptied as well, or the events would come back with the next start.
    EXPECT_EQ(Preferences::GetText("debug_analytics_logs"), "");
    Press("Hide Events");
    Press("Haptic Settings");
    EXPECT_TRUE(game.RunUntil([] { return Shown<Element>("Taptic Debug"); }));
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST_F(Cheats, TheEpidemicAndTheIdleAdvertComeAtOnceOrAfterTwentySeconds)
{
    SkipTo("Wake The Tree");
    StartAsDeveloper();
    Press("OTHER CHEATS");
    const auto countIll = [] {
        return std::ranges::count_if(Scenes::FindComponents<VillagerState>(), &VillagerState::IsSick);
    };
    // Some may already be ill at this point of the game, so the press is measured against their
    // number.
    const auto ill = countIll();
    Press("Epidemic 1 Villager");
    EXPECT_EQ(countIll(), ill + 1);

    // Cures everybody, so that the count after the wait starts from none.
    for (auto* villager : Scenes::FindComponents<VillagerState>()) villager->SetSickState(false);
    for (const char* button : {"Epidemic\n(Off)", "Epidemic set time 20 sec\n(OFF)", "AFK Interstitial Debug OFF"})
        Press(button);
    game.Run(18);
    // Neither count can be negative, so a sum of 0 means that there was no illness and no advert.
    // The twenty seconds end between this check and the one at 21.
    EXPECT_EQ(countIll() + game.CountLogged("by afk timer"), 0);
    game.Run(3);
    EXPECT_EQ(countIll(), 1);
    EXPECT_EQ(game.CountLogged("by afk timer"), 1);
}

TEST_F(Cheats, TheCloudPageUploadsAndWipesAndTheBookRemembersIt)
{
    SaveServicePrefs::SetString("mark", "here");
    StartAsDeveloper();
    OpenPage("Cloud Saves");
    Press("Copy User ID");
    EXPECT_EQ(Clipboard::GetText(), Backend().UserId());
    Press("Copy Device ID");
    Press("Copy IDFA"); // a desktop has none
    // The last button left the clipboard alone, so it still holds the device's ID.
    EXPECT_EQ(Clipboard::GetText(), Device::GetUniqueId());
    Press("Show Choice");
    Press("Keep");
    Press("Delete copy");
    game.Run(1);
    EXPECT_EQ(CountReported("kvn_select_progress"), 1);
    Press("Upload Whole Save");
    game.Run(120);
    // The page number serves as a sample of the upload. The server keeps it as a text, hence the
    // quotes inside the expected value.
    EXPECT_EQ(OnServer("{external}default", "ui_debug_book_page_id"), "\"1\"");
    Press("Clear Cloud Save");
    game.Run(30);
    EXPECT_EQ(OnServer("{external}default", "ui_debug_book_page_id"), "none");

    // No page is chosen this time: the button below can only be found if the book opens again at
    // Cloud Saves.
    StartAsDeveloper();
    Press("OTHER CHEATS");
    Press("Clear Local Save");
    EXPECT_TRUE(game.RunUntil([] { return !SaveServicePrefs::HasKey("mark"); }));
}

TEST_F(Cheats, TheOffersPageWritesKeepsAndShowsAnOffer)
{
    StartAsDeveloper();
    OpenPage("Server Offers");
    Choose("Presets", "Metal");
    // The rows are reached by their path from the page, which is found through its drop-down.
    const SceneObject& page = *RequireShown<DropDown>("Presets").Owner().GetParent();
    for (const char* item : {"Metal Plate", ""}) {
        page.RequireChild("View/Rows/Resources/Head/Add").Require<Button>().Click();
        game.Run(0.1);
        DropDown& items = RequireShown<DropDown>("Item");
        // The list wants an index and not a name, so the item's place among the options is worked
        // out. A name that is missing would give the number of options, one past the last.
        items.SetValue(int(std::ranges::find(items.GetOptions(), item) - items.GetOptions().begin()));
        Press("Add Item");
    }
    RequireShown<TextField>("Preset Name").SetText("More");
    Press("Save");
    EXPECT_EQ(RequireShown<DropDown>("Presets").GetCaption(), "More");
    // Leaves the saved preset and checks that its fields are gone, so that what is copied later
    // was really loaded again.
    Choose("Presets", "Choose Preset");
    EXPECT_FALSE(Reads("offer_metal"));
    Choose("Presets", "More");
    Press("Copy");
    const Json copied = Json::Parse(Clipboard::GetText());
    EXPECT_EQ(copied.Find("productID")->AsText(), "offer_metal");
    // The resources are compared as a whole, so any entry besides the plates would fail.
    EXPECT_EQ(copied.Find("loot")->Find("resources")->Write(), R"({"Metal Plate":61})");

    page.RequireChild("View/Rows/Show Offer").Require<Button>().Click();
    game.Run(0.5);
    EXPECT_TRUE(Reads("Metal Offer") && Reads("$4.99"));
    EXPECT_EQ(game.CountProblems(), 0);
}
