/*
 * Tracks a list of building sites by recounting them from scratch whenever one reports a change,
 * and completes the step once none is open. The recount leaves behind the total price, the part
 * still open and the number of finished sites; the progress, the counters and the panel row all
 * read these. Changes to the sites or to the player's inventory just mark the row as stale, and
 * the next `Update` rewrites it. `InitCondition` has to run before the counters and the row have
 * figures to show.
 */
#include "items/inventory/CharacterInventory.hpp"
#include "player/PlayerRoot.hpp"
#include "quests/conditions/Condition.hpp"
#include "quests/conditions/IConditionHasTarget.hpp"
#include "quests/conditions/IConditionProgressCount.hpp"
#include "quests/conditions/IConditionQuestPanelRequirement.hpp"
#include "quests/conditions/IConditionTutorial.hpp"
#include "quests/hints/CameraStaticService.hpp"
#include "quests/panel/requirements/QuestResourcesRequirment.hpp"
#include "resources/sites/CraftableObject.hpp"
#include <algorithm>

/// Waits until all `_sites` are built. The step must have switched them on. Counts the sites, or the pieces poured if
/// there is only one, and lists what the sites still take. Saves nothing, as the sites do.
class OnSitesFilled final : public Condition,
                            public IConditionTutorial,
                            public IConditionHasTarget,
                            public IConditionProgressCount,
                            public IConditionQuestPanelRequirement {
public:
    DESCRIBED(OnSitesFilled);

    void InitCondition(SceneObject&) override
    {
        for (const Ref<CraftableObject>& site : _sites) {
            site->onRemainedChanged.Add(this, &OnSitesFilled::Count);
            site->onCraftCompleted.Add(this, &OnSitesFilled::Count);
        }
        // Counts once by hand, as sites that were complete beforehand may send no further event.
        // An empty list passes right here, since 0 of 0 sites are open.
        Count();
    }

    void ForceCompleteCondition() override
    {
        // Asks again before each entry, because an earlier one may already have completed the
        // site. The step itself is completed by `Count`, not here.
        for (const Ref<CraftableObject>& site : _sites)
            for (const auto& entry : site->recipe().Entries())
                if (!site->IsCraftComplete()) site->AddResource(*entry._craftResource, entry.remaindedCount());
    }

    void OverrideTargetsSavesAsComplete() override
    {
        for (const Ref<CraftableObject>& site : _sites) site->OverrideSaveAsComplete();
    }

    Ref<SceneObject> target() const override
    {
        const auto open = std::ranges::find_if_not(_sites, IsComplete);
        return open == _sites.end() ? nullptr : &(*open)->Owner();
    }
    std::vector<SceneObject*> FindOpenTargets() const override
    {
        std::vector<SceneObject*> open;
        for (const Ref<CraftableObject>& site : _sites)
            if (!site->IsCraftComplete()) open.push_back(&site->Owner());
        return open;
    }
    void ShowTutorial() override { CameraStaticService::ShowTutorCamera(PlayerRoot::FindNearest(FindOpenTargets())); }

    // With one site that costs 10 pieces and still lacks 4, this gives 6 of 10; with three sites,
    // one of them complete, 1 of 3.
    int currentCount() const override { return _sites.size() == 1 ? _poured : _completeSites; }
    int maxCount() const override { return _sites.size() == 1 ? _price.GetTotalCount() : int(_sites.size()); }

    std::shared_ptr<IRequirement> GetRequirements() override
    {
        // The row is made once and then reused. Without an inventory nothing is stored, so a later
        // call tries again.
        if (_row) return _row;
        _inventory = PlayerRoot::FindPart<CharacterInventory>();
        if (!_inventory) return nullptr;
        _row = MakeOwned<QuestResourcesRequirment>();
        _inventory->Collection().OnChanged.Add(this, [this] { _isRowStale = true; });
        IsDone() ? _row->SetPreComplete() : ListMissing();
        return _row;
    }

    // Clearing the flag while reading it turns several changes between two updates into one
    // rewrite of the row.
    void Update() override
    {
        // A site may be completed without a word.
        if (std::ranges::count_if(_sites, IsComplete) != _completeSites) Count();
        // Not at once: a portion leaves the bag before it arrives in the site, and the row would flicker.
        if (_row && std::exchange(_isRowStale, false)) ListMissing();
    }

private:
    static bool IsComplete(const Ref<CraftableObject>& site) { return site->IsCraftComplete(); }

    // Stops once the condition is done, so the last figures stay. Rebuilding the sums each time
    // means that a repeated event can't count a piece twice.
    void Count()
    {
        if (IsDone()) return;
        _price.ClearSlots();
        _open.ClearSlots();
        _completeSites = 0;
        for (const Ref<CraftableObject>& site : _sites) {
            site->recipe().GetRequiredResourcesNonAlloc(_price, false);
            if (site->IsCraftComplete())
                ++_completeSites;
            else
                _open.Add(site->GetRequiredResourcesCollection());
        }
        // A complete site adds its price but nothing open, so it counts as fully poured.
        _poured = _price.GetTotalCount() - _open.GetTotalCount();
        _isRowStale = true;
        SetProgress(currentCount(), maxCount());
        if (_completeSites < int(_sites.size())) return;
        if (_row) _row->SetPreComplete();
        CompleteCondition();
    }

    void ListMissing()
    {
        // If the sites still take 5 of an item and he carries 2, 3 are missing. The row gets a
        // copy of `_open`, which later calls still need.
        InventoryCollection missing;
        for (const auto& slot : _open.GetSlots())
            missing.Add(slot->element, slot->amount - _inventory->Collection().GetAmount(slot->element.Get()));
        _row->UpdateRequirments(_open.Clone(), std::move(missing));
    }

    std::vector<Ref<CraftableObject>> _sites; ///< all must be filled

    InventoryCollection _price, _open; ///< the price of all sites together, and what of it is not poured yet
    int _poured = 0, _completeSites = 0;
    // Set before `_row` is made, because `ListMissing` reads it without a check.
    Ref<CharacterInventory> _inventory;
    std::shared_ptr<QuestResourcesRequirment> _row;
    bool _isRowStale = false;
};
DESCRIBE(OnSitesFilled) { FIELDS(_sites); }
