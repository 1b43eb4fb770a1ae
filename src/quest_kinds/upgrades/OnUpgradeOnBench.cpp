#include "items/equipment/CharacterEquipment.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "kernel/world/KeyReferenceObject.hpp"
#include "player/PlayerRoot.hpp"
#include "quest_kinds/shared/SeekingCondition.hpp"
#include "quest_kinds/upgrades/PriceRow.hpp"
#include "quests/conditions/IConditionQuestPanelRequirement.hpp"
#include "quests/conditions/IConditionTutorial.hpp"
#include "quests/hints/CameraStaticService.hpp"
#include "upgrades/bench/UpgradeBenchEquipment.hpp"
#include "upgrades/panel/UpgradePanel.hpp"

/// Waits until a tool has a certain level, or the last one that its bench sells. In a scene without its bench, it looks
/// only as the step begins.
class OnUpgradeOnBench final : public SeekingCondition,
                               public IConditionTutorial,
                               public IConditionQuestPanelRequirement {
public:
    DESCRIBED(OnUpgradeOnBench);

    void InitCondition(SceneObject& owner) override
    {
        SeekingCondition::InitCondition(owner);
        if (!_upgradeBenchEquipment) CheckLevel();
    }

    void ForceCompleteCondition() override
    {
        if (_upgradeBenchEquipment)
            _upgradeBenchEquipment->OnUpgrade();
        else if (const auto tool = FindTool())
            tool->SetLevel(_neededLevel - 1);
        CompleteCondition();
    }

    void ShowTutorial() override
    {
        constexpr float panelTime = 2.5f;
        if (!_upgradeBenchEquipment)
            return CameraStaticService::ShowTutorCamera(_needTutorKey ? _tutorKey.Reference() : _tutorPoint.Get());
        Panel().ShowDelay(panelTime);
        CameraStaticService::ShowTutorCamera(&_upgradeBenchEquipment->Owner());
    }

    std::shared_ptr<IRequirement> GetRequirements() override
    {
        FindBench();
        if (_upgradeBenchEquipment) return _row.Follow(*this, [this] { return PriceRow::GetPrice(Panel(), true); });
        if (_upgradeRecipe)
            return _row.Follow(*this, [this] { return _upgradeRecipe->GetCollection(_neededLevel - 1); });
        return nullptr;
    }

private:
    void FindBench()
    {
        if (_needKey) _upgradeBenchEquipment = _key.Reference();
    }

    bool Seek() override
    {
        FindBench();
        if (!_upgradeBenchEquipment) return false;
        CheckLevel();
        _upgradeBenchEquipment->onUpgrade.Add(this, &OnUpgradeOnBench::CheckLevel);
        Panel().OnLoad.Add(this, &OnUpgradeOnBench::CheckLevel);
        Panel().onUpgradeStartAction.Add(this, &OnUpgradeOnBench::OnPaid);
        if (Panel().IsProcessUpdate()) OnPaid();
        return true;
    }

    UpgradePanel& Panel() const { return *_upgradeBenchEquipment->upgradePanel(); }

    std::shared_ptr<EquipmentItemSlot> FindTool() const
    {
        const Ref inventory = PlayerRoot::FindPart<CharacterInventory>();
        const Ref tool = _upgradeBenchEquipment ? _upgradeBenchEquipment->Item() : _neededEquip;
        if (!inventory || !tool) return nullptr;
        const Ref equipment = PlayerRoot::FindPart<CharacterEquipment>();
        const auto owned = inventory->Collection().GetSlot<EquipmentItemSlot>(tool);
        return owned || !equipment ? owned : equipment->GetSlot(*tool);
    }

    void CheckLevel()
    {
        _row.Refresh();
        const auto tool = FindTool();
        const int level =
            std::max(tool ? tool->TierLevel() + 1 : 0, _upgradeBenchEquipment ? Panel().CurrentLevel() : 0);
        const bool hasBest = _upgradeBenchEquipment && Panel().IsMaxLevel();
        const bool isReached = hasBest || ((tool || _upgradeBenchEquipment) && level >= _neededLevel);
        if (!isReached) return;
        _row.OnPaid(/*needsMore*/ false); // a letter may have brought the level
        CompleteCondition();
    }

    void OnPaid()
    {
        const bool isLastOne = Panel().CurrentLevel() + 1 >= _neededLevel;
        _row.OnPaid(!isLastOne);
        if (_completeBeforeClaim && isLastOne) CompleteCondition();
    }

    Ref<UpgradeBenchEquipment> _upgradeBenchEquipment;
    bool _needKey = false; ///< takes the bench from `_key`, not from `_upgradeBenchEquipment`
    KeyReferenceObject<UpgradeBenchEquipment> _key;
    int _neededLevel = 0;              ///< the tool's level, counted from 1
    bool _completeBeforeClaim = false; ///< passes as soon as `_neededLevel` is paid, before it is finished

    // For a scene without the bench
    Ref<EquipmentItem> _neededEquip; ///< the tool whose level counts
    /// The recipe with the price of `_neededLevel`, for the quest panel; may be none.
    Ref<UpgradeRecipe> _upgradeRecipe;
    bool _needTutorKey = false; ///< shows the object of `_tutorKey` as hint, not `_tutorPoint`
    KeyReferenceObject<SceneObject> _tutorKey;
    Ref<SceneObject> _tutorPoint;

    PriceRow _row;
};

DESCRIBE(OnUpgradeOnBench)
{
    FIELDS(_upgradeBenchEquipment, _needKey, _key, _neededLevel, _completeBeforeClaim, _neededEquip, _upgradeRecipe,
           _needTutorKey, _tutorKey, _tutorPoint);
}
