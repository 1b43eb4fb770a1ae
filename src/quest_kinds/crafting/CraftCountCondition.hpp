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

/// The base of conditions that wait until a recipe has been crafted a number of times. They list the ingredients below
/// the quest panel until the craft has begun.
class CraftCountCondition : public Condition,
                            public IConditionTutorial,
                            public IConditionProgressCount,
                            public IConditionQuestPanelRequirement,
                            public IExportCondition {
public:
    DESCRIBED(CraftCountCondition);

    /// Saved as 0, as another scene can't name an object of this one. There the hint finds its target by `keyTarget`.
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
    // Each derived class lists these two in its `DESCRIBE`, under names of its own.
    Ref<UpgradeRecipe> _craftRecipe;
    Ref<SceneObject> _tutorTarger;

    /// Calls `start` as soon as it is known how many products are needed. That is at once, unless the number stands in
    /// the price of `_upgradeBenchEquipment`.
    void WhenPriceIsKnown(std::function<void()> start);
    /// `crafts`: how many count already. With `_countResources`, those in his bag do.
    void StartCounting(int crafts);
    void CountCraft(UpgradeRecipe* crafted);
    void CompleteFor(UpgradeRecipe* started);
    /// To be called when the player needs no more ingredients.
    void PreComplete();

    /// Returns none when the condition can't go to another scene.
    std::optional<ExportData> GetExportData() const;
    /// Takes over what another scene has exported. Returns false, and changes nothing, when the recipe is unknown.
    bool TakeOver(const ExportData& data);

    bool _useKey = false; ///< shows the object of `_tutorKey` as hint, not the condition's own target
    KeyReferenceObject<SceneObject> _tutorKey;
    /// Passes at once if he has crafted the recipe before. What is still under way does not count.
    bool _checkHasCraftedBefore = true;
    /// Counts products, and begins with those in his bag; false: counts crafts since the step began.
    bool _countResources = false;
    bool _dontWaitCraft = false; ///< passes as soon as one craft has started, whatever `_needToCraft` says
    int _needToCraft = 0;        ///< crafts, or products with `_countResources`
    /// With `_countResources`: asks for as many products as the next level of this bench costs.
    Ref<UpgradeBenchEquipment> _upgradeBenchEquipment;
    bool _canBeExported = false; ///< lets the condition go on in another scene; its hint then needs a `_tutorKey`

    int _count = 0;

private:
    /// The panel of `_upgradeBenchEquipment`; none if its price is not used.
    Ref<UpgradePanel> Bench() const;
    void UpdateProgress();

    MissingItems _missing;
    bool _isPreComplete = false;
};
