#pragma once
#include "crafting/stations/window/ICraftStationToggle.hpp"
#include "trade/trader/TraderSlot.hpp"

class UICraftStationPopup;

/// Some offers of the trader under one heading. The group fills itself when the window opens, and is hidden while it
/// has no offers to show.
class TraderGroup : public Component, public ICraftStationToggle {
public:
    DESCRIBED(TraderGroup);
    SceneEvent<> onInitSlots;

    void SetSlotTemplate(TraderSlot* slot) { _template = slot; }
    void UpdateEnable() { Owner().SetActive(!IsDisable()); }

    bool IsDisable() const override;
    CraftStationConfig::ToggleType Type() const override { return _tab; }

protected:
    void OnWake() override;
    virtual bool Lists(const TraderSlot::Record& offer) const = 0;
    /// Offers for which this returns true are listed before the others.
    virtual bool ComesFirst(const TraderSlot::Record&) const { return false; }

private:
    void InitSlots(CraftStationInstanceData& data);

    Ref<UICraftStationPopup> _craftStationPopup;
    Ref<SceneObject> _parent;
    Ref<TraderSlot> _template;
    /// The tab under which this group is listed.
    CraftStationConfig::ToggleType _tab = CraftStationConfig::ToggleType::All;

    bool _isBuilt = false;
    std::vector<Ref<TraderSlot>> _slots;
};
