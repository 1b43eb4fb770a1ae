/*
 * Plays through what a player wears: one object in the world carries the bag, the equipment, their
 * saves and the view of the hand. Begin starts the game, finds these parts and records the
 * equipment events as text. Tests then wear, lock, swap or upgrade slots and read the result as
 * names with tiers, such as "Pickaxe1", or as the damage that the worn tool sets. Tiers count from
 * 0 in the code and from 1 in the remote table. A second Begin loads what Save has written.
 */
#include "engine/data/Assets.hpp"
#include "engine/data/Json.hpp"
#include "items/attributes/GameplayAttributes.hpp"
#include "items/elements/InventoryRoot.hpp"
#include "items/equipment/CharacterEquipmentView.hpp"
#include "items/equipment/EquipView.hpp"
#include "items/equipment/EquipmentItemSerialized.hpp"
#include "items/equipment/EquipmentItemTable.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "save/SavedGame.hpp"
#include "spare/items/ItemSwapInstruction.hpp"

namespace {

class TestMiner final : public Component, public GameplayAttributes::IAtributesInit {
public:
    DESCRIBED(TestMiner);
    void Init(GameplayAttributes& attributes) override
    {
        attributes.Registrate(Attribute::ExtractionDamage, MakeOwned<BuffVariable>(1.0f));
    }
};
DESCRIBE(TestMiner) {}

struct EquipmentTest : SavedGame {
    EquipmentTest()
    {
        WriteContent("templates/Pickaxe Model.json", R"({ "components": [ { "EquipView": {} } ] })");
        // The first tier alone has a Radius and a model, and the later ones just a Damage, so that
        // it shows what they inherit. Wearing the Pickaxe sets the base of the damage to 2.5, 3 or
        // 5 by tier; taking it off writes 1.
        WriteContent("assets/tools.json", R"([
            { "name": "Items", "InventoryRoot": {} },
            { "name": "Screw", "CommonItem": { "_displayName": "Screw" } },
            { "name": "Pickaxe", "ExtractionTool": { "_type": "Tool",
                "_wearEffects": [ { "UniversalEffect": { "_buffs": [ { "_attribute": "ExtractionDamage",
                    "_operator": "SetBase", "_value": 1, "_magnitude": "Damage", "_valueOnDisable": 1 } ] } } ],
                "_tiers": [
                    { "_levelMagntiude": { "_magnitudes": [ { "_magnitude": "Damage", "_value": 2.5 }, { "_magnitude": "Radius", "_value": 2 } ] },
                      "_attachedTemplates": [ { "reference": "Pickaxe Model" } ] },
                    { "_levelMagntiude": { "_magnitudes": [ { "_magnitude": "Damage", "_value": 3 } ] } },
                    { "_levelMagntiude": { "_magnitudes": [ { "_magnitude": "Damage", "_value": 5 } ] } } ] } },
            { "name": "Axe", "EquipmentItem": { "_type": "Tool", "_disableEquipOnLoad": true, "_tiers": [ {} ] } },
            { "name": "Hat", "EquipmentItem": { "_type": "Head", "_tiers": [ {} ] } } ])");
        // The Pickaxe is put on at the first start through AutoEquip. The bag and what is worn are
        // saved under two keys, so loading has to bring them together again. The place in the hand
        // is found by the name of the model.
        FillWorld(
            R"({ "id": "player", "name": "Player", "components": [ { "DiNode": { "_references": [ { "dependency": "@player:CharacterEquipment" } ] } }, { "TestMiner": {} }, { "GameplayAttributes": {} },
                { "CharacterInventory": { "_capacity": 9, "_root": "Items", "_externalSave": true, "_externalKey": "player-inventory",
                    "_startItems": [ { "EquipmentItemSerialized": { "Item": "Pickaxe", "AutoEquip": true } } ] } },
                { "CharacterEquipment": {} },
                { "CharacterEquipmentSave": { "_inventory": "@player", "_equipment": "@player", "_externalSave": true, "_externalKey": "worn" } },
                { "CharacterEquipmentView": { "_equipment": "@player", "_viewSlots": [
                    { "_slotType": "Tool", "_isAnywayVisible": false, "_holder": "@hand",
                      "_slotsTransform": [ { "name": "Pickaxe Model", "position": [1, 2, 3] } ] } ] } } ],
              "children": [ { "id": "hand", "name": "Hand" } ] })",
            "");
    }
    // Has to come first in a test, as the pointers below are null until then. Calling it again
    // starts anew and points them at the new objects; those of the game before must not be used
    // any more.
    void Begin()
    {
        Start();
        Run(1);
        const SceneObject& player = engine->Root().RequireChild("World").RequireChild("Player");
        worn = player.GetComponent<CharacterEquipment>();
        bag = &player.Require<CharacterInventory>().Collection();
        hand = player.FindChild("Hand");
        damage = player.Require<GameplayAttributes>().Find(Attribute::ExtractionDamage).Get();
        // The listeners are added after the start, so the Pickaxe put on by then is not heard.
        heard.clear();
        worn->OnEquipmentAdded.Add(worn, [this](const auto& slot, bool hasReplaced) {
            heard += "+" + Name(*slot) + (hasReplaced ? "(replaced) " : " ");
        });
        worn->OnEquipmentRemoved.Add(worn, [this](const auto& slot) { heard += "-" + Name(*slot) + " "; });
        worn->OnEquipmentChanged.Add(worn, [this] { heard += "! "; });
    }
    static std::string Name(const EquipmentItemSlot& slot)
    {
        return slot.element->name + std::to_string(slot.TierLevel());
    }
    static EquipmentItem* Item(const char* name) { return &Assets::Require<EquipmentItem>(name); }
    // The slot belongs to no bag, which matters for saving and for swapping back.
    static CharacterEquipment::Slot Make(const char* name, int tier = 0)
    {
        const auto slot = MakeOwned<EquipmentItemSlot>(Item(name));
        slot->SetLevel(tier);
        return slot;
    }
    std::string Worn() const
    {
        std::string text;
        for (const auto& slot : worn->AllSlots()) text += Name(*slot) + " ";
        return text;
    }
    std::string Heard() { return std::exchange(heard, {}); }

    CharacterEquipment* worn = nullptr;
    CharacterInventoryCollection* bag = nullptr;
    SceneObject* hand = nullptr;
    BuffVariable* damage = nullptr;
    std::string heard;
};

