/*
 * Plays the whole game task by task and checks after each that a restart leaves the world as it
 * was. LookAround writes down how everything visible looks, as text under its path, and
 * FindDifferences compares two such records. Since some things move by themselves, each side is
 * looked at twice, and paths that differ between the two looks are ignored. What is known to
 * change by chance or with time is left out from the start by the two GoesOnByItself functions. He
 * must stand in the same place, with the same windows closed, on both sides of the restart.
 */
#include "backend/offers/UIOfferButton.hpp"
#include "buildings/farming/PlantCell_Ground.hpp"
#include "buildings/farming/PlantCell_Plant.hpp"
#include "buildings/tree/SpawnObjectsRadial.hpp"
#include "buildings/water/WaterFallFx.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/navigation/NavigationAgent.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "engine/render/models/Model.hpp"
#include "engine/render/particles/ParticleSystem.hpp"
#include "expeditions/arrival/Player_SpawnManager.hpp"
#include "expeditions/levels/generator/LocationGate.hpp"
#include "hud/resource_list/UIResourceList.hpp"
#include "items/equipment/CharacterEquipment.hpp"
#include "obstacles/barriers/BreakableLattice.hpp"
#include "obstacles/vines/VineGroup.hpp"
#include "play/Chapter.hpp"
#include "resources/nodes/ExtractableResource.hpp"
#include "resources/stock/ResourcesCargo.hpp"
#include "shop/rewards/chest/GoldChestRV.hpp"
#include "spots/SmartActionObject.hpp"
#include "ui/UIMoneys.hpp"
#include "ui/screens/UIWindows.hpp"
#include "ui/widgets/AnimatedEdges.hpp"
#include <cstdio>
#include <map>
#include <set>

