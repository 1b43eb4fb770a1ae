/*
 * Checks how a text is found by its key and language, from the plain lookup to labels, durations,
 * the language window and the tool that lists keys. The LocalizationTest fixture writes two small
 * languages and loads them without a whole game, while LanguageWindow and KeyFinder play one. The
 * current language is shared state in LocalizationConfig and MoravixSdk, so a test that switches
 * it does so for the lines that follow, and labels already shown must change with it.
 */
#include "authoring/LocalizationKeyFinder.hpp"
#include "config/localization/LocalizationComponent.hpp"
#include "config/localization/LocalizationConfig.hpp"
#include "config/localization/LocalizationString.hpp"
#include "config/localization/LocalizationUtilities.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/data/Assets.hpp"
#include "engine/data/ContentReader.hpp"
#include "engine/data/TestContent.hpp"
#include "engine/object/SceneObject.hpp"
#include "sdk/MoravixSdk.hpp"
#include "shop/vip/UIVipPopup.hpp"
#include "support/Game.hpp"
#include "support/SystemVariable.hpp"
#include "support/TestLog.hpp"
#include "ui/UIManager.hpp"
#include "ui/screens/UILocalizationDebug.hpp"
#include <gtest/gtest.h>

// The members are built before the constructor's body runs, so LANGUAGE is already Russian when
// the assets load. The files must be written before Assets::Load. Ukrainian is listed as a
// language but gets no texts, which lets a test see what happens without a translation.
class LocalizationTest : public testing::Test {
public:
    TestContent content;
    TestLog log;
    SystemVariable language{"LANGUAGE", "ru_RU"};

    LocalizationTest()
    {
        content.Write(
            "assets/texts.json",
            R"([ { "LocalizationConfig": { "moravixLanguages": ["English", "Russian", "Ukrainian"] }, "name": "Texts" } ])");
        // The English texts are patterns. After JSON has taken one backslash away, level reads
        // Level (\d+), and its group catches the number. The pattern of broken never closes its
        // group, so it cannot be used.
        content.Write("texts/English/all.json",
                      R"json({ "level": "Level (\\d+)", "speed": "+(\\d+) speed", "lines": "Two lines",
            "same": "Same", "broken": "Level (", "empty": "", "time_h": "h", "time_m": "m", "time_hour": "hour",
            "vip_popup_times_every": "EVERY 2h" })json");
        // There is no "same" here, so that key exists in English alone. In "lines" JSON leaves a
        // backslash and an n, which the lookup has to turn into a real line break.
        content.Write("texts/Russian/all.json", R"json({ "level": "Уровень (\\d+)", "speed": "+(\\d+) к скорости",
            "lines": "Две\\nстроки", "broken": "Уровень (\\d+)", "empty": "(\\d+)!", "time_h": "ч", "time_m": "мин.",
            "time_hour": "час", "vip_popup_times_every": "КАЖДЫЕ 2 ЧАСА" })json");
        Assets::Load();
    }
    static std::string Get(const std::string& key, const std::string& text)
    {
        return LocalizationConfig::GetLocalizationFromKey(key, text);
    }
};

TEST_F(LocalizationTest, NumbersGoFromTheEnglishTextIntoTheTranslation)
{
    struct Case {
        const char *key, *text, *expected, *logged;
    };
    // For "Level 12" the English pattern catches 12, which then takes the place of the group in
    // the Russian text: "Уровень 12". "Tier 12" gives the same, so the words around the number
    // need not match. A key must match exactly: capitals and a blank at its end make "LEVEL " an
    // unknown one, and the text comes back as it was.
    const Case cases[] = {
        {"level", "Level 12", "Уровень 12", ""},
        {"level", "Tier 12", "Уровень 12", ""},
        {"speed", "+5 speed", "5 к скорости", ""},
        {"lines", "Two lines", "Две\nстроки", ""},
        {"same", "Same", "Same", "Не найдена локализация в ремоуте same|"},
        {"", "Text", "Text", "Пустой ключ для локализации - Text|"},
        {"unknown", "Text", "Text", "Ключ локализации unknown не найден! Text|"},
        {"empty", "5", "!", "en = empty, key = empty|"},
        {"LEVEL ", "Level 3", "Level 3", "Ключ локализации LEVEL  не найден! Level 3|"},
    };
    for (const Case& one : cases) {
        EXPECT_EQ(Get(one.key, one.text), one.expected) << one.key;
        // Take also empties the log, so each row is compared with its own messages alone.
        EXPECT_EQ(log.Take(), one.logged) << one.key;
    }
    EXPECT_EQ(Get("broken", "Level 5"), "Level 5") << "a pattern that makes no sense";
    EXPECT_FALSE(log.Take().empty());
    EXPECT_EQ((LocalizationString{"Level 7", "level", "№ "}.GetText()), "№ Уровень 7");
}

