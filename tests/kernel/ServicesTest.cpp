/*
 * Checks how services are registered, found and called: in the external registry, in the node of
 * an object and in containers filled from JSON. The test classes write what happens to them into
 * one shared string, and comparing that string checks the calls and their order together. A frame
 * separates the steps, since a scene load and the update calls take place within it. Messages are
 * compared through the log, which shows which failed lookups are silent.
 */
#include "engine/data/Scenes.hpp"
#include "engine/data/Templates.hpp"
#include "engine/data/TestContent.hpp"
#include "kernel/services/BehaviourContainer.hpp"
#include "kernel/services/DiNode.hpp"
#include "kernel/services/EventBus.hpp"
#include "kernel/services/ServiceContainer.hpp"
#include "kernel/services/WaitQueue.hpp"
#include "spare/kernel/objects/ExternalReference.hpp"
#include "support/TestLog.hpp"
#include <gtest/gtest.h>

namespace {

struct IEngineer {
    virtual ~IEngineer() = default;
};
class TestWorker : public Object {};
class TestSmith final : public TestWorker, public IEngineer {};
class TestMiner final : public TestWorker, public IEngineer {};

// Shared by the test classes and the tests, so the fixture clears it before a test begins.
std::string heard;

/// Says what happens to it, and which of the others it finds.
class TestService : public IService, public IServiceInit, public IServiceEvents, public IServiceDisable {
public:
    DESCRIBED(TestService);
    std::string name, friendKey;
    void Init() override
    {
        Say("init");
        // The friend is used without a check, so it has to be registered before this service is
        // initialised. This is how a test sees that registration comes before Init.
        if (!friendKey.empty()) heard += DiNodeExternal::Get<TestService>(friendKey)->name + "? ";
    }
    void Start() override { Say("start"); }
    void Update() override { Say("update"); }
    void LateUpdate() override { Say("late"); }
    void OnDisable() override { Say("off"); }
    void OnDestroy() override { Say("end"); }
    void Say(const std::string& what) const { heard += name + "." + what + " "; }
};
// The described fields are what the scenes below fill in from JSON.
DESCRIBE(TestService) { FIELDS(name, friendKey); }

class TestWalk : public Behaviour {
public:
    DESCRIBED(TestWalk);
    // Writes "awake" if the node already knows a TestWalk at this point and "alone" if not. A
    // TestSwim counts too, as it is derived from it.
    void Awake(Ref<IDiNode> injector) override { heard += injector->TryGet<TestWalk>("") ? "awake " : "alone "; }
    void Enter() override { heard += "enter "; }
    void Exit() override { heard += "exit "; }
    void Update() override { heard += "update "; }
};
DESCRIBE(TestWalk) {}
class TestSwim final : public TestWalk {
public:
    DESCRIBED(TestSwim);
};
DESCRIBE(TestSwim) {}

class TestOwner final : public Component {
public:
    DESCRIBED(TestOwner);
    ExternalReference<EventBus> bus;
};
DESCRIBE(TestOwner) { FIELDS(bus); }

struct ServicesTest : testing::Test, TestContent {
    TestLog log;
    ServicesTest() { heard.clear(); }
    std::string Frame()
    {
        engine.RunFrame(0.01);
        // Hands over what was heard and leaves the string empty, so the next frame is compared on
        // its own.
        return std::exchange(heard, {});
    }
    void Open(const std::string& scene)
    {
        Scenes::Load(scene);
        // Load just asks for the scene; the change happens during the next frame.
        engine.RunFrame(0.01);
    }
};

TEST_F(ServicesTest, ServicesAreFoundByClassInterfaceAndKey)
{
    TestSmith smith, named;
    TestMiner miner;
    DiNodeExternal::Add(named, "village");
    DiNodeExternal::Add(miner);
    // Without a key an object of the wanted class is found whatever its key is, but one registered
    // without a key is preferred, as the next lookup shows. For an interface the earliest
    // registration that fits is taken, here the named smith.
    EXPECT_EQ(DiNodeExternal::Get<TestSmith>(), &named) << "under any key";
    DiNodeExternal::Add(smith);
    EXPECT_EQ(DiNodeExternal::Get<TestSmith>(), &smith) << "its own class goes first";
    EXPECT_EQ(DiNodeExternal::Get<IEngineer>(), &named) << "the first that fits";
    EXPECT_EQ(DiNodeExternal::Get<IEngineer>("village"), &named);
    EXPECT_EQ(log.Take(), "");

    // A key that exists but belongs to another class gives null without a message. A class that
    // isn't there at all is logged by Get and passed over in silence by TryGet.
    EXPECT_EQ(DiNodeExternal::Get<TestMiner>("village"), nullptr) << "of another class";
    EXPECT_EQ(DiNodeExternal::TryGet<WaitQueue>(), nullptr);
    EXPECT_EQ(log.Take(), "");
    // Get itself returns an empty reference and logs it; the exception comes from using that
    // reference.
    EXPECT_THROW(DiNodeExternal::Get<WaitQueue>()->Count(), MissingReference);
    EXPECT_EQ(log.Take(), "Not found dependency WaitQueue|");
}

TEST_F(ServicesTest, OneOfAClassAndOneUnderAKeyCanBeRegistered)
{
    TestSmith first, second, third;
    DiNodeExternal::Add(first, "village");
    // The key is taken, so this is logged and first keeps it. The second is still registered by
    // its class, because first, having a key, didn't fill that place.
    DiNodeExternal::Add(second, "village");
    EXPECT_NE(log.Take().find("Ключ village у экземпляра типа"), std::string::npos);
    EXPECT_EQ(DiNodeExternal::Get<TestSmith>("village"), &first);
    EXPECT_EQ(DiNodeExternal::Get<TestSmith>(), &second);

    // Now the place for the class is held by second. The newcomer is refused with a message unless
    // the last argument allows it to replace the holder.
    DiNodeExternal::Add(third);
    EXPECT_NE(log.Take().find("уже существует. При наличии нескольких"), std::string::npos);
    EXPECT_EQ(DiNodeExternal::Get<TestSmith>(), &second);
    DiNodeExternal::Add(third, DiNodeExternal::DefaultDependencyName, false, true);
    EXPECT_EQ(DiNodeExternal::Get<TestSmith>(), &third);
    {
        // The inner block ends the miner while its entry is still there. An entry whose object has
        // ended must give way without a message.
        TestMiner ended;
        DiNodeExternal::Add(ended);
    }
    TestMiner successor;
    DiNodeExternal::Add(successor);
    EXPECT_EQ(DiNodeExternal::Get<TestMiner>(), &successor) << "who has ended stands in nobody's way";
    EXPECT_EQ(log.Take(), "");
}

TEST_F(ServicesTest, OnlyPersistentRegistrationsOutlastAScene)
{
    Write("game.json", R"({ "scenes": ["Home", "Map"] })");
    Write("scenes/Home.json", R"({ "objects": [ { "id": "bus", "components": [ { "EventBus": {} },
        { "DiNodeExternal": { "_references": [ { "dependency": "@bus:EventBus", "key": "home" } ] } } ] } ] })");
    Write("scenes/Map.json", R"({ "objects": [] })");
    Scenes::Start();
    TestSmith smith;
    TestMiner miner;
    DiNodeExternal::Add(smith, "smith");
    // The third argument makes a registration persistent. The smith has none, so it is dropped
    // with the scene although the object itself is still alive.
    DiNodeExternal::Add(miner, "miner", true);
    auto& queue = DiNodeExternal::CreateOrGet<WaitQueue>("loading_wait_queue", true);
    auto& bus = DiNodeExternal::CreateOrGet<EventBus>("signals", true);
    // The scene registers its own bus under "home", and this one must be separate from it.
    EXPECT_NE(DiNodeExternal::Get<EventBus>("home"), &bus);

    Open("Map");
    EXPECT_EQ(DiNodeExternal::TryGet<TestSmith>(), nullptr);
    EXPECT_EQ(DiNodeExternal::TryGet<EventBus>("home"), nullptr);
    EXPECT_EQ(DiNodeExternal::Get<IEngineer>(), &miner);
    EXPECT_EQ(DiNodeExternal::Get<TestMiner>("miner"), &miner);
    EXPECT_EQ(&DiNodeExternal::CreateOrGet<WaitQueue>("loading_wait_queue", true), &queue);
    EXPECT_EQ(&DiNodeExternal::CreateOrGet<EventBus>("signals", true), &bus);
    // The object that CreateOrGet makes for a component is named after the key.
    EXPECT_EQ(bus.Owner().name, "signals");
}

