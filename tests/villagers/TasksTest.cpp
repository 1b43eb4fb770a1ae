/*
 * Runs single behaviour tasks on a villager and reads from her blackboard what they found and
 * whether they succeeded. Plant must come first: it makes a new Ada whose tree holds the task and
 * notes "yes" or "no". Answer then runs one frame and returns that note, and Told names the object
 * a variable holds. Since the tree repeats, a test can change the world and ask again without
 * planting. The last test leaves Ada's tree aside and lets two actors use one shared action at the
 * same time.
 */
#include "engine/behaviour/BehaviourTree.hpp"
#include "engine/behaviour/BehaviourTreeOwner.hpp"
#include "engine/behaviour/Blackboard.hpp"
#include "engine/data/Assets.hpp"
#include "engine/data/ContentReader.hpp"
#include "items/elements/CommonItem.hpp"
#include "kernel/utilities/KeyText.hpp"
#include "resources/Quarry.hpp"
#include "resources/nodes/ResourceType.hpp"
#include "save/user/User.hpp"
#include "save/user/UserInput.hpp"
#include "spots/SmartActionObject.hpp"
#include "spots/SmartActionObjectBehaviour.hpp"
#include "villagers/Village.hpp"
#include "villagers/WorkPlaces.hpp"
#include "villagers/village/VillageMarkers.hpp"
#include "villagers/walking/AgentsQueue.hpp"

/// The tasks that no shipped tree uses: what each finds, and when it says yes.
class Tasks : public Village {
protected:
    /// Ada, whose tree is this task, over and over.
    void Plant(const std::string& task)
    {
        // The Ada of the case before has to go at once: the new one has the same id and saveKey.
        // It also happens before _tree is replaced below, so the old owner is gone before its tree
        // is released.
        if (_ada) _ada->DestroyNow();
        // Added inactive, so that the tree can be put in place before anything on her starts. Her
        // child Hook is a spot of her own that the search for free spots can find.
        _ada = &game.Add(
            R"({ "id": "ada", "name": "Ada", "saveKey": "ada", "template": "Villager", "active": false, "position": [0, 0, -2],
            "components": [ { "TemplateSaveKeysContainer": {} } ],
            "children": [ { "name": "Hook", "template": "Spot", "set": { "SmartActionObject": { "_tag": "Idle" } } } ],
            "set": { "DataContainer": { "_saveData": false }, "VillagerState": { "_actionType": "Routine" },
                "Blackboard": { "+_variables": [
                    { "TextVariable": { "name": "Answer" } }, { "ObjectVariable": { "name": "Found" } },
                    { "ObjectVariable": { "name": "Pump", "_type": "WaterPump" } },
                    { "ObjectVariable": { "name": "Bench", "_type": "UpgradeBenchEquipment" } },
                    { "ObjectVariable": { "name": "House", "_type": "Building" } },
                    { "ObjectVariable": { "name": "Body", "_type": "CapsuleCollider", "value": "@ada" } } ] } } })");
        _tree = MakeOwned<BehaviourTree>();
        _tree->name = "Try";
        // If the task succeeds, All goes on to write "yes". If it fails, First turns to its second
        // branch and writes "no".
        const std::string root = R"({ "_root": { "First": [ { "All": [ )" + task +
                                 R"(, { "Set": { "target": "$Answer", "value": "yes" } } ] },
            { "Set": { "target": "$Answer", "value": "no" } } ] } })";
        ContentReader().ReadMembers(_tree->GetType(), _tree.get(), Json::Parse(root));
        auto& owner = _ada->Require<BehaviourTreeOwner>();
        // The tree is made here and not stored as content, so it cannot be named in the JSON
        // above. It is set through the type description instead, by the name of the field.
        const Field& field = *owner.GetType().FindField("_tree");
        field.type->set(field.In(&owner), _tree.get());
        // Last, once the tree is in its field.
        _ada->SetActive(true);
    }
    Blackboard& Memory() const { return _ada->Require<Blackboard>(); }
    std::string Answer()
    {
        // Every call moves the whole game on by a frame, so two calls in a row are two runs of the
        // task and not one answer read twice.
        game.RunFrame();
        return *Memory().FindValue<std::string>("Answer");
    }
    /// The name of what a variable looks at.
    std::string Told(std::string_view variable) const
    {
        // The cast is to a reference, so a variable of another kind throws instead of passing for
        // an empty one.
        const auto& held = dynamic_cast<ObjectVariable&>(*Memory().Find(variable));
        return held.Get<SceneObject>() ? held.Get<SceneObject>()->name : "";
    }

    Ref<SceneObject> _ada;

private:
    // The owner's field is given a bare pointer, so the fixture keeps the tree alive.
    std::shared_ptr<BehaviourTree> _tree;
};

