#include "crafting/workshop/CraftTableInit.hpp"
#include "crafting/workshop/UICraftTable.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "quest_kinds/crafting/RecipeUnlockCondition.hpp"
#include "quests/conditions/IExportCondition.hpp"
#include "save/scenes/SceneReference.hpp"
#include "ui/UIManager.hpp"
#include "upgrades/recipes/UpgradeRecipe.hpp"

/// Waits until a recipe of the workshop is unlocked.
class IsCraftRecipeIsOpen final : public RecipeUnlockCondition, public IExportCondition {
public:
    DESCRIBED(IsCraftRecipeIsOpen);

    void InitCondition(SceneObject&) override
    {
        const Ref table = UIManager::GetModule<UICraftTable>();
        const Ref record = DiNodeExternal::Get<CraftTableInit>();
        if (!table || !record) return;

        _slot = table->FindSlot(_craftRecipe.Get());
        table->onUnlock.Add(this, &IsCraftRecipeIsOpen::Check);
        record->onLoad.Add(this, &IsCraftRecipeIsOpen::Check);
        if (record->IsLoad()) Check();
    }

    void ForceCompleteCondition() override
    {
        if (_slot) _slot->Unlock();
        CompleteCondition();
    }

    void ShowTutorial() override { ShowHint(_tutorTarger.Get()); }

    std::string Export() const override { return {}; }
    void Import(const std::string&) override {}
    std::string OverrideScenePath() const override { return _mapSMH; }

private:
    void Check()
    {
        if (_slot && _slot->isUnlock) CompleteCondition();
    }

    Ref<UpgradeRecipe> _craftRecipe;
    Ref<SceneObject> _tutorTarger; ///< what the hint shows; none = the blueprint
    SceneReference _mapSMH;        ///< the scene in which he finds it, for the hint on the map; empty = this one

    Ref<CraftTableSlot> _slot;
};
DESCRIBE(IsCraftRecipeIsOpen) { FIELDS(_craftRecipe, _tutorTarger, _mapSMH); }
