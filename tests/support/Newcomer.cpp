/*
 * Plays the quests by reading the state of the world and acting through taps and the stick. After
 * a tap on the hint, the place that the camera shows decides what he does: build a site, fell a
 * node, or just walk there. Build calls Gather for what is lacking, Gather calls Fell, and they
 * move by WalkTo. Time passes only while these methods run the game, and a wait that runs out may
 * end in GiveUp, which throws.
 */
#include "support/Newcomer.hpp"
#include "engine/canvas/controls/Button.hpp"
#include "engine/navigation/NavigationSurface.hpp"
#include "engine/render/Camera.hpp"
#include "engine/time/Time.hpp"
#include "items/elements/CommonItem.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "kernel/space/CameraExtensions.hpp"
#include "kernel/space/Flat.hpp"
#include "player/PlayerRoot.hpp"
#include "resources/nodes/ExtractableResource.hpp"
#include "resources/pickups/PickUpResource.hpp"
#include "resources/sites/CraftableObject.hpp"

static SceneObject& Player() { return DiNodeExternal::Get<PlayerRoot>()->Owner(); }
static float FlatDistance(Vector3 a, Vector3 b) { return Flat(a - b).Length(); }

[[noreturn]] static void GiveUp(const std::string& why)
{
    const Vector3 place = Newcomer::Position();
    throw std::runtime_error("At " + std::to_string(place.x) + ", " + std::to_string(place.z) + ": " + why);
}

/// Of the components that fit and are within this distance; none when there is none.
template <class T, class Fits> static const T* FindNearest(Vector3 place, float distance, Fits fits)
{
    // The limit shrinks to the best found so far: with candidates at 5, 3 and 4 metres, the first
    // two are taken in turn and the third is passed over. `fits` is asked after the distance,
    // which spares a costly test for what is too far.
    const T* nearest = nullptr;
    for (const T* candidate : Scenes::FindComponents<T>()) {
        const float way = FlatDistance(candidate->Owner().GetPosition(), place);
        if (way > distance || !std::invoke(fits, *candidate)) continue;
        nearest = candidate;
        distance = way;
    }
    return nearest;
}

/// He sees the ways as they are now, not a few frames ago.
static void LookAround() { NavigationSurface::Find(Newcomer::Position())->Build(); }

static bool CanReach(Vector3 goal)
{
    const NavigationPath way = Navigation::FindPath(Newcomer::Position(), goal);
    return !way.corners.empty() && FlatDistance(way.corners.back(), goal) < 2;
}

Vector3 Newcomer::Position() { return Player().GetPosition(); }

int Newcomer::Carried(CommonItem& item)
{
    return Player().GetComponent<CharacterInventory>()->Collection().GetAmount(&item);
}

// ---- The quest

std::string Newcomer::ReadTask()
{
    _game.Run(2); // for a passed task to go, and the next one to come
    if (!_game.RunUntil([] { return Shown<Button>("Hint") != nullptr; }, 6)) return {};
    _game.Run(0.5);
    return Shown<Element>("Task")->Owner().GetComponentInChildren<Text>()->GetText();
}

void Newcomer::FollowHint()
{
    constexpr float beside = 1.5f;
    LookAround();
    const Vector3 shown = WatchHint();
    // A site goes before a node, even a nearer one; when neither fits within 1.5 metres, he merely
    // walks there.
    if (const auto* site = FindNearest<CraftableObject>(shown, beside, &CraftableObject::Interactable))
        return Build(*site);
    if (const auto* node = FindNearest<ExtractableResource>(shown, beside, &ExtractableResource::IsResourceAvailable))
        return Fell(*node);
    WalkTo(shown, 2);
}

Vector3 Newcomer::WatchHint()
{
    const Button* hint = Shown<Button>("Hint");
    if (!hint) GiveUp("there is no hint button");
    Tap(*hint);
    _game.Run(1.5);
    // Has to be read between the two waits, while the camera still shows the place and before it
    // is back with him.
    const Vector3 shown = CameraExtensions::GetCameraCenterFloorPoint(*Camera::Main(), 0);
    _game.Run(2);
    return shown;
}

// ---- Work

