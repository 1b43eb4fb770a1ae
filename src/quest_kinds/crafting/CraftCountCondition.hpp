#pragma once
#include "kernel/world/KeyReferenceObject.hpp"
#include "quest_kinds/shared/MissingItems.hpp"
#include "quests/conditions/Condition.hpp"
#include "quests/conditions/IConditionProgressCount.hpp"
#include "quests/conditions/IConditionQuestPanelRequirement.hpp"
#include "quests/conditions/IConditionTutorial.hpp"
#include "quests/conditions/IExportCondition.hpp"
#include <functional>

class UpgradeBenchEquipment;
class UpgradePanel;
class UpgradeRecipe;

/// What the kinds share that wait until a recipe has been crafted so often. They list its ingredients below the quest
/// panel, until the craft is under way.
class CraftCountCondition : public Condition,
                            public IConditionTutorial,
                            public IConditionProgressCount,
                            public IConditionQuestPanelRequirement,
                            public IExportCondition {
public:
    DESCRIBED(CraftCountCondition);

    /// A reference into a scene means nothing in another one: the hint target goes by its key.
    struct ExportedTarget {
        int instanceID = 0;
        DESCRIBED(ExportedTarget);
    };
    struct ExportData {
        std::string craftRecipe;
        ExportedTarget tutorTarger;
        bool useKey = false;
        KeyReferenceType keyTarget{};
        bool dontWaitCraft = false, checkHasCraftedBefore = false;
        DESCRIBED(ExportData);
    };

    void ShowTutorial() override;
    int currentCount() const override { return _count; }
    int maxCount() const override { return _needToCraft; }
    std::shared_ptr<IRequirement> GetRequirements() override;

protected:
    // The two kinds have other names for these.
    Ref<UpgradeRecipe> _craftRecipe;
    Ref<SceneObject> _tutorTarger;

    /// Calls `start` now or, after a start of the game, once the bench knows its price.
    void WhenPriceIsKnown(std::function<void()> start);
    void StartCounting();
    void CountCraft(UpgradeRecipe* crafted);
    void CompleteFor(UpgradeRecipe* started);
    /// To be called when he needs no more ingredients.
    void PreComplete();

    /// None when it stays at home.
    std::optional<ExportData> GetExportData() const;
    /// False, and unchanged, when there is no such recipe.
    bool TakeOver(const ExportData& data);

    bool _useKey = false;
    KeyReferenceObject<SceneObject> _tutorKey; ///< replaces the hint target, even by none
    bool _checkHasCraftedBefore = true;
    bool _countResources = false; ///< the products that he has and gets, in place of crafts
    bool _dontWaitCraft = false;  ///< starting it is enough
    int _needToCraft = 0;
    Ref<UpgradeBenchEquipment> _upgradeBenchEquipment; ///< with `_countResources`: as many as its next level costs
    bool _canBeExported = false;

    int _count = 0;

private:
    /// The panel of the bench; none unless its price counts.
    UpgradePanel* Bench() const;
    void UpdateProgress();

    MissingItems _missing;
    bool _isPreComplete = false;
};