TEST_F(ServicesTest, PartsOfAnObjectFindEachOtherThroughItsNode)
{
    // The first reference has no key and is found under the name of its object; the empty second
    // entry must do no harm. The test asks for player.name, because a copy gets "(Clone)" added to
    // its template's name.
    Write("templates/Player.json", R"({ "id": "player", "components": [ { "EventBus": {} },
        { "TestOwner": { "bus": { "_type": "External", "_key": "late" } } },
        { "DiNode": { "_references": [ { "dependency": "@player:EventBus" }, { } ] } } ] })");
    SceneObject& player = Templates::Require("Player").Copy();
    auto& node = player.Require<DiNode>();
    EXPECT_EQ(node.Get<EventBus>(player.name), player.GetComponent<EventBus>());

    TestSmith smith;
    TestMiner miner;
    node.AddDependency(smith, "first");
    node.AddDependency(miner, "second");
    EXPECT_EQ(node.Get<IEngineer>(), &smith);
    EXPECT_EQ(node.Get<IEngineer>("second"), &miner);
    EXPECT_EQ(node.TryGet<IEngineer>("third"), nullptr);
    // A bare container returns null without a message, whereas the node logs its failed Get.
    EXPECT_EQ(DiContainer().Get<IEngineer>(), nullptr);
    EXPECT_EQ(log.Take(), "");
    EXPECT_EQ(node.Get<WaitQueue>(), nullptr);
    EXPECT_EQ(log.Take(), "Not found dependency WaitQueue|");

    const auto& reference = player.Require<TestOwner>().bus;
    EXPECT_EQ(reference.GetValue(), nullptr);
    // The reference was null a moment ago and now finds the bus. It looks the key up when asked,
    // so the order of registration and loading doesn't matter.
    DiNodeExternal::Add(player.Require<EventBus>(), "late");
    EXPECT_EQ(reference.GetValue(), player.GetComponent<EventBus>());
}