TEST_F(Tasks, FindersTellWhatTheyFindAndFailOtherwise)
{
    Add(WaterWorks());
    Add(R"({ "name": "Corner", "layer": "Place", "position": [2, 0, -2], "components": [
        { "SphereCollider": { "_isTrigger": true } }, { "VillageMovePoint": { "_type": "TechStation", "_movePoint": "@corner" } } ],
        "children": [ { "id": "corner", "name": "Corner Point" } ] })");
    Bring({"Pickaxe Bench", "Radio Tower"});
    // variable is the one to read after the run, and name is the object it must hold. An empty
    // name stands for a search without result, such as a bench type that was not brought or a move
    // point of another type than Corner has.
    const struct {
        std::string task, variable, name;
    } cases[] = {
        {R"({ "FindPumpWater": { "waterPump": "$Pump", "waterPumpEnter": "$Found", "collider": "$Body", "findRadius": 30, "findMask": ["Spot"] } })",
         "Found", "Handle"},
        {R"({ "FindWorkbench": { "workbench": "$Bench", "npcStayPoint": "$Found", "benchType": "Pickaxe", "findRadius": 40, "findMask": ["Panel"] } })",
         "Bench", "Pickaxe Bench"},
        {R"({ "FindWorkbench": { "workbench": "$Bench", "benchType": "VG", "findRadius": 40, "findMask": ["Panel"] } })",
         "Bench", ""},
        {R"({ "FindBuilding": { "Building": "$House", "BuildingType": "RadioTower" } })", "House", "Radio Tower"},
        {R"({ "FindVillagerMovePoint": { "MovePointType": "TechStation", "FindRadius": 5, "LayerMask": ["Place"], "Host": "$Self", "MovePoint": "$Found" } })",
         "Found", "Corner Point"},
        {R"({ "FindVillagerMovePoint": { "MovePointType": "TraderShop", "FindRadius": 5, "LayerMask": ["Place"], "Host": "$Self", "MovePoint": "$Found" } })",
         "Found", ""},
        {R"({ "FindChildrenFreeSmartObject": { "SmartObject": "$Spot", "LayerMask": ["Spot"], "ActionTags": "$Available Work" } })",
         "Spot", "Hook"},
        {R"({ "FindVillageEnter": { "EnterArea": "$Self", "Village": "$Village", "Queue": "$Queue" } })", "Queue", ""},
    };
    for (const auto& [task, variable, name] : cases) {
        Plant(task);
        // Asked twice with the same tree: the spot is refused until its tag, Idle, is among the
        // works she may do.
        if (variable == "Spot") {
            EXPECT_EQ(Answer(), "no") << "he knows no work";
            _ada->Require<VillagerState>().AddAvailableWork(SmartObjectTag::Idle);
        }
        // Queue is the exception: its task says yes although the variable stays empty.
        EXPECT_EQ(Answer(), name.empty() && variable != "Queue" ? "no" : "yes") << task;
        EXPECT_EQ(Told(variable), name) << task;
    }
}

TEST_F(Tasks, ConditionsSayYesFromTheMomentOn)
{
    // For the cases whose answer is "no" without any preparation.
    const auto nothing = [] {};
    // before brings about the "no" and happens turns it into "yes". The lambdas reach _ada through
    // the fixture when they are called, so they act on the Ada just planted and not on the one
    // that stood there when the table was made. The false given to SetArrivedToVillage does not
    // take the arrival back: the task must say yes after it.
    const struct {
        std::string task;
        std::function<void()> before, happens;
    } cases[] = {
        {R"({ "IsCargoFull": "$Cargo" })", nothing,
         [] { Fill("Drinks", Get<ResourcesCargo>("Drinks").GetFreeSlotsCount()); }},
        {R"({ "IsInventoryFull": {} })", nothing,
         [&] { _ada->Require<CharacterInventory>().AddInventoryItem(Item("Wood"), 1000); }},
        {R"({ "IsPlayerInputEnabled": {} })", [] { User::GetInput().inputEnabled = false; },
         [] { User::GetInput().inputEnabled = true; }},
        {R"({ "IsArrivedToVillage": {} })", nothing,
         [&] { _ada->Require<VillagerState>().SetArrivedToVillage(false); }},
        {R"({ "IsAgentsQueueContains": { "agentsQueue": "$Queue", "agent": "$Agent" } })", nothing,
         [&] { Get<AgentsQueue>("Collector/Queue").EnterQueue(_ada->Require<NavigationAgent>()); }},
        {R"({ "Not": [ { "IsAgentsQueueHasFreeSpace": "$Queue" } ] })", nothing,
         [&] {
             // Three agents use up the queue's places, which ends the free space that the Not
             // waits for. The place objects themselves serve as agents.
             for (const char* name : {"1", "2", "3"})
                 Get<AgentsQueue>("Collector/Queue")
                     .EnterQueue(Find(std::string("Collector/Queue/") + name).AddComponent<NavigationAgent>());
         }},
    };
    // Added once for all cases, so what one case does to the cargo or the queue is still there in
    // the next.
    Add(WaterWorks());
    for (const auto& [task, before, happens] : cases) {
        Plant(task);
        // Must follow Plant, which brings a new blackboard, and precede the first Answer, which
        // already runs the task.
        Memory().SetObject("Cargo", &Get<ResourcesCargo>("Drinks"));
        Memory().SetObject("Queue", &Get<AgentsQueue>("Collector/Queue"));
        before();
        EXPECT_EQ(Answer(), "no") << task;
        happens();
        EXPECT_EQ(Answer(), "yes") << task;
    }
}

