/*
 * Completes on the closing of one window, chosen by `_stationType`. The workshop reports it
 * through its own UICraftTable, the other stations through one event they share, so InitCondition
 * has two ways to subscribe and CountCrafts two ways to read the total. With
 * `_checkCraftedBefore`, an earlier craft completes the step before either subscription.
 */
#include "crafting/workshop/UICraftTable.hpp"
#include "kernel/world/KeyReferenceObject.hpp"
#include "quest_kinds/crafting/StationRecipe.hpp"
#include "quests/conditions/Condition.hpp"
#include "quests/conditions/IConditionTutorial.hpp"
#include "quests/hints/CameraStaticService.hpp"
#include "ui/UIManager.hpp"
#include "upgrades/recipes/UpgradeRecipe.hpp"

/// Waits until the player has looked into a station and closed its window.
class OnCraftStationPanelClose final : public Condition, public IConditionTutorial {
public:
    DESCRIBED(OnCraftStationPanelClose);

    void InitCondition(SceneObject&) override
    {
        if (_checkCraftedBefore && CountCrafts() > 0) return CompleteCondition();
        if (_stationType == CraftStationEnumType::Workshop) {
            if (const Ref table = UIManager::GetModule<UICraftTable>())
                table->onScreenClose.Add(this, [this] { CompleteCondition(); });
            return;
        }
        CraftStationBehaviour::onCloseCraftStation.Add(this, [this](CraftStationEnumType closed) {
            // The event comes for whichever station was closed, so the type decides.
            if (closed == _stationType) CompleteCondition();
        });
    }

    void ShowTutorial() override
    {
        CameraStaticService::ShowTutorCamera(_useTutorKey ? _tutorKey.Reference() : _target.Get());
    }

private:
    int CountCrafts() const
    {
        if (_stationType == CraftStationEnumType::Workshop) {
            const Ref table = UIManager::GetModule<UICraftTable>();
            return table ? table->GetRecipeCraftCount(_recipe.Get()) : 0;
        }
        const auto* const slot = StationRecipe::Find(_stationType, _recipe.Get());
        // A recipe that isn't found at the station gives 0, so the step goes on to wait for the
        // window. Crafts still under way are part of `countCraft`.
        return slot ? slot->countCraft : 0;
    }

    CraftStationEnumType _stationType{};
    Ref<SceneObject> _target;  ///< what the hint shows
    bool _useTutorKey = false; ///< shows the object of `_tutorKey` as hint, not `_target`
    KeyReferenceObject<SceneObject> _tutorKey;
    bool _checkCraftedBefore = false; ///< passes at once if he has crafted `_recipe` there before
    Ref<UpgradeRecipe> _recipe;
};
DESCRIBE(OnCraftStationPanelClose)
{
    FIELDS(_stationType, _target, _useTutorKey, _tutorKey, _checkCraftedBefore, _recipe);
}