TEST_F(EquipmentTest, TiersInheritTheirNumbers)
{
    Begin();
    const EquipmentItem& pickaxe = *Item("Pickaxe");
    // The second tier has no Radius and takes the 2 of the first. Tiers past the end count as the
    // last one, so 9 gives 5, whereas -1 finds nothing and gives 0 with a warning.
    EXPECT_EQ(pickaxe.GetMagnitude(1, VariableMagnitude::Radius), 2);
    EXPECT_EQ(pickaxe.GetMagnitude(9, VariableMagnitude::Damage), 5);
    EXPECT_EQ(pickaxe.GetMagnitude(-1, VariableMagnitude::Damage), 0);
    EXPECT_EQ(CountLogged(Log::Level::Warning, "Не найдена магнитуда Damage"), 1);
    EXPECT_TRUE(pickaxe.FindTemplate<EquipView>(2));
    EXPECT_EQ(&pickaxe.GetEquipmentTierData(7), &pickaxe.GetEquipmentTierData(2));
}

TEST_F(EquipmentTest, ABetterPickaxeBreaksMore)
{
    Begin();
    EXPECT_EQ(Worn(), "Pickaxe0 ");
    EXPECT_EQ(damage->value(), 2.5f);
    std::string changes;
    damage->onChanged.Add(worn, [&](float value) { changes += std::to_string(int(value)) + " "; });
    const auto pickaxe = worn->GetSlot(EquipmentItemType::Tool);
    // The new tier must arrive in one step from 2.5 to 3; falling back to 1 in between would add
    // an entry.
    pickaxe->UpTierLevel();
    EXPECT_EQ(changes, "3 ");
    damage->onChanged.Clear(); // the end of the game changes it again
    worn->RemoveEquipment(pickaxe);
    EXPECT_EQ(damage->value(), 1);
    // The slot itself climbs to the last tier here, though the damage stays as it is. That is why
    // the next call is refused.
    pickaxe->UpTierLevel();
    EXPECT_EQ(damage->value(), 1) << "it is not worn";
    pickaxe->UpTierLevel();
    EXPECT_EQ(CountLogged(Log::Level::Info, "Немозможно поднять уровень предмета Pickaxe. Макс уровень!"), 1);
}

