#include "items/elements/CommonItem.hpp"
#include "support/newcomer/Looking.hpp"
#include "upgrades/panel/UpgradePanel.hpp"
#include "upgrades/slots/UP_ResourceSlot.hpp"

/// A price that he cannot pay, or a lock; none when all have their tick.
static const UP_ResourceSlot* FindOpenSlot(const UpgradePanel& panel)
{
    for (const auto* slot : panel.Owner().GetComponentsInChildren<UP_ResourceSlot>(SceneObject::Search::ActiveOnly))
        if (!slot->IsDone()) return slot;
    return nullptr;
}

/// Of this panel: another one may stand open far away.
static const Element* FindShown(const UpgradePanel& panel, std::string_view name)
{
    for (const Element* element : Canvas::GetVisibleElements())
        if (element->Owner().name == name && element->Owner().IsChildOf(panel.Owner())) return element;
    return nullptr;
}

void Newcomer::Buy(const UpgradePanel& panel)
{
    constexpr int mostErrands = 40;
    const Ref<const UpgradePanel> place = &panel;
    const int level = panel.CurrentLevel();
    for (int errand = 0; !panel.IsProcessUpdate(); ++errand) {
        if (errand == mostErrands) return; // he has misread the hint, which showed somebody on her way: he asks again
        OpenPanel(panel);
        if (panel.IsProcessUpdate() || panel.CurrentLevel() > level) return; // it has begun by itself, or ended
        if (const UP_ResourceSlot* lacking = FindOpenSlot(panel)) {
            _sought = lacking->LinkObject();
            const Vector3 shown = WatchCameraAfterTap(*lacking);
            auto* const item = dynamic_cast<CommonItem*>(_sought.Get());
            if (FlatDistance(shown, Position()) > 1)
                ActAt(shown);
            else if (!item)
                GiveUp(panel.DebugName() + " shows no way to what it asks for");
            else if (!FetchMore(*item))
                Gather(*item);  // the last one is felled: he waits until it grows back
            if (!place) return; // it has sent him on a trip
            // He has read how many he needs, and knows by now where they come from.
            while (item && panel.GetRemainingCollection(0).Has(item, 1) && FetchMore(*item)) {
            }
            continue;
        }
        const Element* const buy = FindShown(panel, "Buy");
        if (!buy) GiveUp(panel.DebugName() + " has no button");
        Tap(*buy);
        if (_temper == Temper::Wayward) SkipWait();
        break;
    }
    AwaitLevel(panel);
}

void Newcomer::AwaitLevel(const UpgradePanel& panel)
{
    constexpr int mostLooks = 300;
    WalkTo(panel.Owner().GetPosition(), 0.7f);
    for (int look = 0; !_game.RunUntil([&] { return !panel.IsProcessUpdate(); }, 2); ++look) {
        if (look == mostLooks) GiveUp(panel.DebugName() + " never finishes");
        if (const Element* const finish = FindShown(panel, "Claim")) Tap(*finish);
    }
}

void Newcomer::OpenPanel(const UpgradePanel& panel)
{
    WalkTo(panel.Owner().GetPosition(), 0.7f);
    CloseWindows();
    const auto isOpen = [&] {
        return panel.IsProcessUpdate() || FindShown(panel, "Sale") || FindShown(panel, "Locked");
    };
    constexpr float longestFilm = 20; // one may begin just now
    if (!_game.RunUntil(isOpen, longestFilm)) GiveUp(panel.DebugName() + " does not open");
    _game.Run(0.6);
}
