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

    /// Always 0: an object of this scene can't be named in another. There the hint finds its target by `keyTarget`.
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
    void StartCounting();
    void CountCraft(UpgradeRecipe* crafted);
    void CompleteFor(UpgradeRecipe* started);
    /// To be called when the player needs no more ingredients.
    void PreComplete();

    /// None when the condition can't go to another scene.
    std::optional<ExportData> GetExportData() const;
    /// Takes over what another scene has exported. Returns false, and changes nothing, when the recipe is unknown.
    bool TakeOver(const ExportData& data);

    bool _useKey = false;
    KeyReferenceObject<SceneObject> _tutorKey; ///< with `_useKey`, the hint shows the object that has this key
    bool _checkHasCraftedBefore = true;
    bool _countResources = false; ///< true: counts the products that the player has; false: counts crafts
    bool _dontWaitCraft = false;  ///< counts a craft as soon as it has started
    int _needToCraft = 0;
    /// With `_countResources`: the price of this bench's next level says how many products are needed.
    Ref<UpgradeBenchEquipment> _upgradeBenchEquipment;
    bool _canBeExported = false;

    int _count = 0;

private:
    /// The panel of `_upgradeBenchEquipment`; none if its price is not used.
    UpgradePanel* Bench() const;
    void UpdateProgress();

    MissingItems _missing;
    bool _isPreComplete = false;
};
