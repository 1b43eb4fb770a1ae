#include "engine/canvas/controls/Button.hpp"
#include "items/elements/CommonItem.hpp"
#include "resources/nodes/ResourceFinder.hpp"
#include "support/newcomer/Looking.hpp"
#include "ui/widgets/UIResourceSlot.hpp"

/// A row of the open window: that of this product, or else the first.
static const SceneObject* FindOffer(const Object* product)
{
    const SceneObject* first = nullptr;
    for (const Element* element : Canvas::GetVisibleElements()) {
        if (element->Owner().name != "Ingredients") continue;
        const SceneObject* const row = element->Owner().GetParent()->GetParent();
        if (row->FindChild("Product")->GetComponent<UIResourceSlot>()->Info().item.Get() == product) return row;
        if (!first) first = row;
    }
    return first;
}

static const UIResourceSlot* FindLacking(const SceneObject& offer)
{
    const auto& price = *offer.FindChild("Open/Ingredients");
    for (const auto* tile : price.GetComponentsInChildren<UIResourceSlot>(SceneObject::Search::ActiveOnly))
        if (Newcomer::Carried(dynamic_cast<CommonItem&>(*tile->Info().item)) < tile->Info().count) return tile;
    return nullptr;
}

void Newcomer::OrderAt(const ResourceFinder& station)
{
    constexpr double patience = 60;
    WalkTo(station.Owner().FindChild("Zone")->GetPosition(), 1);
    _game.Run(0.5);
    CloseWindows();
    Press("CRAFT");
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
        _game.RunUntil([] { return Shown<Button>("Close"); }, 3); // the window comes back
        CloseWindows();
        const Ref<const ResourceFinder> place = &station;
        ActAt(source);
        if (!place) return; // it has sent him on a trip
        while (Carried(item) < needed && FetchMore(item)) {
        }
        return Carried(item) < needed ? void() : OrderAt(station);
    }
    Tap(*offer->FindChild("Open/Craft")->GetComponent<Button>());
    _game.Run(1);
    CloseWindows();
}
