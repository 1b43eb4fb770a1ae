#include "buildings/farming/PlantCellsController.hpp"
#include "buildings/water/WaterCollector.hpp"
#include "buildings/work_places/Kitchen.hpp"
#include "camera/CameraHandler.hpp"
#include "camera/TransformFollower.hpp"
#include "crafting/workshop/CraftTable.hpp"
#include "engine/canvas/controls/Button.hpp"
#include "engine/data/Layers.hpp"
#include "engine/physics/Physics.hpp"
#include "engine/render/Camera.hpp"
#include "expeditions/travel/ExpeditionEnterTrigger.hpp"
#include "kernel/space/CameraExtensions.hpp"
#include "obstacles/vines/VineGroup.hpp"
#include "quests/hints/CameraStaticService.hpp"
#include "resources/nodes/ExtractableResource.hpp"
#include "resources/nodes/ResourceFinder.hpp"
#include "resources/pickups/PickUpResource.hpp"
#include "resources/production/ResourcesFactory.hpp"
#include "resources/sites/CraftableObject.hpp"
#include "resources/stock/ResourcesCargo.hpp"
#include "save/user/User.hpp"
#include "save/user/UserInput.hpp"
#include "spots/SmartActionObject.hpp"
#include "support/Muffled.hpp"
#include "support/newcomer/Looking.hpp"
#include "ui/loading/AsyncLoadScene.hpp"
#include "upgrades/panel/UpgradePanel.hpp"

bool Newcomer::HasTask() { return Shown<Button>("Hint"); }

std::string Newcomer::ReadTask()
{
    if (Scenes::GetActive() == AsyncLoadScene::MapScene) TravelOn(); // there his task is always the same
    // Meanwhile a passed task goes, and the next one comes.
    Read(2);
    CloseWindows();
    if (!_game.RunUntil([] { return HasTask() || HasSeenTheEnd(); }, 6)) return {};
    Read(0.5);
    const auto* const task = Shown<Element>("Task"); // he may have passed it while he read
    if (!task) return {};
    const Text& text = task->Owner().RequireInChildren<Text>();
    constexpr float tolerance = 0.1f; // canvas units
    if (text.GetLayout()->size.y > text.GetRect().size.y + tolerance) GiveUp(text.GetText() + " runs over its bar");
    return text.GetText();
}

void Newcomer::Read(double seconds)
{
    _isReading = true;
    _game.Run(seconds);
    _isReading = false;
}

void Newcomer::FollowHint()
{
    AwaitCamera();
    CloseWindows();
    AwaitClearSounds();
    const Button* const hint = Shown<Button>("Hint");
    if (!hint) return; // the task has passed meanwhile
    ActAt(WatchCameraAfterTap(*hint));
}

/// Of the foremost window; none when none is open.
static Button* FindClosingButton()
{
    Button* foremost = nullptr;
    for (const Element* element : Canvas::GetVisibleElements())
        if (element->Owner().name == "Close" || element->Owner().name == "OK")
            foremost = element->GetComponent<Button>();
    return foremost;
}

void Newcomer::CloseWindows()
{
    constexpr int mostWindows = 5;
    for (int window = 0; window < mostWindows && !HasSeenTheEnd(); ++window) {
        const Ref<Button> foremost = FindClosingButton();
        if (!foremost) return;
        _game.ReleaseStick();
        _game.Run(0.4);
        if (foremost) Tap(*foremost);
        _game.Run(0.8);
    }
}

void Newcomer::Press(const std::string& button, double patience)
{
    if (!_game.RunUntil([&] { return Shown<Button>(button); }, patience)) GiveUp("no button " + button);
    Tap(ShownButton(button));
    _game.Run(0.6);
}

void Newcomer::AwaitCamera()
{
    const auto isBack = [] {
        return User::GetInput().IsOn() && !CameraHandler::GetInstance().mainCameraFollower->isTweened();
    };
    _game.RunUntil(isBack, 20);
}

void Newcomer::AwaitClearSounds()
{
    if (!_game.RunUntil([] { return FindMuffled().empty() || HasSeenTheEnd(); }))
        GiveUp("he goes on hearing it changed: " + FindMuffled());
}

