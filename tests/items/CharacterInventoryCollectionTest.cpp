/*
 * Checks how the bag counts, limits and reports its items, without a running game. The fixture
 * writes five items as content and makes a bag with few slots; Listen then records its events as
 * text, and Heard returns that text and empties it, so an expectation covers what happened since
 * the last call. A small wallet stands in for the player's money, to see that bag and wallet
 * follow each other without echoes.
 */
#include "items/inventory/CharacterInventoryCollection.hpp"
#include "engine/data/TestContent.hpp"
#include "save/user/ICurrencyVallet.hpp"
#include "support/Item.hpp"
#include "support/TestLog.hpp"
#include <gtest/gtest.h>

namespace {

struct TestNoStone final : Object, IConstraint {
    bool CanAddElement(const CharacterInventoryCollection&, const InventoryElement& element) const override
    {
        return element.name != "Stone";
    }
};

/// Holds one kind of money.
struct TestWallet final : Object, ICurrencyVallet {
    int money = 0;
    int GetMoneys(bool, MoneyType) const override { return money; }
    void AddMoneys(int value, MoneyType type, bool, std::optional<float>, const std::string& place) override
    {
        money += value;
        OnMoneysChanged(value, type, ChangeType::add, place);
    }
    void RemoveMoneys(int value, MoneyType type, bool, std::optional<float>, const std::string& place) override
    {
        // The money stops at 0, yet the event names the full value that was asked for.
        money = std::max(money - value, 0);
        OnMoneysChanged(value, type, ChangeType::remove, place);
    }
};

struct CharacterInventoryCollectionTest : testing::Test, TestContent {
    TestLog log;
    std::shared_ptr<CharacterInventoryCollection> bag;
    std::string heard;

    CharacterInventoryCollectionTest()
    {
        std::string items;
        for (const std::string name : {"Cap", "Screw", "Stone", "Wood", "Plank"})
            items += (items.empty() ? "" : ",") + (R"({ "name": ")" + name) +
                     R"(", "CommonItem": { "_displayName": "x" } })";
        Write("assets/items.json", "[" + items + "]");
        // Four kinds fit in; the 1000 below counts the pieces of all kinds together.
        bag = MakeOwned<CharacterInventoryCollection>(4);
        bag->SetMaxItems(1000);
    }
    std::string Content() const
    {
        std::string text;
        for (const auto& slot : bag->GetSlots()) text += slot->element->name + std::to_string(slot->amount) + " ";
        return text;
    }
    /// From now on, each change as "Wood 4>6+place "; "Wood(gone)" when its slot is not there any more.
    void Listen()
    {
        bag->OnChanged.Add(&engine, [this] { heard += "! "; });
        bag->OnSlotChanged.Add(&engine, [this](const ChangeArgs& change) {
            heard += change.element->name + (bag->HasSlot(change.element) ? " " : "(gone) ") +
                     std::to_string(change.oldAmount) + ">" + std::to_string(change.newAmount) +
                     (change.type == Items::ChangeType::Add ? "+" : "-") + change.place + " ";
        });
    }
    std::string Heard() { return std::exchange(heard, {}); }
};

TEST_F(CharacterInventoryCollectionTest, EveryChangeIsTold)
{
    Listen();
    const auto wood = Item("Wood");
    bag->Add(wood, 5, "tree");
    EXPECT_EQ(Heard(), "! Wood 0>5+tree ");
    // Adding nothing is still told, as a change from 5 to 5 that does not count as an addition.
    bag->Add(wood, 0);
    EXPECT_EQ(Heard(), "! Wood 5>5- ");
    bag->Add(MakeOwned<InventorySlot>(wood, 2), "chest");
    EXPECT_EQ(Heard(), "! Wood 5>7+chest ");
    // Asking for more than there is succeeds. The event carries the bare 7 - 10 = -3 and comes
    // after the slot has gone, unlike that of RemoveSlot below.
    EXPECT_TRUE(bag->Remove(wood, 10, "fire"));
    EXPECT_EQ(Heard(), "! Wood(gone) 7>-3-fire ");
    EXPECT_FALSE(bag->Remove(wood, 1));
    // Without a slot this does nothing: it neither makes one nor tells of it.
    bag->SetAmount(wood, 1);
    EXPECT_EQ(Heard(), "");
    bag->Add(wood, 4);
    Heard();
    bag->RemoveSlot(wood, "theft");
    EXPECT_EQ(Heard(), "! Wood 4>0-theft ") << "the slot goes after the event";
    EXPECT_EQ(Content(), "");
    bag->Add(wood, 4);
    Heard();
    // Emptying the bag gives the general event but none for its slots.
    bag->Clear();
    EXPECT_EQ(Heard(), "! ");
}

