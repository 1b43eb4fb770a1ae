#include "play/Chapter.hpp"
#include "upgrades/bench/UpgradeBenchEquipment.hpp"

class ScrapyardChapter : public Chapter {
protected:
    void Stock(std::initializer_list<std::pair<const char*, int>> goods)
    {
        for (const auto& [item, count] : goods) Give(item, count);
    }
    /// By the stick, on the way that agents would take.
    bool WalksTo(Vector3 goal)
    {
        newcomer.WalkTo(goal, 0.5f);
        return Distance(Newcomer::Position(), goal) < 1;
    }
    static void PutAt(Vector3 place) { QuestPlayer::Find()->SetPosition(place); }
};

TEST_F(ScrapyardChapter, ANewcomerSharpensHisPickaxeAndOpensTheDoorForGood)
{
    constexpr Vector3 before{16, 0, -24}, behind{21, 0, -24};
    game.Run(3);
    SkipTo("Scrapyard");
    PutAt(before);
    EXPECT_FALSE(WalksTo(behind));
    Stock({{"Wood", 5}, {"Plank", 28}, {"Stone", 12}, {"Screw", 26}});
    PutAt({10, 0, 2});
    Play("Sharpen the pickaxe to level 3 and open the scrapyard", 5);
    EXPECT_EQ(Carried("Screw"), 0);
}
