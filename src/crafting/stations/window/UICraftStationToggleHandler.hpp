#pragma once
#include "crafting/stations/CraftStationConfig.hpp"
#include "engine/object/Component.hpp"
#include "engine/object/SceneEvent.hpp"

class Element;
class UICraftStationToggle;

/// The row of tabs over a station's list. A tab is hidden while nothing is listed under it. The tabs are children of
/// this object.
class UICraftStationToggleHandler final : public Component {
public:
    DESCRIBED(UICraftStationToggleHandler);
    using ToggleType = CraftStationConfig::ToggleType;

    SceneEvent<> onUpdate; ///< raised when a tab was chosen

    void SetSlotTemplate(SceneObject* pattern) { _template = pattern; }
    /// Makes the tabs anew, in this order. Tabs that are missing in `orderToggles` come last.
    void Init(const std::vector<ToggleType>& orderToggles);
    /// To be called after the list has changed.
    void FindIToggles();
    void SelectFirstToggle();

private:
    void InitToggles();
    void UpdateSorting(const std::vector<ToggleType>& orderToggles) const;
    int UpdateActivateToggles() const;
    void OnClick(UICraftStationToggle& chosen);
    void UpdateContentSlots(ToggleType chosen) const;

    // In units. The bar gets wider by `_sizeSlot` for each tab, and moves by `_stepPositionX` for each tab after the
    // first
    float _sizeSlot = 86.8f, _startPositionX = -184.3f, _stepPositionX = 41;
    Ref<Element> _main;        ///< the bar behind the tabs
    Ref<SceneObject> _content; ///< holds the list
    Ref<SceneObject> _template;

    std::vector<Ref<SceneObject>> _iToggles;
    std::vector<ToggleType> _hasToggleTypes;
    std::vector<Ref<UICraftStationToggle>> _toggles; ///< in the order of their types
};
