#pragma once
#include "upgrades/UPEnumType.hpp"
#include "upgrades/conditions/IUP_Condition.hpp"

class UpgradePanel;
class UpgradePanelInfos;

/// Met when any of the scene's panels of one kind has reached a level. Without such a panel, the highest level ever
/// reached counts.
class CheckUpgradePanelLevel final : public IUP_Condition {
public:
    DESCRIBED(CheckUpgradePanelLevel);
    explicit CheckUpgradePanelLevel(UPEnumType type = UPEnumType::None, int level = 1) : _type(type), _lvl(level) {}

    UPEnumType Type() const { return _type; }
    Ref<UpgradePanel> upgradePanel() const { return _upgradePanel; } ///< the panel whose level was tested last
    /// The level reached, as the player sees it; -1 = there has never been a panel of this kind.
    int GetLevel() const;

    bool IsErrorValidation() const override;
    std::string nameCondition() const override;
    std::string localizationKey() const override { return "lvl"; }
    float floatValue() const override { return float(_lvl); }
    std::string stringValue() const override { return "lvl "; }
    Ref<Sprite> icon() const override;
    Ref<Object> linkObject() const override;

protected:
    void OnInit() override;
    bool IsMet() override;
    ConditionJson ToCell() const override;
    void ReadCell(const std::string& type, const std::string& value) override;

private:
    void ChoosePanel();

    UPEnumType _type;
    int _lvl; ///< the level to reach; levels count from 1

    std::vector<Ref<UpgradePanel>> _panels;
    Ref<UpgradePanel> _upgradePanel;
    Ref<UpgradePanelInfos> _upgradePanelInfos;
};