TEST_F(LocalizationTest, DurationsAreTranslatedInOnePass)
{
    using Utilities = LocalizationUtilities;
    const auto get = [](const char* text, Utilities::TimeType type, bool removeColon = false) {
        return Utilities::GetLocalizationTime(text, type, removeColon);
    };
    // Each unit is looked up for itself: h and m become "ч" and "мин.", while d has no text and
    // stays.
    EXPECT_EQ(get("2d 5h 3m", Utilities::TimeType::Reduced), "2d 5ч 3мин.") << "days have no translation";
    // In the full form "hour" is translated as a word. "min" has no text and stays whole; its m is
    // not taken for the short unit.
    EXPECT_EQ(get("1 hour 4 min", Utilities::TimeType::Full), "1 час 4 min");
    EXPECT_EQ(get("5h:3m", Utilities::TimeType::Reduced, true), "5ч 3мин.") << "the language shortens with dots";
    EXPECT_EQ(get("12:30", Utilities::TimeType::Reduced, true), "12:30");
    // 1800 seconds are 30 minutes, and "30мин." replaces "2 ЧАСА" in the translated sentence.
    EXPECT_EQ(UIVipPopup::FormatPeriod(1800), "КАЖДЫЕ 30мин.") << "in place of hours, whatever they are called";
    LocalizationConfig::SetLanguage(MoravixLanguage::Ukrainian);
    // The same call left 12:30 alone in Russian, so whether the colon goes depends on the language
    // and not only on the flag.
    EXPECT_EQ(get("12:30", Utilities::TimeType::Reduced, true), "12 30");
    EXPECT_EQ(get("5h", Utilities::TimeType::Reduced), "5h");

    LocalizationConfig::SetLanguage(MoravixLanguage::Russian);
    // The switch is reached through the type's description, so the name below must follow the
    // field's name and the cast must follow its type.
    auto& config = *LocalizationConfig::Instance();
    *static_cast<bool*>(config.GetType().FindField("_localizationEnable")->In(&config)) = false;
    EXPECT_EQ(Get("level", "Level 3"), "Level 3");
    EXPECT_EQ(get("5h:3m", Utilities::TimeType::Reduced, true), "5h:3m") << "English, like all texts";
}

TEST_F(LocalizationTest, TextsFollowTheLanguage)
{
    SceneObject& object = SceneObject::Create("Label");
    // Asleep until its key has been read, so that the component wakes with its fields filled.
    object.SetActive(false);
    Text& label = object.AddComponent<Text>();
    label.SetText("Level 4");
    const Json settings = Json::Parse(R"({ "_key": "level", "_addStartText": "> " })");
    ContentReader().ReadMembers(TypeInfo::Of(typeid(LocalizationComponent)),
                                &object.AddComponent<LocalizationComponent>(), settings);
    object.SetActive(true);
    content.engine.RunFrame(0.02);
    EXPECT_EQ(label.GetText(), "> Уровень 4");
    LocalizationConfig::SetLanguage(MoravixLanguage::English);
    // No frame is run in between: a label that is awake changes along with the language.
    EXPECT_EQ(label.GetText(), "> Level 4");

    // The label sleeps through this change and has to catch up when it wakes.
    object.SetActive(false);
    LocalizationConfig::ChangeNextLanguage();
    EXPECT_EQ(MoravixSdk::Get().GetLanguage(), MoravixLanguage::Russian);
    object.SetActive(true);
    EXPECT_EQ(label.GetText(), "> Уровень 4");
    // Three languages make the circle: from Russian one step leads to Ukrainian and the next to
    // English.
    LocalizationConfig::ChangeNextLanguage();
    LocalizationConfig::ChangeNextLanguage();
    EXPECT_EQ(MoravixSdk::Get().GetLanguage(), MoravixLanguage::English) << "round and round";
}

