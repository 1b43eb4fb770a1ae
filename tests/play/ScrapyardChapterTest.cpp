#include "play/Chapter.hpp"
#include "resources/nodes/ExtractableResource.hpp"

class ScrapyardChapter : public Chapter {
protected:
    /// With the road between the Yard and the Square open, as the steps before it leave it.
    void Begin(std::string_view step)
    {
        game.Run(3);
        SkipTo(step);
        for (auto* heap : Scenes::FindObject("Barricade")->GetComponentsInChildren<ExtractableResource>({}))
            heap->ExtractFully();
        Restart();
    }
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
    Begin("Scrapyard");
    PutAt(before);
    EXPECT_FALSE(WalksTo(behind));
    Stock({{"Wood", 5}, {"Plank", 28}, {"Stone", 12}, {"Screw", 26}});
    PutAt({10, 0, 2});
    Play("Sharpen the pickaxe to level 3 and open the scrapyard", 5);
    EXPECT_EQ(Carried("Screw"), 0);
}
