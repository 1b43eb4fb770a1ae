#pragma once
#include "upgrades/UPEnumType.hpp"
#include "upgrades/conditions/IUP_Condition.hpp"

class UpgradePanel;
class UpgradePanelInfos;

/// Met when a panel of some kind has reached a level: the scene's best one, or else the best that there has ever been.
class CheckUpgradePanelLevel final : public IUP_Condition {
public:
    DESCRIBED(CheckUpgradePanelLevel);
    explicit CheckUpgradePanelLevel(UPEnumType type = UPEnumType::None, int level = 1) : _type(type), _lvl(level) {}

    UPEnumType Type() const { return _type; }
    UpgradePanel* upgradePanel() const { return _upgradePanel.Get(); } ///< as chosen at the last test
    /// The level with the panel's offset, also before its first level; -1 = nobody knows of that kind.
    int GetLevel() const;

    bool IsErrorValidation() const override;
    std::string nameCondition() const override;
    std::string localizationKey() const override { return "lvl"; }
    float floatValue() const override { return float(_lvl); }
    std::string stringValue() const override { return "lvl "; }
    Sprite* icon() const override;

protected:
    void OnInit() override;
    bool IsMet() override;
    ConditionJson ToCell() const override;
    void ReadCell(const std::string& type, const std::string& value) override;

private:
    void ChoosePanel();

    UPEnumType _type;
    int _lvl; ///< from 1

    std::vector<Ref<UpgradePanel>> _panels;
    Ref<UpgradePanel> _upgradePanel;
    Ref<UpgradePanelInfos> _upgradePanelInfos;
};
