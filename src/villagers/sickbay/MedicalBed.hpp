#pragma once
#include "engine/object/Component.hpp"
#include "upgrades/IUpgradePanelHolder.hpp"

class SmartActionObject;

/// A bed of the sickbay. Its panel sells one heal after the other, at the level that the sickbay gives it.
class MedicalBed final : public Component, public IUpgradePanelHolder {
public:
    DESCRIBED(MedicalBed);
    Event<> onUpdateLock;
    Event<>& onUpgradeStart() const; ///< a heal has been paid
    Event<> onUpgrade;               ///< a heal is over

    // ---- Who lies there
    SmartActionObject* SO() const { return _so.Get(); }
    bool IsFree() const;
    bool IsSOComplete() const;
    /// True while somebody lies there and the panel is open for him.
    bool IsEmpty() const { return _isEmpty; }
    void SetLockPanel(bool isLock);
    /// Whether a heal has ended while nobody was there to get it.
    bool HasUnusedHeal() const { return _hasUnusedHeal; }
    void UseHeal() { _hasUnusedHeal = false; }

    // ---- The heal
    UpgradePanel& Panel() const;
    bool IsClaimState() const; ///< in its last second
    bool IsCollapseState() const;
    void AddConditions();
    void SetHealRecipeLevel(int level);
    // Only the minutes of their timers; 0 below one
    int GetCurrenHealTimerMin() const { return GetHealMinutes(_healRecipeLevel); }
    int GetNextHealTimerMin() const { return GetHealMinutes(_healRecipeLevel + 1); }
    // Whole timers
    int GetCurrentHealSeconds() const { return GetHealSeconds(_healRecipeLevel); }
    int GetNextHealSeconds() const { return GetHealSeconds(_healRecipeLevel + 1); }

    UpgradePanel* upgradePanel() const override { return _panel.Get(); }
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
    std::vector<std::shared_ptr<IUP_Condition>> _conditions; ///< count from `AddConditions` on

    bool _isEmpty = false, _hasUnusedHeal = false;
    int _healRecipeLevel = 0;
};