TEST_F(LocalizationTest, AccountsKnowTheDevicesLanguage)
{
    const SystemVariable dates("LANG", "de_DE"); // in which a desktop writes them, whatever its words
    // The codes are not simply the first two letters: Hebrew and Indonesian give IW and IN,
    // Serbian gives SH and Belarusian BY. Chinese, Hindi and the plain "C" fall back to EN. In a
    // list such as "ru:en_GB" the first entry decides.
    const std::pair<const char*, const char*> cases[] = {
        {"ru_RU", "RU"}, {"uk_UA", "UK"}, {"he_IL", "IW"}, {"id_ID", "IN"}, {"sr_RS", "SH"},
        {"zh_CN", "EN"}, {"be_BY", "BY"}, {"hi_IN", "EN"}, {"C", "EN"},     {"ru:en_GB", "RU"}};
    for (const auto& [system, code] : cases) {
        const SystemVariable language("LANGUAGE", system);
        EXPECT_EQ(LocalizationUtilities::Get2LetterISOCodeFromSystemLanguage(), code) << system;
    }
    // LC_ALL wins over LANG, which still says de_DE, and the encoding after the dot does not
    // disturb the code.
    const SystemVariable language("LANGUAGE", ""), all("LC_ALL", "ru_RU.UTF-8");
    EXPECT_EQ(LocalizationUtilities::Get2LetterISOCodeFromSystemLanguage(), "RU");
}

TEST(LanguageWindow, ChangesTheLanguageAndBringsItBackWhenItOpensAgain)
{
    Game game;
    const auto open = [&] {
        UIManager::GetModule<UILocalizationDebug>()->Show();
        game.Run(3);
    };
    open();
    EXPECT_TRUE(Shown<Text>("CURRENT:\nEnglish"));
    Tap("Russian");
    game.RunFrame();
    EXPECT_TRUE(Shown<Text>("CURRENT:\nRussian"));

    game.Restart();
    open();
    // Asked only after the window is open again, so this says nothing about the language between
    // the restart and that moment.
    EXPECT_EQ(MoravixSdk::Get().GetLanguage(), MoravixLanguage::Russian);
    EXPECT_EQ(game.CountProblems(), 0);
}

TEST(KeyFinder, ListsEachKeyOnceAndEachTextWithoutOneAndLeavesNumbersOut)
{
    Game game;
    std::string labels =
        R"({ "components": [ { "Text": { "_text": "12/30" } } ] }, { "components": [ { "Text": { "_text": "1 2" } } ] })";
    for (const std::string key : {"unheard_of", "lvl", "unheard_of", "lvl", "", ""})
        labels += R"(, { "components": [ { "Text": { "_text": "Word" } }, { "LocalizationComponent": { "_key": ")" +
                  key + "\" } } ] }";
    // The parent is inactive, so the finder must also look into objects that sleep.
    const SceneObject& top = game.Add(R"({ "active": false, "children": [ )" + labels + " ] }");

    LocalizationKeyFinder finder;
    finder.FindLocalizationComponents({&top});
    // A second search without clearing adds to the first. In its log the counts start anew, hence
    // the same message twice, but afterwards unheard_of stands in the new keys once for each
    // search, and lvl only once in the old ones.
    finder.FindLocalizationComponents({&top});
    EXPECT_EQ(game.CountLogged("компоненты: 4\nНе локализированные компоненты: 3\nНовые ключи: 1\nСтарые ключи: 1"), 2);
    EXPECT_EQ(finder.StringNewKeys(), "unheard_of\nunheard_of\n");
    EXPECT_EQ(finder.StringOldKeys(), "lvl\n");

    // These flags take the place of the default ones: the earlier finds are dropped, and the same
    // labels add no new key.
    finder.FindLocalizationComponents({&top}, LocalizationKeyFinder::clearOnFind | LocalizationKeyFinder::findQuests);
    EXPECT_TRUE(finder.NewKeys().empty());
}