namespace {

/// What he notices: "Camp/Lantern" → how each thing looks that stands there under this name.
using Looks = std::map<std::string, std::multiset<std::string>>;

// ---- What may be otherwise

template <class... Kinds> bool IsAny(const SceneObject& object) { return (object.GetComponent<Kinds>() || ...); }

/// What time, chance or neighbours change meanwhile.
bool GoesOnByItself(const SceneObject& object)
{
    const bool grows = IsAny<ExtractableResource, PlantCell_Plant, PlantCell_Ground>(object);
    // Whoever walks is left out except the player himself, whose place and look are compared.
    const bool walks = IsAny<NavigationAgent>(object) && !IsAny<PlayerRoot>(object);
    const bool isUsed = IsAny<ResourcesCargo, SmartActionObject, WaterFallFx>(object);
    const bool isDrawnByLot = IsAny<SpawnObjectsRadial, LocationGate>(object); // at each start
    const bool comesAndGoes = IsAny<GoldChestRV>(object);
    const bool isClearedAway = IsAny<BreakableLattice>(object); // the bars of an open cage, once he has left
    // Looks at the direct children too, so an object that holds vines is left out as a whole, not
    // just the vines.
    const bool wakesWhenHeComes =
        IsAny<AnimatedEdges>(object) ||
        std::ranges::any_of(object.GetChildren(), [](const auto& part) { return IsAny<VineGroup>(*part); });
    return grows || walks || isUsed || isDrawnByLot || comesAndGoes || isClearedAway || wakesWhenHeComes;
}

/// Offers and news come and go, neighbours pay, and the goods stand in the order in which they have last changed.
bool GoesOnByItself(const Element& element)
{
    // Asks the parents, so it is enough that an element stands anywhere inside one of these.
    const SceneObject& object = element.Owner();
    return object.GetComponentInParent<UIOfferButton>() || object.GetComponentInParent<UIWindows>() ||
           object.GetComponentInParent<UIMoneys>() || object.GetComponentInParent<UIResourceList>();
}

// ---- Looking

std::string Write(std::initializer_list<float> values)
{
    // Without it, 0.12499 and 0.12501 would be written as 0.12 and 0.13; with it, both become
    // 0.13. It also lifts a tiny negative value above zero, so "-0.00" and "0.00" do not count as
    // a difference.
    constexpr float offEdge = 0.0013f; // authored values are round: no last digit may decide which way they fall
    std::string text;
    for (const float value : values) {
        char number[32];
        // A number too long for the buffer is cut off, not written past its end.
        std::snprintf(number, sizeof number, " %.2f", value + offEdge);
        text += number;
    }
    return text;
}
std::string Write(Vector3 vector) { return Write({vector.x, vector.y, vector.z}); }
std::string Write(Color color) { return Write({color.r, color.g, color.b, color.a}); }

std::string Describe(const Visual& visual, bool isMoving)
{
    const auto* const renderer = dynamic_cast<const ModelRenderer*>(&visual);
    // A model is known by its name; any other visual only by its type.
    const Ref model = renderer ? renderer->GetModel() : nullptr;
    std::string look = model ? model->name : visual.GetType().name;
    const auto [factor, added, grayscale] = visual.material.GetChange();
    // Colour is mentioned only where it is changed, which keeps the record of an ordinary thing
    // short.
    if (factor != Color{} || added.r + added.g + added.b > 0) look += " coloured" + Write(factor) + Write(added);
    // What an animator poses stands differently at each moment, so only its name and colour are
    // compared.
    if (isMoving) return look;
    const SceneObject& object = visual.Owner();
    // Forward and up together fix the turn. A quaternion would not do as text, since it and its
    // negative mean the same turn.
    return look + " at" + Write(object.GetPosition()) + " sized" + Write(object.GetScale()) + " facing" +
           Write(object.Forward()) + Write(object.Up());
}

/// `isMoving`: an animator poses it.
void LookAt(const SceneObject& object, const std::string& path, Looks& looks, bool isMoving = false)
{
    constexpr float tiny = 0.05f;
    // Things shrunk to almost nothing count as absent. A scale of 0.02 on each axis has the length
    // 0.035 and is not seen; 0.03 gives 0.052 and is.
    const bool isSeen = object.IsActiveInHierarchy() && object.GetLocalScale().Length() > tiny;
    // Returning here leaves out all that hangs below the object as well. Canvas elements are
    // skipped because LookAround records them separately.
    if (!isSeen || IsAny<Element>(object) || GoesOnByItself(object)) return;
    for (const Visual* visual : object.GetComponents<Visual>())
        if (visual->IsLive() && !dynamic_cast<const ParticleSystem*>(visual))
            looks[path].insert(Describe(*visual, isMoving));
    // The object with the animator is still recorded with its own place; only what is below it
    // counts as posed. Children of the same name share a path, and the multiset keeps a look for
    // each.
    for (const auto& child : object.GetChildren())
        LookAt(*child, path + "/" + child->name, looks, isMoving || IsAny<Animator>(object));
}

Looks LookAround()
{
    Looks looks;
    for (const auto& object : Engine::Get().ActiveScene().GetChildren()) LookAt(*object, object->name, looks);
    for (const Element* element : Canvas::GetVisibleElements()) {
        // Boards in the world give way to each other, and to what he walks under.
        if (!element->GetCanvas()->IsOnScreen() || GoesOnByItself(*element)) continue;
        const auto* const text = dynamic_cast<const Text*>(element);
        const auto* const image = dynamic_cast<const Image*>(element);
        const Ref sprite = image ? image->GetSprite() : nullptr;
        // Text is put in quotes, so that it cannot be mistaken for a sprite of the same name. An
        // element with neither text nor sprite leaves no trace.
        if (text || sprite) looks[element->Owner().GetPath()].insert(text ? '"' + text->GetText() + '"' : sprite->name);
    }
    // Bag and tools go into the same map under names of their own, so they are compared like
    // everything else, for example as "Wood 100".
    for (const auto& slot : PlayerRoot::FindPart<CharacterInventory>()->Collection().GetSlots())
        if (slot->element->name != "Cap") // a customer may just be paying
            looks["His bag"].insert(slot->element->name + " " + std::to_string(slot->amount));
    for (const auto& slot : PlayerRoot::FindPart<CharacterEquipment>()->AllSlots())
        looks["His tools"].insert(slot->element->name + " " + std::to_string(slot->TierLevel()));
    return looks;
}

// ---- Comparing

std::string ListOnlyIn(const std::multiset<std::string>& here, const std::multiset<std::string>& there)
{
    std::vector<std::string> onlyHere;
    // Needs both ranges sorted, as multisets are. It respects numbers: of two equal lanterns
    // before and one after, one is listed.
    std::ranges::set_difference(here, there, std::back_inserter(onlyHere));
    std::string list;
    for (const std::string& look : onlyHere) list += (list.empty() ? "" : " | ") + look;
    return list.empty() ? "nothing" : list;
}

/// "Camp/Lantern" → how it looked before, and now. Of what is new or gone, only the whole and none of its parts.
std::map<std::string, std::string> FindDifferences(const Looks& before, const Looks& after)
{
    // Goes up from "Camp/Lantern/Flame" to "Camp/Lantern" and then "Camp", and says yes as soon as
    // one of them is in only one of the records. A parent that shows nothing itself has no entry
    // in either, so its parts are listed one by one.
    const auto isPart = [&](std::string path) {
        for (auto end = path.rfind('/'); end != std::string::npos; end = path.rfind('/')) {
            path.resize(end);
            if (before.contains(path) != after.contains(path)) return true;
        }
        return false;
    };
    // A missing path gives an empty set, so things that are new or gone need no case of their own.
    const auto find = [](const Looks& looks, const std::string& path) {
        const auto found = looks.find(path);
        return found == looks.end() ? std::multiset<std::string>{} : found->second;
    };
    // Only the paths of this union matter; insert keeps the entry of `before` where both have one.
    Looks all = before;
    all.insert(after.begin(), after.end());
    std::map<std::string, std::string> differences;
    for (const auto& [path, any] : all) {
        const std::multiset<std::string> was = find(before, path), is = find(after, path);
        // Something that has vanished reads as its old look, then "-> nothing".
        if (was != is && !isPart(path)) differences[path] = ListOnlyIn(was, is) + " -> " + ListOnlyIn(is, was);
    }
    return differences;
}

}