TEST_F(EquipmentTest, WhatIsPutOnTakesThePlaceOfOthers)
{
    Begin();
    worn->WearEquipment(Make("Pickaxe", 1));
    // Taking off and putting on are two steps, and the general event follows each of them.
    EXPECT_EQ(Heard(), "-Pickaxe0 ! +Pickaxe1(replaced) ! ");
    worn->WearEquipment(Make("Pickaxe"));
    EXPECT_EQ(Worn(), "Pickaxe1 Pickaxe0 ") << "the better one stays";
    // A slot that is worn already is not added a second time.
    worn->WearEquipment(worn->AllSlots()[1]);
    EXPECT_EQ(Worn(), "Pickaxe1 Pickaxe0 ");
    worn->WearEquipment(Make("Hat"));
    // Given an item, this takes off one slot and not both: Pickaxe0 is still there for the Axe to
    // replace.
    worn->RemoveEquipment(*Item("Pickaxe"));
    Heard();
    worn->WearEquipment(Make("Axe"));
    EXPECT_EQ(Heard(), "-Pickaxe0 ! +Axe0(replaced) ! ");
    EXPECT_EQ(Worn(), "Axe0 Hat0 ");
    EXPECT_TRUE(worn->HasSlot([](const EquipmentItem& item) { return item.name == "Hat"; }));
    EXPECT_FALSE(worn->HasSlot([](const EquipmentItem& item) { return item.name == "Pickaxe"; }));
    // A missing slot and a slot without an item are told apart in the log, and neither changes
    // what is worn.
    worn->WearEquipment(nullptr);
    worn->WearEquipment(MakeOwned<EquipmentItemSlot>());
    EXPECT_EQ(CountLogged(Log::Level::Error, "EquipSlot = null!"), 1);
    EXPECT_EQ(CountLogged(Log::Level::Error, "Попытка надеть эквипмент с null данными"), 1);
}

TEST_F(EquipmentTest, LocksKeepAPlaceAsItIs)
{
    Begin();
    // A lock belongs to the one who names himself, and the place stays locked while anybody holds
    // one. After "a" lets go, "b" still keeps the Axe out, which makes the second of the two
    // warnings.
    worn->SetSlotLock(EquipmentItemType::Tool, true, "a");
    worn->SetSlotLock(EquipmentItemType::Tool, true, "b");
    worn->SetSlotLock(EquipmentItemType::Tool, true, "b");
    worn->WearEquipment(Make("Axe"));
    worn->SetSlotLock(EquipmentItemType::Tool, false, "a");
    worn->PushEquipment(Make("Axe"));
    EXPECT_EQ(Worn(), "Pickaxe0 ");
    EXPECT_EQ(CountLogged(Log::Level::Warning, "Слот заблокирован для надевания"), 2);
    // Pushing keeps the Pickaxe in mind, so the first pop brings it back. The second pop has
    // nothing left to bring back and leaves the place empty.
    worn->PushEquipment(Make("Axe"), true);
    EXPECT_EQ(Worn(), "Axe0 ") << "by force";
    worn->SetSlotLock(EquipmentItemType::Tool, false, "b");
    worn->PopEquipment(*Item("Axe"));
    EXPECT_EQ(Worn(), "Pickaxe0 ");
    worn->PopEquipment(*Item("Axe"));
    EXPECT_EQ(Worn(), "") << "nothing was there before";
}

