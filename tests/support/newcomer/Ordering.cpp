/*
 * Orders one product at a crafting station through its window, tap by tap. He walks up, collects
 * what is finished or waits for what is in the making, and otherwise picks a row and compares its
 * price with what he carries. If something is lacking, he lets the camera show him a source, works
 * there, fetches the rest and begins the whole order again, so the row is chosen anew each time.
 */
#include "engine/canvas/controls/Button.hpp"
#include "items/elements/CommonItem.hpp"
#include "kernel/utilities/StringUtilities.hpp"
#include "resources/nodes/ResourceFinder.hpp"
#include "support/newcomer/Looking.hpp"
#include "ui/widgets/UIResourceSlot.hpp"

static bool IsNamedByTask(const Object* product)
{
    const auto* const task = Shown<Element>("Task");
    const auto* const item = dynamic_cast<const CommonItem*>(product);
    if (!task || !item) return false;
    const std::string text = StringUtilities::ToLower(task->Owner().RequireInChildren<Text>().GetText());
    return text.find(StringUtilities::ToLower(Translated(item->localizationKey()))) != text.npos;
}

/// A row of the open window: that which his task names, or that of this product, or else the first.
static const SceneObject* FindOffer(const Object* product)
{
    const SceneObject *first = nullptr, *sought = nullptr;
    for (const Element* element : Canvas::GetVisibleElements()) {
        if (element->Owner().name != "Ingredients") continue;
        const SceneObject* const row = element->Owner().GetParent()->GetParent();
        const Object* const offered = row->RequireChild("Product").Require<UIResourceSlot>().Info().item.Get();
        // This ends the search at once, so a row that the task names wins even over a matching
        // product seen earlier.
        if (IsNamedByTask(offered)) return row;
        if (offered == product) sought = row;
        if (!first) first = row;
    }
    return sought ? sought : first;
}

static const UIResourceSlot* FindLacking(const SceneObject& offer)
{
    const auto& price = offer.RequireChild("Open/Ingredients");
    for (const auto* tile : price.GetComponentsInChildren<UIResourceSlot>(SceneObject::Search::ActiveOnly))
        if (Newcomer::Carried(dynamic_cast<CommonItem&>(*tile->Info().item)) < tile->Info().count) return tile;
    return nullptr;
}

static bool IsWindowOpen() { return Shown<Button>("Close"); }

void Newcomer::OrderAt(const ResourceFinder& station)
{
    constexpr double patience = 60; // a film may begin at any moment, and hide what he wants to tap
    WalkTo(station.Owner().GetPosition(), 1);
    _game.Run(0.5);
    CloseWindows();
    Press("CRAFT", patience);
    _game.RunUntil(IsWindowOpen, patience);
    // Finished or still in the making: he takes it if it is ready within 60 seconds, and orders
    // nothing new in this call.
    if (Shown<Button>("Take") || Shown<Element>("Busy")) {
        if (_game.RunUntil([] { return Shown<Button>("Take"); }, patience)) Press("Take");
        _game.Run(1.5);
        return CloseWindows(); // for what takes longer he does not stay
    }
    const SceneObject* const offer = FindOffer(_sought.Get());
    if (!offer) GiveUp(station.DebugName() + " offers nothing");
    if (const UIResourceSlot* const lacking = FindLacking(*offer)) {
        auto& item = dynamic_cast<CommonItem&>(*lacking->Info().item);
        const int needed = lacking->Info().count;
        const Vector3 source = WatchCameraAfterTap(*lacking);
        _game.RunUntil(IsWindowOpen, 3); // it comes back
        CloseWindows();
        // The trip may end the scene and the station with it; the Ref then turns null, which the
        // plain reference could not tell him.
        const Ref<const ResourceFinder> place = &station;
        ActAt(source);
        if (!place) return; // it has sent him on a trip
        // The fetching happens in the condition; the loop ends once he has enough or nothing more
        // can be fetched.
        while (Carried(item) < needed && FetchMore(item)) {
        }
        return Carried(item) < needed ? void() : OrderAt(station);
    }
    Tap(offer->RequireChild("Open/Craft").Require<Button>());
    _game.Run(1);
    CloseWindows();
}