TEST_F(ServicesTest, AContainerGivesItsServicesTheirCallbacks)
{
    Write("game.json", R"({ "scenes": ["Home"] })");
    // The first service wants events and looks for the second one, which is registered under "b"
    // but wants no events. An empty entry stands between them and has to be skipped.
    Write("scenes/Home.json", R"({ "objects": [ { "components": [ { "ServiceContainer": { "_services": [
        { "Service": { "TestService": { "name": "a", "friendKey": "b" } }, "EnabledEvents": true },
        { },
        { "Service": { "TestService": { "name": "b" } }, "AddToExternal": true, "ExternalKey": "b" } ] } } ] } ] })");
    Scenes::Start();
    // The service "a" already finds "b" although "b" comes later and isn't initialised yet:
    // registration is finished before the first Init.
    EXPECT_EQ(std::exchange(heard, {}), "a.init b? b.init ");
    EXPECT_EQ(Frame(), "a.start a.update a.late ");
    Scenes::Load("Home");
    // The old scene still gets its update in this frame. Then both services are switched off
    // before either is ended, and the new ones are initialised; their start belongs to the next
    // frame. The service "b" hears init, off and end even without events.
    EXPECT_EQ(Frame(), "a.update a.late a.off b.off a.end b.end a.init b? b.init ");
}

TEST_F(ServicesTest, APersistentContainerIsThereOnlyOnce)
{
    Write("game.json", R"({ "scenes": ["Home"] })");
    Write("scenes/Home.json", R"({ "objects": [ { "name": "Services", "components": [ { "ServiceContainer": {
        "_dontDestroyOnLoad": true, "_services": [ { "AddToExternal": true, "EnabledEvents": true,
            "Service": { "TestService": { "name": "a" } } } ] } } ] } ] })");
    Scenes::Start();
    // Drops what the start has logged, so the last check covers just the reload.
    log.Take();
    const Ref service = DiNodeExternal::Get<TestService>();
    EXPECT_EQ(Frame(), "a.init a.start a.update a.late ");
    // The scene file brings a second container each time it is loaded. The first one stays, and
    // its service hears neither an end nor a new start.
    Scenes::Load("Home");
    EXPECT_EQ(Frame(), "a.update a.late ") << "the second one's service hears nothing";
    EXPECT_EQ(Frame(), "a.update a.late ");
    EXPECT_EQ(DiNodeExternal::Get<TestService>(), service);
    EXPECT_EQ(log.Take(), "");
}

