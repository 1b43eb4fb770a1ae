/*
 * Checks that the player's bag survives a save and a reload, and that the items standing for money
 * agree with the wallet. FillPlayer describes the world, Start opens it, and a later Start reads
 * back what Save wrote, so the order of these calls matters. Bag gives the live collection and
 * Content turns it into text to compare. The wallet's amounts are static and so pass from one
 * Start to the next.
 */
#include "items/inventory/CharacterInventory.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "save/SavedGame.hpp"
#include "save/user/ICurrencyVallet.hpp"
#include "support/Item.hpp"

namespace {

/// Outlives the game, as the saved one does.
class TestPurse final : public Component, public ICurrencyVallet {
public:
    DESCRIBED(TestPurse);
    static constexpr int order = -100;
    // Indexed by int(type), so 0 and 1 are the valid indexes. No test sets both amounts back, so a
    // new test must not count on zeros.
    static inline int money[2] = {};

    int GetMoneys(bool, MoneyType type) const override { return money[int(type)]; }
    void AddMoneys(int value, MoneyType type, bool, std::optional<float>, const std::string& place) override
    {
        // The amount changes before the event goes out, so a listener that calls GetMoneys reads
        // the new total.
        money[int(type)] += value;
        OnMoneysChanged(value, type, ChangeType::add, place);
    }
    void RemoveMoneys(int value, MoneyType type, bool, std::optional<float>, const std::string& place) override
    {
        money[int(type)] -= value;
        OnMoneysChanged(value, type, ChangeType::remove, place);
    }

protected:
    void OnWake() override { DiNodeExternal::Add(*this); }
};
DESCRIBE(TestPurse) {}

/// The player's inventory, in a world with money.
struct InventoryTest : SavedGame {
    InventoryTest()
    {
        WriteContent("assets/items.json", R"([
            { "name": "Items", "InventoryRoot": {} },
            { "name": "Cap", "CommonItem": { "_displayName": "Cap" } },
            { "name": "Ruby", "CommonItem": { "_displayName": "Ruby" } },
            { "name": "Screw", "CommonItem": { "_displayName": "Screw" } },
            { "name": "Stone", "CommonItem": { "_displayName": "Stone" } },
            { "name": "Wood", "CommonItem": { "_displayName": "Wood" } } ])");
        FillPlayer("");
    }
    // Takes raw JSON members without a leading comma, which is put in here unless the text is
    // empty. Call it before Start.
    void FillPlayer(const std::string& members, int capacity = 4) const
    {
        FillWorld(
            R"({ "id": "player", "components": [ { "DiNode": {} }, { "TestPurse": {} }, { "CharacterInventory": {
            "_maxItems": 1000, "_collectionExternalKey": "player-inventory-collection",
            "_externalSave": true, "_externalKey": "player-inventory", "_root": "Items", "_capacity": )" +
                std::to_string(capacity) + (members.empty() ? "" : "," + members) + "} } ] }",
            "");
    }
    static CharacterInventoryCollection& Bag()
    {
        return *DiNodeExternal::Get<CharacterInventoryCollection>("player-inventory-collection");
    }
    std::string Content() const
    {
        std::string text;
        for (const auto& slot : Bag().GetSlots()) text += slot->element->name + std::to_string(slot->amount) + " ";
        return text;
    }
};

TEST_F(InventoryTest, ItComesBackWithTheSavedGame)
{
    FillPlayer(R"("_startItems": [ { "CommonItemSerialized": { "element": "Wood", "amount": 5 } } ])");
    Start();
    Run(1);
    EXPECT_EQ(Content(), "Wood5 ");
    Bag().Add(Item("Screw"), 25);
    Save();
    const std::string type =
        "Core.InventorySystem.InventorySlot, Inventory, Version=0.0.0.0, Culture=neutral, PublicKeyToken=null";
    // A slot's data is JSON kept as a string inside JSON, hence the escaped quotes.
    EXPECT_EQ(Saved("", "player-inventory"),
              R"({"inventoryItems":[{"slotTypeName":")" + type +
                  R"(","slotDataJson":"{\"uniqueKey\":\"Wood\",\"amount\":5}"},{"slotTypeName":")" + type +
                  R"(","slotDataJson":"{\"uniqueKey\":\"Screw\",\"amount\":25}"}]})");
    Start();
    Run(1);
    EXPECT_EQ(Content(), "Wood5 Screw25 ") << "who has a saved game gets no second start";

    // One place for two saved slots: the capacity does not cut down what is loaded.
    FillPlayer("", 1);
    Start();
    EXPECT_EQ(Content(), "Wood5 Screw25 ") << "what was inside stays inside";
}

TEST_F(InventoryTest, LoadedMoneyAndTheWalletAgree)
{
    FillPlayer(R"("_softMoneyItem": "Cap", "_hardMoneyItem": "Ruby")");
    Start();
    auto& money = TestPurse::money;
    Bag().Add(Item("Cap"), 120);
    Bag().Add(Item("Ruby"), 7);
    Save();
    // Caps stay in the bag as a slot, while the rubies show up in the wallet alone.
    EXPECT_EQ(Content(), "Cap120 ");
    EXPECT_EQ(money[1], 7);

    // Makes the two disagree: the save holds 120 caps, the wallet 100. The loaded bag wins.
    money[0] = 100;
    Start();
    EXPECT_EQ(money[0], 120) << "what the bag holds counts";
    // The wallet still has 120 after this, so the next Start finds a save without caps and fills
    // the slot from the wallet.
    Bag().RemoveSlot(0); // tells nobody
    Save();
    Start();
    EXPECT_EQ(Content(), "Cap120 ") << "what it lacks comes from the wallet";
    EXPECT_EQ(money[1], 7);
}

} // namespace
