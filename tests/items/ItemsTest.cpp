/*
 * Covers the item assets and the collections that count them: looking up extras, making pickup
 * objects, the registry, the arithmetic of slots, and saving and loading. The fixture writes a
 * small set of assets and loads them, and the tests then fetch items by name. Describe turns a
 * collection into text in the order of its slots, so the tests compare order as well as amounts.
 * Messages gather in the log until Take empties it, which lets a test check exactly what was
 * reported.
 */
#include "engine/canvas/drawing/Sprite.hpp"
#include "engine/data/Assets.hpp"
#include "engine/data/TestContent.hpp"
#include "items/elements/IPickUpResource.hpp"
#include "items/elements/InventoryRoot.hpp"
#include "items/inventory/InventoryCollectionExtension.hpp"
#include "spare/items/InventoryCollectionSerialized.hpp"
#include "support/Item.hpp"
#include "support/TestLog.hpp"
#include <gtest/gtest.h>

namespace {

class TestPickUp final : public Component, public IPickUpResource {
public:
    DESCRIBED(TestPickUp);
    // The second number keeps what the first was at waking, which tells whether SetResourceAmount
    // came before or after it.
    int amount = 0, amountWhenItWoke = 0;
    void TweenTo(IResourceRecipient&, SceneObject&) override {}
    void IgnorePickUpAnimation_Play() override {}
    void Destroy() override {}
    Ref<CommonItem> resourceType() const override { return nullptr; }
    int resourceAmount() const override { return amount; }
    void SetResourceAmount(int value) override { amount = value; }

protected:
    void OnWake() override { amountWhenItWoke = amount; }
};
DESCRIBE(TestPickUp) {}

struct ItemsTest : testing::Test, TestContent {
    TestLog log;
    ItemsTest()
    {
        Write("templates/Heap.json", R"({ "scale": [3, 3, 3], "components": [ { "TestPickUp": {} } ] })");
        // The odd entries are there on purpose: Stone is listed twice, Key is not listed and has
        // no display name, the first cargo has no reference, and two extras share the name Tool.
        Write("assets/items.json", R"([
            { "name": "Registry", "InventoryRoot": { "_elements": ["Stone", "Wood", "Stone"] } },
            { "name": "Wood", "CommonItem": { "_displayName": "Wood",
                "_attachedTemplates": [ { "name": "cargo" }, { "name": "cargo", "reference": "Heap" } ],
                "_optionalDataArray": [
                    { "Description": { "_name": "Tool", "_text": "An axe" } },
                    { "SpriteRef": { "_name": "UI", "_sprite": "Leaf" } },
                    { "ConfigAssetRef": { "_name": "Tool", "_scriptable": "Stone" } },
                    { "ConfigAssetRef": { "_name": "Nothing" } },
                    { "TemplateRef": { "_name": "Look", "_sceneObject": "Heap" } },
                    { "CountValue": { "_name": "TimeInSec", "_count": 60 } } ] } },
            { "name": "Stone", "CommonItem": { "_displayName": "Stone" } },
            { "name": "Key", "CommonItem": {} },
            { "name": "Leaf", "Sprite": {} } ])");
        // Must follow both writes, since the tests look up what was loaded here.
        Assets::Load();
    }
    static InventoryRoot& Registry() { return Assets::Require<InventoryRoot>("Registry"); }
    /// What the game says about the collection.
    static std::string Describe(const IInventory& inventory)
    {
        std::string text;
        for (const auto& slot : inventory.GetSlots()) text += slot->element->name + std::to_string(slot->amount) + " ";
        return text;
    }
};

TEST_F(ItemsTest, ExtrasAreFoundByNameAndKind)
{
    const CommonItem& wood = *Item("Wood");
    CountValue* time;
    ASSERT_TRUE(wood.TryFindVariable("TimeInSec", time));
    EXPECT_EQ(time->Value(), 60);
    CommonItem* tool;
    // The first extra named Tool is a Description, which cannot give a CommonItem, so the search
    // goes on to the second and unwraps its reference to Stone.
    EXPECT_TRUE(wood.TryFindVariable("Tool", tool)) << "the text of that name does not fit";
    EXPECT_EQ(tool, Item("Stone"));
    Sprite* picture;
    // Without a name the kind alone decides.
    EXPECT_TRUE(wood.TryFindVariable(picture));
    EXPECT_EQ(picture->name, "Leaf");
    TestPickUp* part;
    // A template can be asked for one of its components directly.
    EXPECT_TRUE(wood.TryFindVariable("Look", part));
    EXPECT_TRUE(part);

    // True means that the extra exists, not that the pointer can be used: an empty reference sets
    // it to null.
    EXPECT_TRUE(wood.TryFindVariable("Nothing", tool)) << "it refers to nothing";
    EXPECT_FALSE(tool);
    InventoryRoot* other;
    EXPECT_FALSE(wood.TryFindVariable("Tool", other)) << "of another kind";
    EXPECT_FALSE(wood.TryFindVariable("timeinsec", time));
}

TEST_F(ItemsTest, AnItemAppearsAsTheFirstTemplateThatFits)
{
    // The first cargo names no template and is passed over.
    EXPECT_EQ(Item("Wood")->GetTemplate("cargo")->name, "Heap");
    EXPECT_EQ(Item("Stone")->CreatePickUpObject(5), nullptr);

    SceneObject* const heap = Item("Wood")->CreatePickUpObject(5);
    ASSERT_TRUE(heap && heap->IsActiveInHierarchy());
    // The template's own scale of 3 does not carry over to the pickup.
    EXPECT_EQ(heap->GetLocalScale(), Vector3::one);
    // The amount has to be set before the object wakes; set afterwards, this would read 0.
    EXPECT_EQ(heap->Require<TestPickUp>().amountWhenItWoke, 5);
}

