/*
 * Saves a game made with one set of numbers, starts it again with another, and checks which side
 * wins: what a designer sets must come from the new content, and what has changed in play from the
 * save. StartWith writes the content and enters the game, and Ada fetches a value from the running
 * one, so a reference has to be fetched again after each StartWith.
 */
#include "engine/data/Assets.hpp"
#include "expeditions/progress/ExpeditionData.hpp"
#include "player/Clearing.hpp"
#include "player/movement/Endurance.hpp"
#include "save/data/DataContainer.hpp"
#include "ui/haptics/TapticConfig.hpp"
#include "villagers/needs/NeedMeters.hpp"
#include "villagers/needs/SickData.hpp"

/// What a designer tunes reaches everybody, also those who have saved before.
class TunedContent : public Clearing {
protected:
    /// With this number wherever there is one, and these words.
    void StartWith(const std::string& number, const std::string& words)
    {
        // The number is pasted in as text: "2" gives 2, a maximum of 12 and an expense of 0.2, and
        // "4" gives 4, 14 and 0.4. IsCanBeSick is true for "2" alone.
        WriteContent("assets/haptics.json", R"([ { "name": "Taptic Config", "TapticConfig": { "_presets": [
            { "type": "PourTree", "minBPM": )" + number +
                                                R"( }, { "type": "PourFire" } ] } } ])");
        WriteContent("assets/dunes.json",
                     R"([ { "name": "Dunes", "ExpeditionData": { "EnterLocalizationKey": ")" + words + R"(" } } ])");
        // Leaves two braces open, so that the caller can add members such as NeedCountRange before
        // closing them.
        const auto meter = [&](const std::string& name, const std::string& value) {
            return R"({ ")" + name + R"(Data": { ")" + value + R"(Value": 9, "SubstractPerSecond": )" + number +
                   R"(, "Max)" + value + R"(Value": 1)" + number;
        };
        Enter(
            R"({ "id": "ada", "name": "Ada", "components": [ { "DataContainer": { "_saveData": true, "_internalData": [ )" +
                meter("Thirst", "Thirst") + " } }, " + meter("Starve", "Starve") + " } }, " +
                meter("BuyDesire", "Desire") + R"(, "NeedCountRange": { "x": 1, "y": )" + number +
                R"( } } }, { "SickData": { "IsCanBeSick": )" + (number == "2" ? "true" : "false") +
                R"( } }, { "Endurance": { "_miningExpense": 0.)" + number + " } } ] } } ] }",
            {"ada"});
    }
    template <class T> static T& Ada()
    {
        return *Scenes::RequireObject("Ada").Require<DataContainer>().TryGetValue<T>();
    }
};

TEST_F(TunedContent, ReachesThoseWhoHaveSavedAndLeavesThemWhatHasChangedInPlay)
{
    StartWith("2", "closed_until_spring");
    // Unlike the 9 in the content, so about 5 after the restart can only come from the save.
    Ada<ThirstData>().Level = 5;
    Ada<StarveData>().Enabled = false;
    Ada<BuyDesireData>().NeedCount = 3;
    Ada<SickData>().SetActivate(true);
    Ada<Endurance>().ApplyMiningExpense();
    // PourFire alone is named. After the restart it keeps its 77, while PourTree follows the
    // content from 2 to 4.
    TapticConfig::GetInstance()->SetPresets({{.type = TapticType::PourFire, .minBPM = 77}});
    Save();

    StartWith("4", "closed_until_summer");
    for (const NeedMeter* meter :
         std::initializer_list<NeedMeter*>{&Ada<ThirstData>(), &Ada<StarveData>(), &Ada<BuyDesireData>()}) {
        EXPECT_EQ(meter->SubstractPerSecond, 4) << meter->GetType().name;
        EXPECT_EQ(meter->MaxLevel, 14) << meter->GetType().name;
    }
    EXPECT_EQ(Ada<BuyDesireData>().NeedCountRange.y, 4);
    EXPECT_FALSE(Ada<SickData>().IsCanBeSick);
    EXPECT_EQ(TapticConfig::GetInstance()->GetMinBPM(TapticType::PourTree), 4);
    EXPECT_EQ(Assets::Require<ExpeditionData>("Dunes").EnterLocalizationKey, "closed_until_summer");

    EXPECT_NEAR(Ada<ThirstData>().Level, 5, 0.5);
    EXPECT_FALSE(Ada<StarveData>().Enabled);
    EXPECT_EQ(Ada<BuyDesireData>().NeedCount, 3);
    EXPECT_EQ(Ada<SickData>().CurrenValue, SickData::MinValue);
    // One expense of 0.2 was saved as 0.8. The next one costs the new 0.4, which leaves 0.4.
    EXPECT_FLOAT_EQ(Ada<Endurance>().GetFillAmount(), 0.8f);
    Ada<Endurance>().ApplyMiningExpense();
    EXPECT_FLOAT_EQ(Ada<Endurance>().GetFillAmount(), 0.4f);
    EXPECT_EQ(TapticConfig::GetInstance()->GetMinBPM(TapticType::PourFire), 77);
}

TEST_F(TunedContent, ReachesThoseWhoHaveSavedTheirVibrationsWithAnOlderVersion)
{
    StartWith("2", "");
    Save();
    std::string save = Files::Read(file);
    // The record is a text inside the document, hence the backslashes before its quotes.
    const std::string now = R"({\"presets\":[],\"areTuned\":true})";
    // If the text is not found, replace throws, so the test cannot pass on an unchanged save.
    save.replace(save.find(now), now.size(), R"({\"presets\":[{\"type\":8,\"minBPM\":2,\"maxBPM\":240}]})");
    Files::Write(file, save);
    StartWith("4", "");
    EXPECT_EQ(TapticConfig::GetInstance()->GetMinBPM(TapticType::PourTree), 4);
}