TEST_F(EquipmentTest, AToolIsSwappedForAWhile)
{
    Begin();
    ItemSwapInstruction swap;
    swap.characterEquipment = worn;
    swap.executeDelay = 0.05f;
    // Deactivate waits for the delay before it acts, and the second Activate comes within it. So
    // the return of the Pickaxe is called off, and the Axe is still there after 5 s.
    swap.Activate(Make("Axe"));
    swap.Deactivate();
    swap.Activate(Make("Axe"));
    Run(5);
    EXPECT_EQ(Worn(), "Axe0 ") << "it was needed again";
    swap.Deactivate();
    Run(5);
    EXPECT_EQ(Worn(), "Pickaxe0 ");

    swap.Activate(Make("Axe"));
    // Given the bag, Deactivate looks there for the earlier tool before it puts it on again.
    bag->RemoveSlot(Item("Pickaxe"));
    swap.Deactivate(*bag);
    Run(5);
    EXPECT_EQ(Worn(), "") << "the pickaxe is gone";
}

TEST_F(EquipmentTest, TheHandShowsTheTool)
{
    Begin();
    ASSERT_EQ(hand->GetChildren().size(), 1u);
    const SceneObject& model = *hand->GetChildren()[0];
    EXPECT_EQ(model.GetLocalPosition(), Vector3(1, 2, 3));
    auto& view = worn->Require<CharacterEquipmentView>();
    // Hiding switches the model off and does not destroy it, so the reference still holds here.
    // After the changes of tool below it is not used again.
    view.SetVisibleViews(false);
    EXPECT_FALSE(model.IsActive());
    view.SetVisibleViews(true);
    // This tier has no model of its own and shows that of the first. Several models may be in the
    // hand for a moment, which is why time passes before they are counted.
    worn->WearEquipment(Make("Pickaxe", 1));
    worn->WearEquipment(Make("Pickaxe"));
    Run(10);
    EXPECT_EQ(hand->GetChildren().size(), 1u) << "the others have gone";
}

TEST_F(EquipmentTest, ItIsWornAgainAfterLoading)
{
    Begin();
    EquipmentItemSerialized gift;
    gift.Item = Item("Pickaxe");
    gift.Level = 1;
    // The bag already has the Pickaxe at tier 0. The two gifts bring that one slot to tier 2 and
    // add no second piece, as the saved amount of 1 shows.
    gift.AddSlot(*bag, nullptr);
    gift.AutoLevelUp = true;
    gift.AddSlot(*bag, nullptr);
    bag->Add(Make("Hat"));
    worn->WearEquipment(bag->GetSlot<EquipmentItemSlot>("Hat"));
    worn->WearEquipment(Make("Axe"), true); // nobody owns it
    // Takes the place of the Axe, so that only things from the bag are worn when the game is
    // saved.
    worn->WearEquipment(bag->GetSlot<EquipmentItemSlot>("Pickaxe"));
    Save();
    EXPECT_EQ(Saved("", "worn"), R"({"EquipedItems":["Pickaxe","Hat"]})");
    // The data of a slot is JSON kept as a string inside JSON, hence the escaped quotes. The text
    // is compared letter by letter, so the names and the order of the members count too.
    EXPECT_NE(
        Saved("", "player-inventory")
            .find(
                R"({"slotTypeName":"Core.EquipmentSystem.EquipmentItemSlot, EquipmentSystem, Version=0.0.0.0, )"
                R"(Culture=neutral, PublicKeyToken=null","slotDataJson":"{\"uniqueKey\":\"Pickaxe\",\"amount\":1,\"level\":2}"})"),
        std::string::npos);
    Begin();
    // The worn list holds just names. The tier comes from the slot in the loaded bag, and with it
    // the damage of 5.
    EXPECT_EQ(Worn(), "Pickaxe2 Hat0 ");
    EXPECT_EQ(damage->value(), 5);
}