TEST_F(ServicesTest, BehavioursAreSwitchedOnAndOff)
{
    Write("templates/Player.json", R"({ "components": [ { "DiNode": {} }, { "BehaviourContainer": { "_behaviours": [
        { "Behaviour": { "TestSwim": {} } }, { "Behaviour": { "TestWalk": {} }, "Enabled": false } ] } } ] })");
    Write("templates/Lost.json", R"({ "components": [ { "BehaviourContainer": { "_behaviours": [
        { "Behaviour": { "TestSwim": {} } } ] } } ] })");
    const auto& container = Templates::Require("Player").Copy().Require<BehaviourContainer>();
    // The enabled swim wakes and enters; the disabled walk wakes but doesn't enter.
    EXPECT_EQ(std::exchange(heard, {}), "awake enter awake ");
    EXPECT_EQ(Frame(), "update ");

    auto* walk = container.GetBehaviour<TestWalk>();
    // The swim is listed first and is a TestWalk too, yet the lookup passes it over: the class
    // must match exactly, so asking for the base class finds nothing.
    EXPECT_EQ(typeid(*walk), typeid(TestWalk)) << "of exactly this class";
    EXPECT_EQ(container.GetBehaviour<Behaviour>(), nullptr);
    walk->SetEnabled(true);
    // Enabling what is already enabled doesn't enter again. The one "update" heard below belongs
    // to the swim.
    walk->SetEnabled(true);
    walk->SetEnabled(false);
    EXPECT_EQ(Frame(), "enter exit update ");

    // Behaviours need a node on their object; without it the container logs a message that names
    // the object.
    Templates::Require("Lost").Copy();
    EXPECT_EQ(log.Take(), "Lost(Clone) belongs to no object with a DiNode|");
}

TEST_F(ServicesTest, SignalsReachThoseWhoAskedForThem)
{
    auto& bus = SceneObject::Create("bus").AddComponent<EventBus>();
    const auto say = [](std::string what) { return [what] { heard += what + " "; }; };
    TestService listener;
    bus.SignalSubscribe("quest", &listener, &TestService::Start);
    // A repeated subscription counts twice. The single unsubscribe below removes one of them, so
    // one call remains; if repeats were merged, none would.
    bus.SignalSubscribe("quest", &listener, &TestService::Start);
    EventBus::SignalSubscribeExternal("quest", &listener, say("everywhere"));
    bus.EventSubscribe<int>(&listener, [](int number) { heard += std::to_string(number) + " "; });
    // A handler may leave out the argument. This one must stay silent, since events are sorted by
    // their type and the test sends an int.
    bus.EventSubscribe<float>(&listener, &TestService::Update);

    bus.SignalUnsubscribe("quest", &listener, &TestService::Start);
    bus.SignalInvoke("quest");
    // A signal that nobody subscribed to does nothing.
    bus.SignalInvoke("nobody");
    EXPECT_EQ(std::exchange(heard, {}), ".start ");
    // The external bus and this one keep separate lists: the same name on one isn't heard on the
    // other.
    EventBus::SignalInvokeExternal("quest");
    bus.EventInvoke(7);
    EXPECT_EQ(heard, "everywhere 7 ");
}

TEST_F(ServicesTest, AWaitQueueLetsOneHandlerGoAtATime)
{
    WaitQueue queue;
    EXPECT_TRUE(queue.IsReady());
    const auto first = std::make_shared<WaitQueue::WaitHandler>(), second = std::make_shared<WaitQueue::WaitHandler>();
    queue.AddWaitHandler(first);
    queue.AddWaitHandler(second);
    // The second is ready but has to wait its turn behind the first.
    second->IsReady = true;
    EXPECT_FALSE(queue.IsReady());
    first->IsReady = true;
    // Asking also moves the queue on, by one handler a call. This call drops the first and still
    // answers false, which leaves one; the next call drops the second and answers true.
    EXPECT_FALSE(queue.IsReady());
    EXPECT_EQ(queue.Count(), 1);
    EXPECT_TRUE(queue.IsReady());
}

}
