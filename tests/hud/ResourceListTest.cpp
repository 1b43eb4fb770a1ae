/*
 * Drives the resource list through a running game: a test fills the bag, lets time pass and reads
 * back which rows stand where. Each test begins with Carry. Changes then go into the bag rather
 * than into the rows, and Rows turns the row order of the scene into a short string such as
 * "H*ABCDFJ". Private settings are reached through the type description, so the cast there must
 * match the type of the field.
 */
#include "engine/canvas/Mask.hpp"
#include "engine/canvas/controls/ScrollView.hpp"
#include "hud/resource_list/UIResourceList.hpp"
#include "hud/resource_list/UIResourceListSorting.hpp"
#include "hud/resource_list/UIResourceSlotPanel.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "player/Clearing.hpp"
#include "support/Shown.hpp"

/// Letters stand for items: A to J are those of the order list, X and Y are not on it, and Z is on the black list.
class ResourceListTest : public Clearing {
protected:
    // The place of a letter here is its index into names below, so both must keep the same length
    // and order.
    static constexpr std::string_view letters = "ABCDEFGHIJXYZ";
    static CommonItem* Of(char letter)
    {
        constexpr const char* names[] = {"Wood",    "Stone", "Plank",  "Screw", "Metal Plate", "Water", "Corn",
                                         "Gas Can", "Chips", "Tomato", "Meal",  "Aloe",        "Cap"};
        return Item(names[letters.find(letter)]);
    }
    /// He starts the game with 2 of each.
    void Carry(std::string_view items)
    {
        Enter();
        for (const char letter : items) Bag().Add(Of(letter), 2);
        Enter();
        Run(1);
    }
    static UIResourceList& List() { return *DiNodeExternal::Get<UIResourceList>(); }
    static UIResourceSlotPanel& Row(char letter) { return *List().FindPanel(Of(letter)); }
    /// From the top; a star follows each that is highlighted.
    static std::string Rows()
    {
        std::string rows;
        for (const auto* row : List().Owner().GetComponentsInChildren<UIResourceSlotPanel>(SceneObject::Search::All)) {
            // Compares the row's item with that of one letter after the other; an item without a
            // letter would lead past the end.
            rows += *std::ranges::find(letters, row->element(), Of);
            if (row->Owner().RequireChild("Lifted").IsActive()) rows += '*';
        }
        return rows;
    }
};

TEST_F(ResourceListTest, RowsComeAndGoWithWhatHeCarries)
{
    Carry("YCXA");
    EXPECT_EQ(Rows(), "ACYX");
    Bag().Add(Of('B'), 17);
    Bag().Add(Of('Z'), 1);
    // 17 - 4 leaves the 13 that is looked for below, while 2 - 2 takes the Wood row away.
    Bag().Remove(Of('B'), 4);
    Bag().Remove(Of('A'), 2);
    Wait(0.5);
    EXPECT_EQ(Rows(), "BCYX") << "while all are in view, none is lifted";
    EXPECT_EQ(Shown<UIResourceSlotPanel>("13"), &Row('B'));

    // What changes while the list is switched off must show as soon as it is on again, with no
    // wait in between.
    List().Owner().SetActive(false);
    Bag().Add(Of('A'), 1);
    List().Owner().SetActive(true);
    EXPECT_EQ(Rows(), "ABCYX");
}

TEST_F(ResourceListTest, ARowThatChangesIsLiftedForThreeSeconds)
{
    Carry("BDFHJAC");
    Bag().Add(Of('H'), 1);
    EXPECT_EQ(Rows(), "H*ABCDFJ");
    Wait(2.9);
    EXPECT_EQ(Rows(), "H*ABCDFJ");
    Wait(0.2);
    EXPECT_EQ(Rows(), "ABCDFHJ");

    auto& sorting = *DiNodeExternal::Get<UIResourceListSorting>();
    *static_cast<float*>(sorting.GetType().FindField("_timePriority")->In(&sorting)) = 0;
    Bag().Add(Of('H'), 1);
    EXPECT_EQ(Rows(), "ABCDFHJ") << "nor at all, if the designer wants none";
}

TEST_F(ResourceListTest, LiftedRowsKeepTheirRank)
{
    Carry("ABCDEFGX");
    Bag().Remove(Of('C'), 1);
    // X changes too but gets no star, as it is not on the order list.
    Bag().Add(Of('X'), 1);
    EXPECT_EQ(Rows(), "C*ABDEFGX");
    Wait(1);
    Bag().Add(Of('G'), 1);
    Wait(1);
    // This renews C at 2 s, so it stays until 5; G was lifted at 1 s and ends at 4. At 4.5 s C
    // alone is left.
    Bag().Add(Of('C'), 1);
    Bag().Remove(Of('E'), 2);
    EXPECT_EQ(Rows(), "C*G*ABDFX");
    Wait(2.5);
    EXPECT_EQ(Rows(), "C*ABDFGX");

    auto& sorting = *DiNodeExternal::Get<UIResourceListSorting>();
    // A negative time does not run out, and the rows follow the order given here. J is not carried
    // and gets no row.
    sorting.UpdateSorting({Of('F'), Of('J'), Of('B')}, -1);
    Wait(5);
    EXPECT_EQ(Rows(), "F*B*ACDGX");
    sorting.ResetToPriority({Of('F'), Of('B')});
    EXPECT_EQ(Rows(), "ABCDFGX");
}

TEST_F(ResourceListTest, ALongListIsDraggedAndJumpsBackAtAChange)
{
    Carry("ABCDEFG");
    Wait(1);
    const auto offset = [] { return List().Require<ScrollView>().GetContent()->GetAnchoredPosition().y; };
    const auto fade = [] { return List().Require<Mask>().GetFade().y; };
    EXPECT_GT(fade(), 0) << "more rows lie below";
    Drag(Row('E'), {0, 150});
    Wait(1);
    EXPECT_GT(offset(), 70);
    EXPECT_EQ(fade(), 0);
    Bag().Add(Of('G'), 1);
    EXPECT_EQ(offset(), 0);

    // Lets the three seconds of G pass, so that it stands at its usual place again.
    Wait(4);
    using Scroll = UIResourceList::ScrollType;
    *static_cast<Scroll*>(List().GetType().FindField("_scrollType")->In(&List())) = Scroll::ToElement;
    Bag().Add(Of('G'), 1);
    Wait(0.5);
    EXPECT_EQ(Shown<UIResourceSlotPanel>("4"), &Row('G')) << "where it stands now";
}