class WholeGameAtTheNextStart : public Chapter {
protected:
    static constexpr double untilNewsOpen = 5; ///< seconds; before he reads his task, he closes their window

    /// There he has no work, and no card opens.
    void StandWhereHeWillWake()
    {
        game.HoldStick({0, -1}); // ends what he does at a spot
        game.Run(0.2);
        // Moves him to where a start would put him, if the scene has such a manager; otherwise he
        // stays where he is.
        if (const Ref arrival = Scenes::FindComponent<Player_SpawnManager>()) arrival->RelocatePlayer();
        game.ReleaseStick();
        game.Run(0.5);
    }
    /// Notes what moves even while he stands still.
    Looks LookTwice()
    {
        constexpr double untilAllHasArrived = 5, untilItHasMoved = 2.3;
        game.Run(untilAllHasArrived);
        Looks looks = LookAround();
        game.Run(untilItHasMoved);
        // Gathers over several calls, so a path that moves before the restart or after it is left
        // out of the comparison. A thing whose cycle fits exactly into the time between the looks
        // would seem to stand still.
        for (const auto& [path, how] : FindDifferences(looks, LookAround())) _moving.insert(path);
        return looks;
    }
    std::string ListChanges(const Looks& before, const Looks& after)
    {
        std::string list;
        for (const auto& [path, how] : FindDifferences(before, after))
            if (!_moving.contains(path)) list += path + ": " + how + "\n";
        // Emptied for the next task, so that what moved once is compared again later.
        _moving.clear();
        return list;
    }

private:
    std::set<std::string> _moving; ///< since the last comparison
};

TEST_F(WholeGameAtTheNextStart, AllIsAsHeHasLeftItAfterEachTask)
{
    while (true) {
        const std::string task = newcomer.PlayTask();
        game.Run(untilNewsOpen);
        // An empty task ends the loop before a restart, so the last task is not compared.
        if (newcomer.ReadTask().empty()) break; // the end is a film
        StandWhereHeWillWake();
        // Place and turn are copied, because he is put back there after the restart.
        const Vector3 place = newcomer.Position();
        const Quaternion turn = PlayerRoot::Find()->GetRotation();
        const Looks before = LookTwice();
        EXPECT_EQ(game.CountProblems(), 0) << task;

        game.Restart();
        // One frame lets the start do its own placing before he is moved.
        game.RunFrame();
        PlayerRoot::Find()->SetPosition(place);
        PlayerRoot::Find()->SetRotation(turn);
        // The same wait and the same reading of the task as before the first look, so that no
        // window is open on one side only.
        game.Run(untilNewsOpen);
        newcomer.ReadTask();
        // LookTwice runs before the body of ListChanges, so what moves after the restart is
        // already noted when the differences are listed.
        const std::string changes = ListChanges(before, LookTwice());
        // Does not end the test: the next task is played on from the restarted game, and each
        // later change is reported too.
        if (!changes.empty()) ADD_FAILURE() << "After \"" << task << "\" the next start changes\n" << changes;
    }
    // The loop also ends if the tasks run dry too early, and this tells that apart from the real
    // end.
    EXPECT_TRUE(Scenes::Require<ValidatorsSequence>().isAllQuestCompleted());
}