/// In the middle of the picture. The terrace lies higher than the valley's floor.
static Vector3 FindShownPlace()
{
    const SceneObject& eye = Camera::Main()->Owner();
    const auto ground =
        Physics::Raycast({eye.GetPosition(), eye.Forward()}, 100, LayerMask::Only(Layers::Find("Ground")));
    const float height = ground && ground->point.y > 1 ? ground->point.y : 0;
    return CameraExtensions::GetCameraCenterFloorPoint(*Camera::Main(), height);
}

Vector3 Newcomer::WatchCameraAfterTap(const Component& control)
{
    const Ref<const Component> button = &control;
    bool isShown = false;
    const auto tap = [&] {
        Tap(*button);
        isShown = CameraStaticService::IsRunning();
        _game.Run(1.5);
    };
    tap();
    if (!isShown && FindClosingButton()) { // an offer has opened at that moment, and taken the tap
        CloseWindows();
        if (button) tap();
    }
    if (isShown && !CameraStaticService::IsRunning()) { // something else has cut it short
        AwaitCamera();
        if (button) return WatchCameraAfterTap(*button);
    }
    const Vector3 shown = FindShownPlace();
    _game.Run(2);
    return shown;
}

void Newcomer::ActAt(Vector3 place)
{
    constexpr float beside = 1.5f, inFront = 3.5f;
    LookAround();
    if (const auto* patch = FindSand(place)) return Dig(*patch);
    if (const auto* vines = FindNearest<VineGroup>(place, beside, std::not_fn(&VineGroup::IsClear)))
        return Burn(*vines);
    if (const auto* site = FindNearest<CraftableObject>(place, beside, &CraftableObject::Interactable))
        return Build(*site);
    if (const auto* bed = FindNearest<PlantCellsController>(place, beside, &PlantCellsController::IsLive))
        return Harvest(*bed);
    if (const auto* node = FindNearest<ExtractableResource>(place, beside, &ExtractableResource::IsResourceAvailable))
        return Fell(*node);
    if (const auto* table = FindNearest<CraftTable>(place, inFront, &CraftTable::IsLive)) return CraftAt(*table);
    const auto isStation = [](const ResourceFinder& source) { return source.Owner().FindChild("Board/CRAFT"); };
    if (const auto* station = FindNearest<ResourceFinder>(place, inFront, isStation)) return OrderAt(*station);
    if (const auto* pile = FindNearest<ResourcesCargo>(place, beside, &ResourcesCargo::IsInit)) {
        if (const auto* machine = pile->Owner().GetComponentInParent<ResourcesFactory>()) return Work(*machine);
        const auto* collector = pile->Owner().GetComponentInParent<WaterCollector>();
        if (collector && pile->CargoResourceType()->name == "Water") return Draw(*collector, *pile);
        if (pile->IsPlayerCanAddResources()) return Fill(*pile);
        return WalkTo(pile->Owner().GetPosition(), 1); // it is his
    }
    const auto isThere = [](const PickUpResource&) { return true; };
    if (const auto* gift = FindNearest<PickUpResource>(place, 0.5f, isThere))
        return WalkTo(gift->Owner().GetPosition(), 1);
    const auto sells = [](const UpgradePanel& panel) { return !panel.IsMaxLevel() && !panel.LockActivate(); };
    if (const auto* panel = FindNearest<UpgradePanel>(place, inFront, sells)) return Buy(*panel);
    const auto isHis = [](const SmartActionObject& spot) {
        return spot.IsActorFilterPassed(SmartActionActorTag::Player);
    };
    if (const auto* spot = FindNearest<SmartActionObject>(place, inFront, isHis)) {
        if (spot->Owner().GetComponentInParent<ExpeditionEnterTrigger>()) return Ride(*spot);
        const auto* kitchen = spot->Owner().GetComponentInParent<Kitchen>();
        return kitchen ? Cook(*kitchen, *spot) : Use(*spot);
    }
    WalkTo(place, 2);
}
