#pragma once
#include "engine/object/Component.hpp"
#include "upgrades/IUpgradePanelHolder.hpp"

class SmartActionObject;

/// A bed of the sickbay. At the panel beside the bed, the player pays for each patient to be healed. The sickbay
/// chooses the level of the recipe, which says what a heal costs and how long it takes.
class MedicalBed final : public Component, public IUpgradePanelHolder {
public:
    DESCRIBED(MedicalBed);
    Event<> onUpdateLock;
    Event<>& onUpgradeStart() const; ///< raised when a heal has been paid
    Event<> onUpgrade;               ///< raised when a heal is over

    // ---- Who lies there
    Ref<SmartActionObject> SO() const { return _so; }
    bool IsFree() const;
    bool IsSOComplete() const;
    /// Despite the name, true while a patient lies there, so that the player can use the panel.
    bool IsEmpty() const { return _isEmpty; }
    void SetLockPanel(bool isLock);
    /// Whether a heal has ended while nobody lay in the bed. If so, the patient is healed as soon as he lies down
    /// again.
    bool HasUnusedHeal() const { return _hasUnusedHeal; }
    void UseHeal() { _hasUnusedHeal = false; }

    // ---- The heal
    UpgradePanel& Panel() const;
    bool IsClaimState() const; ///< whether the heal is in its last second
    bool IsCollapseState() const;
    void AddConditions();
    void SetHealRecipeLevel(int level);
    // How long a heal takes, in whole minutes; 0 for less than one
    int GetCurrenHealTimerMin() const { return GetHealMinutes(_healRecipeLevel); }
    int GetNextHealTimerMin() const { return GetHealMinutes(_healRecipeLevel + 1); }
    // How long a heal takes, in seconds
    int GetCurrentHealSeconds() const { return GetHealSeconds(_healRecipeLevel); }
    int GetNextHealSeconds() const { return GetHealSeconds(_healRecipeLevel + 1); }

    Ref<UpgradePanel> upgradePanel() const override { return _panel; }
    PopupInfo GetPopupInfo() const override { return {}; }
    void SetInfo(IInventory* inventory) override { BindPanel(inventory, _recipe.Get()); }
    std::vector<LevelInfo> GetLevelsInfo() const override;
    void OnUpgrade() override;

private:
    int GetHealMinutes(int level) const;
    int GetHealSeconds(int level) const;

    Ref<SmartActionObject> _so;
    std::string _key = "key Med Bunk"; ///< the panel's label
    Ref<Sprite> _icon;
    Ref<UpgradePanel> _panel;
    Ref<UpgradeRecipe> _recipe;
    /// What must hold before the panel can be paid. Has no effect until `AddConditions` is called.
    std::vector<std::shared_ptr<IUP_Condition>> _conditions;

    bool _isEmpty = false, _hasUnusedHeal = false;
    int _healRecipeLevel = 0;
};
