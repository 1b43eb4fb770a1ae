#pragma once
#include "crafting/stations/CraftStationBehaviourData.hpp"
#include "engine/object/Component.hpp"

class CraftStationBehaviourProcess;
class CraftStationInstanceData;

/// One offer in the trader's window, open or locked. It disappears when the player has bought it as often as he may.
class TraderSlot : public Component {
public:
    DESCRIBED(TraderSlot);
    using Record = CraftStationBehaviourData::RecipeSlotData;
    Event<UpgradeRecipe*> onUpdate;

    void SetData(CraftStationInstanceData& data, std::shared_ptr<Record> slotData); ///< call this only once
    bool ShowNewMarker() const { return _slotData && _slotData->showNewMarker; }
    bool IsDisable() const { return _slotData && _slotData->IsMaxCraft(); }

protected:
    void OnDisabled() override;
    /// Override it to subscribe `UpdateData` to more events that change the offer's look.
    virtual void Listen() {}
    virtual void ShowOffer() = 0;

    void UpdateData();
    void UpdateGroup() const;
    /// Moves the window out of view for some seconds, so that the player sees what the camera shows him.
    void StepAside() const;
    CraftStationBehaviourProcess& Purchases() const;

    std::shared_ptr<Record> _slotData;

private:
    Ref<CraftStationInstanceData> _data;
};