TEST_F(CharacterInventoryCollectionTest, ThereIsRoomForSoManyKindsAndPieces)
{
    TestNoStone rule;
    // The null entry is passed over and the rule behind it still counts.
    bag->constraints.AddRange({nullptr, &rule});
    EXPECT_FALSE(bag->Add(Item("Stone"), 1)) << "a rule is against it";
    for (const char* name : {"Wood", "Screw", "Cap", "Plank"}) EXPECT_TRUE(bag->Add(Item(name), 1));
    EXPECT_FALSE(bag->CanAddElement(Item("Stone")));
    bag->constraints = {};
    EXPECT_FALSE(bag->Add(Item("Stone"), 1)) << "no slot is free";
    // A refusal by a rule and a lack of slots give the same text. CanAddElement logs nothing,
    // hence two and not three.
    const std::string warning = "PlayerInventory.Add() dont add element Stone. Inventory is full.|";
    EXPECT_EQ(log.Take(), warning + warning);

    // With 4 pieces there, 995 more make 999, which is below 1000. So the next 50 are let in
    // whole, and at 1049 nothing more is.
    EXPECT_TRUE(bag->Add(Item("Wood"), 995));
    EXPECT_TRUE(bag->Add(Item("Wood"), 50)) << "the last addition may go beyond";
    EXPECT_FALSE(bag->Add(Item("Wood"), 1));
    EXPECT_FALSE(bag->Add(nullptr, 1));

    bag->AddAnyway(Item("Stone"), 3);
    EXPECT_EQ(bag->GetAmount(Item("Stone")), 3);
    // 1046 plus the largest int would overflow, so the amount stops at that int. A whole slot is
    // taken in although the limit is passed.
    bag->Add(MakeOwned<InventorySlot>(Item("Wood"), std::numeric_limits<int>::max()));
    EXPECT_EQ(bag->GetAmount(Item("Wood")), std::numeric_limits<int>::max());
}

TEST_F(CharacterInventoryCollectionTest, PricesAreComparedWithWhatIsThere)
{
    bag->Add(Item("Wood"), 2);
    bag->Add(Item("Screw"), 4);
    InventoryCollection price;
    EXPECT_TRUE(bag->Has(price));
    price.Add(Item("Screw"), 4);
    price.Add(Item("Wood"), 5);
    price.Add(Item("Stone"), 1);
    // The screws alone are covered, 4 of 4. Wood, 2 of 5, comes before Stone in the price and so
    // is the first deficit.
    EXPECT_EQ(bag->HasCount(price), 1);
    EXPECT_EQ(bag->TryGetFirstDeficitResource(price)->element, Item("Wood"));
    price.RemoveSlot(0);
    EXPECT_TRUE(bag->HasAnyResource(price)) << "one piece is enough";
    EXPECT_FALSE(bag->HasAnyResource(price, true));
    EXPECT_TRUE(bag->HasAnyResource(price, true, 50, 1, 10)) << "2 of 5";
    // GetCount tells a missing slot by -1, where GetAmount gives 0.
    EXPECT_EQ(bag->GetCount(Item("Stone")), -1);
    EXPECT_EQ(bag->GetAmount(Item("Stone")), 0);
}

TEST_F(CharacterInventoryCollectionTest, MoneyIsTheSameInTheWallet)
{
    TestWallet wallet;
    bag->SetSyncCurrency(Item("Cap"), wallet, MoneyType::SoftCurrency, SyncType::Sync);
    Listen();
    bag->Add(Item("Cap"), 10, "pickup");
    EXPECT_EQ(wallet.money, 10);
    // The wallet's own event comes back to the bag and must not add the 10 again or be told twice.
    EXPECT_EQ(Heard(), "! Cap 0>10+pickup ");
    wallet.RemoveMoneys(3, MoneyType::SoftCurrency, false, {}, "shop");
    EXPECT_EQ(Heard(), "! Cap 10>7- ");
    wallet.AddMoneys(5, MoneyType::HardCurrency, false, {}, "");
    EXPECT_EQ(Heard(), "") << "another currency";
    // Set without an event, so the bag keeps its 7. The 50 below show that it takes over the
    // wallet's total and does not add to its own.
    wallet.money = 0;

    for (const char* name : {"Wood", "Screw", "Stone"}) bag->Add(Item(name), 400);
    wallet.AddMoneys(50, MoneyType::SoftCurrency, false, {}, "gift");
    EXPECT_EQ(bag->GetAmount(Item("Cap")), 50) << "though the bag is full";
    bag.reset();
    // The wallet outlives the bag, so its event must not reach a listener that is gone.
    wallet.AddMoneys(1, MoneyType::SoftCurrency, false, {}, "");
}

TEST_F(CharacterInventoryCollectionTest, GemsGoOnIntoTheWallet)
{
    TestWallet wallet;
    bag->SetSyncCurrency(Item("Cap"), wallet, MoneyType::HardCurrency, SyncType::TransferFromInventory);
    Listen();
    bag->Add(Item("Cap"), 7);
    EXPECT_EQ(wallet.money, 7);
    // The removal happens inside the addition, so its event arrives first, and by then the slot is
    // gone for both.
    EXPECT_EQ(Heard(), "! ! Cap(gone) 7>0- Cap(gone) 0>7+ ");
}

} // namespace
