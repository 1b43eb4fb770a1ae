/*
 * Turns a station's running total of crafts into the progress of one step. Begin compares the
 * slot's `countCraft` with a saved starting number and hands the difference to StartCounting;
 * Watch then subscribes to the station's events for whatever follows. The step can also pass
 * early, through `_skipCondition`, earlier crafts or the contents of the bag. StartCounting has to
 * come before Watch, since it clears the flag that PreComplete sets.
 */
#include "crafting/shared/Craft.hpp"
#include "items/inventory/CharacterInventoryCollection.hpp"
#include "quest_kinds/crafting/CraftCountCondition.hpp"
#include "quest_kinds/crafting/StationRecipe.hpp"
#include "upgrades/recipes/UpgradeRecipe.hpp"
#include <algorithm>

/// Waits until a station has finished so many crafts of a recipe.
class CraftStationRecipeCraftCountIsHas final : public CraftCountCondition {
public:
    DESCRIBED(CraftStationRecipeCraftCountIsHas);

    struct ExportedStation {
        CraftStationEnumType type{};
        DESCRIBED(ExportedStation);
    };
    struct ConditionExportData : ExportedStation, ExportData {
        DESCRIBED(ConditionExportData);
    };

    void InitCondition(SceneObject& owner) override
    {
        if (_checkConditionToSkip) CompleteWith(_skipCondition.get(), owner);
        WhenPriceIsKnown([this] {
            // The price may arrive after `_skipCondition` has completed the step, so this is asked
            // only when counting is about to begin.
            if (!IsDone()) Begin();
        });
    }

    void ForceCompleteCondition() override
    {
        if (_craftRecipe && Craft::Bag()) {
            const Craft craft(*_craftRecipe);
            // Hands over at least one full craft: with 2 products per craft, a need of 5 gives 5
            // and a need of 1 gives 2.
            craft.GiveProduct("", std::max(craft.ProductCount(), _needToCraft));
        }
        CompleteCondition();
    }

    std::string Export() const override
    {
        const auto data = GetExportData();
        return data ? WriteRecord(ConditionExportData{{_type}, *data}) : "";
    }

    void Import(const std::string& raw) override
    {
        if (ConditionExportData data; ReadRecord(data, raw) && TakeOver(data)) _type = data.type;
    }

private:
    using Self = CraftStationRecipeCraftCountIsHas;

    void Begin()
    {
        const auto* const slot = StationRecipe::Find(_type, _craftRecipe.Get());
        if (!slot) return;
        CraftStationBehaviourProcess& crafts = CraftStationBehaviour::Find(_type)->Process();
        // `countCraft` includes crafts still in progress, so 5 with 2 under way gives 3, or 5 if a
        // start is enough.
        const int crafted = slot->countCraft - (_dontWaitCraft ? 0 : CountUnderWay(crafts));

        // Saved is how many there were when the step began: the station also finishes some while the game is closed.
        const bool countsEarlierOnes = _checkCountsAnywhere && _checkHasCraftedBefore;
        if (!_countResources && SaveData().empty()) SaveCount(countsEarlierOnes ? 0 : crafted);
        // With 3 saved and 5 crafted by now, 2 count; a starting number of 0 lets all the earlier
        // crafts count.
        StartCounting(std::max(crafted - GetSavedCount(0), 0));
        if (_checkHasCraftedBefore && crafted >= (_checkCountsAnywhere ? _needToCraft : 1)) CompleteCondition();
        if (_checkCurrentInventory && HasEnough()) return CompleteCondition();
        Watch(crafts);
    }

    int CountUnderWay(const CraftStationBehaviourProcess& crafts) const
    {
        return std::ranges::count_if(crafts.ProcessSlots(), [this](const auto& slot) {
            // A craft that is ready but not yet collected counts as finished.
            return slot->recipe == _craftRecipe && !slot->isReadyGet;
        });
    }

    bool HasEnough() const
    {
        return _craftRecipe->Slots().at(0).info.addCraftItem && Craft::Bag() &&
               Craft::Bag()->Has(&Craft(*_craftRecipe).Product(), _needToCraft);
    }

    void Watch(CraftStationBehaviourProcess& crafts)
    {
        // Catches a craft begun before the step, whose start event has already gone by.
        if (crafts.GetProcessSlot(_craftRecipe.Get())) OnStart(_craftRecipe.Get());
        if (_checkCountsAnywhere && _dontWaitCraft) {
            // Here each start counts, so the ready event stays unused; otherwise one craft would
            // count twice.
            crafts.onAddWitchRecipe.Add(this, &Self::CountCraft);
            return;
        }
        crafts.onReadyGetWitchRecipe.Add(this, &Self::CountCraft);
        crafts.onAddWitchRecipe.Add(this, &Self::OnStart);
        if (_dontWaitCraft) crafts.onAddWitchRecipe.Add(this, &Self::CompleteFor);
    }

    void OnStart(UpgradeRecipe* started)
    {
        // With 3 needed and 2 counted, 2 + 1 >= 3 makes this start the last one, and no more
        // ingredients are needed.
        const bool isLast = !_checkCountsAnywhere || _count + 1 >= _needToCraft;
        if (started == _craftRecipe && isLast) PreComplete();
    }

    CraftStationEnumType _type{};
    bool _checkCurrentInventory = false; ///< passes at once if he carries `_needToCraft` of the product
    /// Set this if `_needToCraft` is above 1. Otherwise a single craft is enough if he made it before the step (see
    /// `_checkHasCraftedBefore`), or if it has only begun (see `_dontWaitCraft`).
    bool _checkCountsAnywhere = false;
    bool _checkConditionToSkip = false; ///< passes also if `_skipCondition` is met
    std::shared_ptr<Condition> _skipCondition;
};
DESCRIBE(CraftStationRecipeCraftCountIsHas::ExportedStation) { FIELDS(type); }
DESCRIBE(CraftStationRecipeCraftCountIsHas::ConditionExportData) {}
DESCRIBE(CraftStationRecipeCraftCountIsHas)
{
    FIELDS(_type, _checkCurrentInventory, _checkCountsAnywhere, _checkConditionToSkip, _skipCondition);
    type.AddField("_recipe", &CraftStationRecipeCraftCountIsHas::_craftRecipe);
    type.AddField("_cameraTarget", &CraftStationRecipeCraftCountIsHas::_tutorTarger);
}