TEST_F(Tasks, TheKindOfCropGoesRound)
{
    Plant(
        R"({ "SwitchVillageCargoType": { "sequenceTypes": ["Corn", "Tomato", "Aloe"], "setTypeVillageCargo": "$Crop Pile" } })");
    std::string kinds;
    // Four runs over three kinds, so the fourth shows that the sequence starts again with Corn.
    for (int run = 0; run < 4; ++run) {
        // Called for its frame only; the tree takes one step of the sequence in it.
        Answer();
        kinds += TextOfKey(*Memory().FindValue<TypeVillageCargo>("Crop Pile")) + " ";
    }
    EXPECT_EQ(kinds, "Corn Tomato Aloe Corn ");
}

TEST_F(Tasks, ACropIsChosenTogetherWithItsPlantAndItsPile)
{
    Plant(R"({ "SetVillageResourceTypeFind": {
        "setItem": "Tomato", "setExtractableResourceType": "Tomato", "setTypeVillageCargo": "Tomato",
        "item": "$Crop", "extractableResourceType": "$Crop Node", "typeVillageCargo": "$Crop Pile" } })");
    EXPECT_EQ(Answer(), "yes");
    // Compared by address: the variable must point at the asset itself, not at something equal to
    // it.
    EXPECT_EQ(dynamic_cast<ObjectVariable&>(*Memory().Find("Crop")).value, &Assets::Require<CommonItem>("Tomato"));
    EXPECT_EQ(*Memory().FindValue<ResourceType>("Crop Node"), ResourceType::Tomato);
    EXPECT_EQ(*Memory().FindValue<TypeVillageCargo>("Crop Pile"), TypeVillageCargo::Tomato);
}

/// One can see who dances by his name.
class TestDance final : public SmartActionObjectBehaviour {
public:
    // Together with DESCRIBE below this lets content name the class, as the "Dance" entry does.
    DESCRIBED(TestDance);

protected:
    // The actor is kept for Exit, which is not told who leaves. An instance shared by two actors
    // would therefore remember only the one who entered last.
    void Enter(SceneObject& actor, IDiNode&) override { (_dancer = &actor)->name += " dances"; }
    void Exit(bool) override { _dancer->name = "Nobody"; }

private:
    Ref<SceneObject> _dancer;
};
// The body is empty because no member is to be read from content.
DESCRIBE(TestDance) {}

// Gives the test a suite name of its own with the unchanged fixture.
class Dancing : public Quarry {};

TEST_F(Dancing, TwoWhoDoTheSameDoItEachForHimself)
{
    // Written before Open, because the people's trees refer to "Dance Tree" by name. Both of them
    // use this one config.
    WriteContent("assets/dance.json", R"([
        { "name": "Dance", "SmartActionObjectBehaviourConfig": { "Behaviour": { "TestDance": {} } } },
        { "name": "Dance Tree", "BehaviourTree": { "_root": { "All": [ { "ClaimSmartObject": "$Spot" },
            { "StartActionSmartObject": { "SmartObject": "$Spot", "CustomBehaviour": "Dance", "WaitToEndAction": true } } ] } } } ])");
    std::string people;
    // Builds two people, each with a spot. The spot's id has no blank, "AdaSpot", while its name
    // has one, "Ada Spot"; the blackboard refers to the id and the test below to the name.
    for (const std::string name : {"Ada", "Bea"})
        people += (people.empty() ? "" : ",") +
                  (R"({ "id": ")" + name + R"(", "name": ")" + name +
                   R"(", "components": [ { "DiNode": {} },
            { "CharacterSmartActionSystem": { "_actorRoot": "@)" +
                   name + R"(", "_actorTag": "Villager_Girl" } },
            { "Blackboard": { "_variables": [ { "ObjectVariable": { "name": "Spot", "_type": "SmartActionObject", "value": "@)" +
                   name + R"(Spot" } } ] } },
            { "BehaviourTreeOwner": { "_tree": "Dance Tree" } } ] },
          { "id": ")" +
                   name + R"(Spot", "name": ")" + name +
                   R"( Spot", "template": "Spot", "set": { "SmartActionObject": { "_alignActor": false } } })");
    Open(people);
    const auto dances = [](std::string_view name) { return Scenes::FindObject(name) != nullptr; };
    EXPECT_TRUE(dances("Ada dances") && dances("Bea dances"));
    // Only Ada is stopped. With one behaviour for both, _dancer would be whoever entered last, and
    // Exit could rename Bea while Ada kept dancing by name.
    Find<SmartActionObject>("Ada Spot")->InteruptAction(true);
    EXPECT_TRUE(!dances("Ada dances") && dances("Bea dances"));
}