TEST_F(EquipmentTest, DamagedSavesEndAtTheLastTier)
{
    Begin();
    const InventoryRoot& items = Assets::Require<InventoryRoot>("Items");
    EquipmentItemSlot slot;
    // The level is climbed step by step, and the ten messages show that the climb is broken off
    // soon after the top instead of being tried two billion times.
    EXPECT_TRUE(slot.Load(R"({"uniqueKey":"Pickaxe","amount":1,"level":2000000000})", items));
    EXPECT_EQ(slot.TierLevel(), 2);
    EXPECT_EQ(CountLogged(Log::Level::Info, "Макс уровень!"), 10);
    EquipmentItemSlot plain;
    // The Screw is no equipment but sits in an equipment slot. It has to load and be added all the
    // same, with its level ignored.
    EXPECT_TRUE(plain.Load(R"({"uniqueKey":"Screw","amount":3,"level":1})", items));
    plain.OnAddSlot(&worn->Owner());
    EXPECT_EQ(plain.amount, 3);
}

TEST_F(EquipmentTest, RemoteNumbersReachTheTiers)
{
    Begin();
    EquipmentItemTableData table;
    // Both "level_3" and a bare "1" name a level. The key "x" is passed over, and "damage" is
    // unknown because the case of letters counts.
    table.ImportJSON(
        R"({ "Pickaxe": { "level_3": { "Damage": 9 }, "1": { "Damage": 7, "damage": 1, "Speed": 4 }, "x": {}, "level_9": {} } })");
    EXPECT_EQ(CountLogged(Log::Level::Info, "Для предмета Pickaxe магнитуду damage не удалось импротировать"), 1);
    // Export writes the long form of the keys and leaves out the empty level 9. Parsing and
    // writing again takes the layout out of the comparison.
    EXPECT_EQ(Json::Parse(table.ExportJSON()).Write(),
              R"({"Pickaxe":{"level_1":{"Damage":7.0,"Speed":4.0},"level_3":{"Damage":9.0}}})");
    // Level 1 goes to tier 0 and level 3 to tier 2, while tier 1 keeps its 3. Speed is a known
    // name, but the tier has no such number, so it is logged and dropped. Level 9 is still in the
    // row and is refused here.
    Item("Pickaxe")->Import(table.GetRow("Pickaxe"));
    EXPECT_EQ(Item("Pickaxe")->GetMagnitude(0, VariableMagnitude::Damage), 7);
    EXPECT_EQ(Item("Pickaxe")->GetMagnitude(1, VariableMagnitude::Damage), 3);
    EXPECT_EQ(Item("Pickaxe")->GetMagnitude(2, VariableMagnitude::Damage), 9);
    EXPECT_EQ(CountLogged(Log::Level::Info, "Магнитуда Speed не найдена"), 1) << "none are added";
    EXPECT_EQ(CountLogged(Log::Level::Error, "Неверно указан индекс уровня [9] для конфига Pickaxe при импорте!"), 1);

    // A second import is merged into the first: level 2 joins levels 1 and 3, and is found at
    // index 1.
    table.ImportJSON(R"({ "Pickaxe": { "level_2": { "Camera_Offset_Y": -2.5, "DisplayEquipSlotOrder": -1 } } })");
    EXPECT_EQ(Json::Parse(table.ExportJSON()).Find("Pickaxe")->Members().size(), 3u) << "other levels stay";
    EXPECT_EQ(table.GetRow("Pickaxe").magnitudes[1].TryFind(VariableMagnitude::DisplayEquipSlotOrder), -1);
}

} // namespace
