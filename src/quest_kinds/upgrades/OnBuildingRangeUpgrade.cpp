#include "quest_kinds/upgrades/HolderCondition.hpp"
#include "quests/conditions/IConditionProgressCount.hpp"
#include "upgrades/panel/UpgradePanel.hpp"

/// Waits until a building has `_maxLevel`, or its last level. The quest panel counts the levels from `_minLevel` on,
/// and lists the price of the next one.
class OnBuildingRangeUpgrade final : public HolderCondition, public IConditionProgressCount {
public:
    DESCRIBED(OnBuildingRangeUpgrade);

    int currentCount() const override { return building ? Level() - _minLevel : 0; }
    int maxCount() const override { return _maxLevel - _minLevel; }

    std::shared_ptr<IRequirement> GetRequirements() override
    {
        return building ? _row.Follow(*this, [this] { return PriceRow::GetPrice(Panel(), true); }) : nullptr;
    }

private:
    bool Seek() override
    {
        if (!building) return false;
        Panel().OnLoad.Add(this, &OnBuildingRangeUpgrade::Count);
        Panel().onUpgradeEndAction.Add(this, &OnBuildingRangeUpgrade::Count);
        Panel().onUpgradeStartAction.Add(this, [this] { _row.OnPaid(Level() < _maxLevel - 1); });
        Count();
        return true;
    }

    void Count()
    {
        SetProgress(std::max(currentCount(), 0), maxCount());
        _row.Refresh();
        if (Level() >= _maxLevel || Panel().IsMaxLevel()) CompleteCondition();
    }

    int _minLevel = 0, _maxLevel = 0; ///< counted as in `HolderCondition`: 1 = not built yet
};

DESCRIBE(OnBuildingRangeUpgrade) { FIELDS(_minLevel, _maxLevel); }