/// None when he carries all that it needs.
static const CommonItem* FindLacking(const CraftableObject& site)
{
    std::vector<RequiredResourceInfo> missing;
    site.GetRequiredResourcesNonAlloc(missing);
    for (const RequiredResourceInfo& entry : missing)
        if (Newcomer::Carried(*entry.resource) < entry.neededCount) return entry.resource.Get();
    return nullptr;
}

void Newcomer::Build(const CraftableObject& site)
{
    while (!site.IsCraftComplete()) { // other sites on his way may take what he brings
        while (const CommonItem* item = FindLacking(site)) Gather(*item);
        WalkTo(site.Owner().GetPosition(), 1);
        // Lacking something again also ends the wait: if he comes with 3 of the 5 it needs because
        // another site took 2, the outer loop sends him to gather once more.
        if (!_game.RunUntil([&] { return site.IsCraftComplete() || FindLacking(site); }, 10))
            GiveUp(site.Owner().name + " takes nothing");
    }
}

void Newcomer::Gather(const CommonItem& item)
{
    const auto gives = [&](const ExtractableResource& node) {
        return node.Item() == &item && node.IsResourceAvailable() && CanReach(node.Owner().GetPosition());
    };
    const ExtractableResource* node = nullptr;
    // The assignment is the condition: once the wait succeeds, `node` is set. The search is made
    // anew as frames pass, so a node that grows back within 120 seconds will do.
    if (!_game.RunUntil([&] { return node = FindNearest<ExtractableResource>(Position(), INFINITY, gives); }, 120))
        GiveUp("no " + item.name + " grows back");
    Fell(*node);
}

void Newcomer::Fell(const ExtractableResource& node)
{
    WalkTo(node.Owner().GetPosition(), 1.9f);
    // Standing near is all he does for it; the wait just lets the game go on.
    if (!_game.RunUntil([&] { return node.IsFelled(); }, 10)) GiveUp(node.Owner().name + " does not fall");
    PickUpDrops();
}

void Newcomer::PickUpDrops()
{
    _game.Run(1.2);
    const auto any = [](const PickUpResource&) { return true; };
    if (const auto* drop = FindNearest<PickUpResource>(Position(), 6, any)) WalkTo(drop->Owner().GetPosition(), 1);
}

// ---- Walking

void Newcomer::WalkTo(Vector3 goal, float distance)
{
    // A try that fails returns with the stick still held, so it has to be released before he taps
    // or waits.
    if (TryWalkTo(goal, distance)) return;
    // A window may have opened, or something has grown back.
    _game.ReleaseStick();
    _game.Run(0.1);
    if (const Button* close = Shown<Button>("Close")) Tap(*close);
    _game.Run(1);
    LookAround();
    if (!TryWalkTo(goal, distance)) GiveUp("something is in the way");
}

bool Newcomer::TryWalkTo(Vector3 goal, float distance)
{
    constexpr float passed = 0.3f; // metres from a corner
    const NavigationPath way = Navigation::FindPath(Position(), goal);
    // Three seconds to spare, and a pace of at least 3 metres a second: 30 metres of way give 13
    // seconds.
    const double latest = Time::Now() + 3 + way.Length() / 3;
    for (const Vector3& corner : way.corners)
        while (FlatDistance(Position(), corner) > passed && FlatDistance(Position(), goal) > distance) {
            if (Time::Now() > latest) return false;
            Steer(corner);
            _game.RunFrame();
        }
    _game.ReleaseStick();
    _game.Run(0.1);
    return true;
}

void Newcomer::Steer(Vector3 towards)
{
    // The stick counts from the camera's view, so the way is measured along its right and up: if
    // up on the screen is +x in the world, a way of (4, 0, 0) gives the stick (0, 1). Normalized,
    // it means full pace even close to a corner.
    const Vector3 way = towards - Position();
    const Vector3 right = CameraExtensions::ApplyCameraRotation(*Camera::Main(), {1, 0, 0});
    const Vector3 up = CameraExtensions::ApplyCameraRotation(*Camera::Main(), {0, 0, 1});
    _game.HoldStick(Vector2{Dot(way, right), Dot(way, up)}.Normalized());
}
