#pragma once
#include "engine/object/Component.hpp"
#include "engine/object/SceneEvent.hpp"

class CraftStationInstanceData;
class UICraftStationPopup;
class UICraftStationRecipeSlot;

/// The list of recipes in a station's window: new ones first, locked ones last.
class UICraftStationRecipeSlotsHandler final : public Component {
public:
    DESCRIBED(UICraftStationRecipeSlotsHandler);

    SceneEvent<> onInitSlots; ///< raised when the list was rebuilt, so that the tabs read it again

    void SetSlotTemplate(SceneObject* pattern) { _template = pattern; }
    void SortingSlotsToOrder();

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void InitSlots(CraftStationInstanceData& data);

    Ref<UICraftStationPopup> _craftStationPopup;
    Ref<SceneObject> _parent, _template;

    std::vector<Ref<UICraftStationRecipeSlot>> _slots; ///< one for each recipe of the station
};
