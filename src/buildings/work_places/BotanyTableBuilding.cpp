#include "buildings/OwnLevels.hpp"
#include "buildings/construction/Building.hpp"
#include "config/localization/LocalizationUtilities.hpp"
#include "engine/canvas/drawing/Sprite.hpp"
#include "items/elements/CommonItem.hpp"
#include "player/PlayerRoot.hpp"
#include "resources/pickups/PickUpResource.hpp"
#include "resources/stock/ResourcesCargo.hpp"
#include "save/SaveServicePrefs.hpp"
#include "save/data/GOActiveStateSave.hpp"
#include "spots/IActorWorkPlace.hpp"
#include "upgrades/UpgradeHelpers.hpp"
#include "upgrades/panel/UpgradePanel.hpp"

/// Grows one flask at a time, as a level-up of the flask's panel, and the next when the player has taken it. That panel
/// saves the one that grows, the pickup the one that waits.
class BotanyTableBuilding final : public Component, public IUP_AdditionalInfo, public IActorWorkPlace {
public:
    DESCRIBED(BotanyTableBuilding);

    std::vector<AdditionalInfo> InitAdditionalInfos() override
    {
        const Ref<BotanyTableBuilding> self = this;
        AdditionalInfo time;
        time.uniqueKey = "flask time";
        time.icon = _flaskItem->icon();
        time.label = "TIME:";
        time.labelLocalizationKey = "upgrade_panel_info_time";
        time.onGetCurrentValueFormated = [self] { return self->GetFlaskTime(0); };
        time.onGetNextValueFormated = [self] { return self->GetFlaskTime(1); };
        return {OwnLevels::MaxOf(_aloeCargo, "aloe cargo", _aloeCargo->CargoResourceType()->icon()), time};
    }

    void SetActive(SceneObject*) override {}
    bool InProgress() const override { return !_flaskCrafted; }
    bool IsComplete() const override { return false; }
    bool IsBuilded() const override { return _building->IsBuilding(); }

protected:
    void OnWake() override { _flaskUpgradePanel->IsDisable = true; } // its panel must not open over a flask that waits
    void OnEnabled() override
    {
        _levelsUpgradePanel->onUpgradeEndAction.Add(this, &BotanyTableBuilding::UpgradeLevel);
        _flaskUpgradePanel->onOnlyUpgradeEndAction.Add(this, &BotanyTableBuilding::CraftFlask);
    }
    void OnDisabled() override
    {
        _levelsUpgradePanel->onUpgradeEndAction.Remove(this, &BotanyTableBuilding::UpgradeLevel);
        _flaskUpgradePanel->onOnlyUpgradeEndAction.Remove(this, &BotanyTableBuilding::CraftFlask);
    }
    void OnFirstFrame() override
    {
        FlaskState().Load();
        _flaskCrafted = _flaskPickup->Owner().IsActive();
        _flaskPickup->onTake.Add(this, &BotanyTableBuilding::ClearTable);
        StartRoutine(GrowFlask(0));
    }

private:
    GOActiveStateSave& FlaskState() const { return _flaskPickup->Require<GOActiveStateSave>(); }

    Routine GrowFlask(float delay)
    {
        constexpr const char* firstRunKey = "botany_table_first_run";
        constexpr float untilThePanelHasTried = 0.5f;
        UpgradePanel& panel = *_flaskUpgradePanel;
        if (delay > 0) co_await Seconds{delay};
        while (!IsBuilded() || !panel.IsLoad()) co_await NextFrame{};
        if (_flaskCrafted || panel.IsProcessUpdate()) co_return;

        panel.RunManaully(SaveServicePrefs::GetInt(firstRunKey) == 0 ? _firstCraftTimer : 0, true);
        SaveServicePrefs::SetInt(firstRunKey, 1);
        co_await Seconds{untilThePanelHasTried};
        if (IsUnpaid()) co_await OfferFlask();
    }

    bool IsUnpaid() const { return !_flaskCrafted && !_flaskUpgradePanel->IsProcessUpdate(); }

    /// A panel that is run by code never closes by itself, and this one would cover the plots around it. It gives way
    /// to that of the table's levels.
    Routine OfferFlask()
    {
        constexpr float reach = 3; // metres
        UpgradePanel& panel = *_flaskUpgradePanel;
        panel.SetState(UpgradePanelState::State::Expanded);
        while (IsUnpaid()) {
            const bool isAsked = Distance(Ref(PlayerRoot::Find())->GetPosition(), Owner().GetPosition()) < reach &&
                                 !_levelsUpgradePanel->IsShow();
            if (isAsked != panel.IsShow()) isAsked ? panel.Show(true) : panel.InstantHide();
            co_await NextFrame{};
        }
    }

    void CraftFlask()
    {
        FlaskState().ResetSave();
        _flaskPickup->ShowWithScaleOut();
        _flaskCrafted = true;
    }

    void ClearTable()
    {
        _flaskCrafted = false;
        _flaskPickup->Owner().SetActive(false);
        StartRoutine(GrowFlask(_nextFlaskDelay));
    }

    void UpgradeLevel()
    {
        _aloeCargo->LevelUp();
        _flaskUpgradePanel->SetOnlyDataLevel(_flaskUpgradePanel->CurrentLevel() + 1);
    }

    /// Seconds are shown only where there are no minutes.
    std::string GetFlaskTime(int levelsAhead) const
    {
        if (!_flaskUpgradePanel->IsLoad()) return {};
        const int level = _levelsUpgradePanel->CurrentLevel() + levelsAhead;
        const int seconds = int(AtLevel(_flaskUpgradePanel->GetRecipe()->Slots(), level).info.CalculateTimer());
        const int minutes = seconds / 60;
        const std::string text = minutes == 0 ? std::to_string(seconds) + "s"
                                              : std::to_string(minutes / 60) + (minutes % 60 < 10 ? "h:0" : "h:") +
                                                    std::to_string(minutes % 60) + "m";
        return LocalizationUtilities::GetLocalizationTime(text, LocalizationUtilities::TimeType::Reduced, true);
    }

    int _firstCraftTimer = 0;  ///< seconds for the very first flask; 0 = as for the others
    float _nextFlaskDelay = 0; ///< seconds after he took one
    Ref<CommonItem> _flaskItem;
    Ref<Building> _building;
    Ref<UpgradePanel> _levelsUpgradePanel, _flaskUpgradePanel;
    Ref<ResourcesCargo> _aloeCargo;
    Ref<PickUpResource> _flaskPickup; ///< switched off in the scene, with a `GOActiveStateSave`

    bool _flaskCrafted = false; ///< whether a flask waits on the table
};
DESCRIBE(BotanyTableBuilding)
{
    FIELDS(_firstCraftTimer, _nextFlaskDelay, _flaskItem, _building, _levelsUpgradePanel, _flaskUpgradePanel,
           _aloeCargo, _flaskPickup);
}
