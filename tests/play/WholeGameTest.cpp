#include "engine/platform/Files.hpp"
#include "engine/platform/Screen.hpp"
#include "engine/time/Time.hpp"
#include "play/Chapter.hpp"
#include "support/Onlooker.hpp"
#include "support/SystemVariable.hpp"
#include <regex>
#include <set>

using WholeGame = Chapter;

TEST_F(WholeGame, ANewcomerPlaysBothChaptersWithARestartInEachZoneAndOnATrip)
{
    std::vector<std::string> restartsAfter{"Rubble",      "Workshop",     "Toms Cage",  "Vacuum Gun",
                                           "Corn",        "Flamethrower", "Sickbay",    "Old Radio",
                                           "Radio Tower", "Tomato Shop",  "Laboratory", "Deep Sand"};
    Onlooker onlooker;
    game.isUneven = true;
    StartWithOpening(true);
    onlooker.Watch(*game.engine);
    for (std::string task; !(task = newcomer.PlayTask()).empty();) {
        if (std::erase_if(restartsAfter, [&](const auto& step) { return TaskOf(step) == task; }) == 0) continue;
        Restart();
        onlooker.Watch(*game.engine);
    }

    EXPECT_TRUE(Reads("Your valley lives!"));
    EXPECT_EQ(restartsAfter, std::vector<std::string>{});
    EXPECT_TRUE(Scenes::Require<ValidatorsSequence>().isAllQuestCompleted());
    EXPECT_EQ(game.CountProblems(), 0);
    EXPECT_EQ(onlooker.ListFaults(), "");
    EXPECT_EQ(CountReported(R"(["hard_currency","outcome")"), 0) << "he has spent no gems";
}

TEST_F(WholeGame, WhoKnowsNothingButTheTrailSeesTheLastCardAndNoLegIsInVain)
{
    Newcomer led{game, Newcomer::Temper::Led};
    while (!led.PlayTask().empty()) {
    }
    EXPECT_TRUE(Reads("Your valley lives!"));
}

/// Twice with the phone held upright, three times on a wide screen, where other things lie under his finger.
class WholeGameWithTooManyTaps : public Chapter, public testing::WithParamInterface<int> {};

/// What has no key in that language stays English.
TEST_P(WholeGameWithTooManyTaps, ANewcomerPlaysTheFirstChapterInRussianOnASlowPhone)
{
    const std::string inEnglish = TaskOf("Green Valley");
    const SystemVariable language("LANGUAGE", "ru");
    game.Start();
    ASSERT_NE(TaskOf("Green Valley"), inEnglish);
    game.frameLength = 0.05;
    if (GetParam() == 2) Screen::Set({720, 1280});
    std::set<std::string> english;
    game.engine->onFrameEnd.Add(game.engine.get(), [&english, frame = 0]() mutable {
        static const std::regex mark("<[^>]*>"), onlyEnglish("[\\n -~]*[A-Za-z]{2}[\\n -~]*");
        const bool isDark = Time::SinceSceneLoaded() == 0; // a scene translates its texts in its second frame
        if (++frame % 10 != 0 || isDark) return;
        for (const std::string& text : ShownTexts())
            if (std::regex_match(std::regex_replace(text, mark, ""), onlyEnglish)) english.insert(text);
    });
    Newcomer clumsy{game, Newcomer::Temper::Dutiful, /*taps*/ GetParam()};
    std::string task;
    do {
        task = clumsy.PlayTask();
        ASSERT_NE(task, "") << "the story has ended";
    } while (task != TaskOf("Green Valley"));
    EXPECT_EQ(english, std::set<std::string>{});
    EXPECT_EQ(game.CountProblems(), 0);
}

INSTANTIATE_TEST_SUITE_P(Hasty, WholeGameWithTooManyTaps, testing::Values(2, 3));

/// Saves that earlier versions have written. They are never written anew.
TEST_F(WholeGame, OldSavesLoadAndPlayOn)
{
    const std::pair<const char*, const char*> cases[] = {{"shelter-0.1", "Shelter"},
                                                         {"kitchen-0.2", "First Meals"},
                                                         {"radio-0.2", "Green Valley"},
                                                         {"valley-0.2", "Own Home"}};
    for (const auto& [save, step] : cases) {
        game.Start(Files::Read(std::string("tests/migrations/") + save + ".json"));
        EXPECT_EQ(newcomer.PlayTask(), TaskOf(step));
        EXPECT_EQ(game.CountProblems(), 0) << save;
    }
}

/// The second chapter was another one when these were saved, each in the middle of the step after which it is named.
class EveryOldStep : public Chapter, public testing::WithParamInterface<const char*> {
protected:
    const bool isOver = GetParam() == std::string("End");
};

TEST_P(EveryOldStep, PlaysOnInTheNewChapter)
{
    game.Start(Files::Read(std::string("tests/migrations/every-step-0.2/") + GetParam() + ".json"));
    EXPECT_EQ(newcomer.PlayTask().empty(), isOver);
    EXPECT_EQ(game.CountProblems(), 0);
}

INSTANTIATE_TEST_SUITE_P(SecondChapter, EveryOldStep,
                         testing::Values("Own Home", "Tomato Shop", "More Seeds", "Greenhouse", "Trader", "Wild Vines",
                                         "Flask", "Laboratory", "New Homes", "Trading Post", "Tech Station",
                                         "Deep Sand", "Ranger Station", "New Roads", "End"));

/// From the first meal to the burning cart, with a restart in between.
static std::string PlayOnAndReadLastSave()
{
    Game game(Files::Read("tests/migrations/kitchen-0.2.json"));
    Newcomer newcomer(game);
    for (int task = 0; task < 5; ++task) {
        if (task == 3) game.Restart();
        newcomer.PlayTask();
    }
    game.engine.reset();
    const std::regex id("[0-9a-f]{32}"); // the device makes one up
    return std::regex_replace(Files::Read(game.saveFile), id, "id");
}

/// Where they differ, a race or an order left to chance decides something.
TEST(WholeGameAgain, TheSameSeedAndClockGiveTheSameLastSave)
{
    const std::string save = PlayOnAndReadLastSave();
    EXPECT_TRUE(save.find("quest_flamethrower") != std::string::npos) << "the next task";
    EXPECT_EQ(PlayOnAndReadLastSave(), save);
}