TEST_F(ItemsTest, TheRegistryForgetsNoItem)
{
    // Stone stands at 0 and at 2, and the first place is its id.
    EXPECT_EQ(Registry().GetId(Item("Stone")), 0) << "listed twice";
    EXPECT_EQ(Registry().FindElement("Key"), Item("Key")) << "not listed";
    EXPECT_EQ(Registry().FindElement("wood"), nullptr);
    EXPECT_EQ(Registry().GetId(nullptr), -1);
    EXPECT_EQ(log.Take(), "У ресурса Key не назначено displayNameWithoutLocalization.|");
}

TEST_F(ItemsTest, CollectionsCountWithoutLimits)
{
    InventoryCollection price;
    std::string heard;
    // Writes down the amount in the slot it is handed, which turns out to be what was added and
    // not the new total.
    price.OnItemAdded.Add(&engine, [&](InventorySlot& slot) { heard += "+" + std::to_string(slot.amount) + " "; });
    price.OnChanged.Add(&engine, [&] { heard += Describe(price) + "| "; });

    price.Add(Item("Wood"), 5);
    // There is no Stone yet, so removing 3 opens a slot that holds -3.
    price.Remove(Item("Stone"), 3);
    // 5 plus the largest int stays at the largest int instead of wrapping round to a negative
    // number.
    price.Add(Item("Wood"), std::numeric_limits<int>::max());
    // Sets by the index of the slot. Wood stays in the list with 0, as setting an amount does not
    // remove a slot.
    price.Set(0, 0);
    // Additions are heard before the change they cause, while Remove and Set raise the change
    // alone.
    EXPECT_EQ(heard, "+5 Wood5 | Wood5 Stone-3 | +2147483647 Wood2147483647 Stone-3 | Wood0 Stone-3 | ");

    InventoryCollection copy = price.Clone();
    // Changes the Stone slot that both collections hold, so price sees 4 too. Key, added next,
    // goes into the list of the copy alone.
    copy.Set(Item("Stone"), 4);
    copy.Add(Item("Key"), 1);
    EXPECT_EQ(Describe(price), "Wood0 Stone4 ") << "the slots are the same, the lists are not";
    EXPECT_EQ(copy.GetElementsCount(Item("Wood")), 0);
    copy.RemoveEmptySlots();
    copy.SortFromMaxToMin();
    EXPECT_EQ(copy.ToString(), "Stone:4, Key:1, ");
    EXPECT_EQ(InventoryCollectionExtension::ToString2(copy), "Stone = 4; Key = 1; ");
    // One has slots for Wood and Stone, the other for Stone and Key.
    EXPECT_FALSE(InventoryCollectionExtension::IsEqualWithResourceTypes(price, copy));
    EXPECT_EQ(copy.Get(Item("Wood")), 0) << "opens a slot";
    EXPECT_EQ(copy.GetSlotsCount(), 3);

    InventoryCollectionSerialized authored;
    authored.Add(Item("Wood"), 2);
    // Handing over a whole slot appends it even when the item already has one, so there are now
    // two of Wood, with 2 and 7.
    authored.Add(MakeOwned<InventorySlot>(Item("Wood"), 7));
    // The slots hold 9 together, but neither holds 8, and a removal is not spread over several
    // slots. Taking 5 works, as the second slot goes from 7 to 2.
    EXPECT_FALSE(authored.Remove(Item("Wood"), 8));
    EXPECT_TRUE(authored.Remove(Item("Wood"), 5));
    EXPECT_EQ(Describe(authored), "Wood2 Wood2 ");
    // Turning it into a plain collection joins slots of the same item: 2 and 2 make 4.
    EXPECT_EQ(Describe(authored.ToCollection()), "Wood4 ");
}

TEST_F(ItemsTest, ACollectionLoadsWhatCanBeRead)
{
    InventoryCollection loot;
    loot.Add(Item("Wood"), 5);
    // An empty slot is not written, which is why the record below has one entry.
    loot.Add(Item("Stone"), 0);
    auto record = InventoryCollectionExtension::GetSaveArray(loot.GetSlots());
    ASSERT_EQ(record.size(), 1u);
    EXPECT_EQ(record[0].slotTypeName,
              "Core.InventorySystem.InventorySlot, Inventory, Version=0.0.0.0, Culture=neutral, PublicKeyToken=null");
    EXPECT_EQ(record[0].slotDataJson, R"({"uniqueKey":"Wood","amount":5})");

    log.Take();
    const std::string slot = record[0].slotTypeName;
    // Three bad records go in front of the good one, so Wood arriving shows that a failure does
    // not stop the rest: an unknown slot type, data that is not JSON, and an item that the
    // registry does not know.
    record.insert(record.begin(), {{"CommonItem", "{}"}, {slot, "oops"}, {slot, R"({"uniqueKey":"Nope","amount":1})"}});
    InventoryCollection loaded;
    InventoryCollectionExtension::SetSaveArray(loaded, record, Registry());
    EXPECT_EQ(Describe(loaded), "Wood5 ");
    EXPECT_EQ(log.Take(), "Не удалось загрузить предмет:  CommonItem, {}|No kind of slot: CommonItem|"
                          "Не удалось загрузить предмет:  " +
                              slot + ", oops|" +
                              R"(При загрузке предмет не найден в inventory root: {"uniqueKey":"Nope","amount":1}|)");
}

} // namespace
