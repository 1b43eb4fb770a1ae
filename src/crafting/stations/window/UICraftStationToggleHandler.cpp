/*
 * Builds a row of tabs, one for each toggle type, and filters a list of objects by the tab chosen.
 * The order in Init matters: the tabs must exist before they are sorted, shown or hidden, and the
 * listed objects must be gathered before the first choice filters them. FindIToggles itself does
 * not filter; that happens when a tab is chosen.
 */
#include "crafting/stations/window/UICraftStationToggleHandler.hpp"
#include "crafting/stations/window/ICraftStationToggle.hpp"
#include "crafting/stations/window/UICraftStationToggle.hpp"
#include "engine/canvas/layout/Layout.hpp"
#include <algorithm>

DESCRIBE(UICraftStationToggleHandler)
{
    FIELDS(onUpdate, _sizeSlot, _startPositionX, _stepPositionX, _main, _content, _template);
    OPERATIONS(FindIToggles, SelectFirstToggle);
}

// ---- The tabs

void UICraftStationToggleHandler::Init(const std::vector<ToggleType>& orderToggles)
{
    InitToggles();
    UpdateSorting(orderToggles);
    FindIToggles();
    SelectFirstToggle();
}

void UICraftStationToggleHandler::InitToggles()
{
    _toggles.clear();
    Owner().DestroyChildrenNow();
    // The value serves as the type itself, so the types must count up from 0 without gaps.
    for (std::size_t value = 0; value < NamesOf(ToggleType{}).size(); ++value) {
        auto* const tab = _template->Copy(&Owner()).GetComponent<UICraftStationToggle>();
        tab->SetType(ToggleType(value));
        tab->onClick.Add(this, &UICraftStationToggleHandler::OnClick);
        _toggles.push_back(tab);
    }
}

void UICraftStationToggleHandler::UpdateSorting(const std::vector<ToggleType>& orderToggles) const
{
    // The place advances even if no tab has this type. Going upwards, each tab is put behind those
    // already placed, which pushes unnamed tabs to the end.
    for (int place = 0; const ToggleType type : orderToggles) {
        const auto tab = std::ranges::find(_toggles, type, [](const auto& one) { return one->TypeToggle(); });
        if (tab != _toggles.end()) (*tab)->Owner().SetSiblingIndex(place);
        ++place;
    }
}

void UICraftStationToggleHandler::FindIToggles()
{
    _iToggles.clear();
    // All is in from the start, so its tab stays even over an empty list.
    _hasToggleTypes = {ToggleType::All};
    for (const auto& child : _content->GetChildren())
        if (const auto* const listed = child->GetComponent<ICraftStationToggle>()) {
            // Disabled objects are kept too, so that UpdateContentSlots can hide them, but they
            // bring up no tab.
            _iToggles.push_back(child.get());
            if (!listed->IsDisable()) _hasToggleTypes.push_back(listed->Type());
        }

    const int shown = UpdateActivateToggles();
    // With 3 tabs shown and the default sizes, the bar is 86.8 * 3 = 260.4 wide and sits at -184.3
    // + 41 * 2 = -102.3.
    _main->SetSize({_sizeSlot * shown, _main->GetSize().y});
    _main->SetAnchoredPosition({_startPositionX + _stepPositionX * (shown - 1), _main->GetAnchoredPosition().y});
}

/// Returns how many are shown.
int UICraftStationToggleHandler::UpdateActivateToggles() const
{
    int shown = 0;
    for (const auto& tab : _toggles) {
        tab->Owner().SetActive(std::ranges::count(_hasToggleTypes, tab->TypeToggle()) > 0);
        shown += tab->Owner().IsActive();
    }
    return shown;
}

// ---- Choosing one

void UICraftStationToggleHandler::SelectFirstToggle()
{
    // The front of _toggles is the tab made for value 0, whatever place the sorting gave it.
    if (!_toggles.empty()) OnClick(*_toggles.front());
}

void UICraftStationToggleHandler::OnClick(UICraftStationToggle& chosen)
{
    for (const auto& tab : _toggles) tab->SetEnable(tab == &chosen);
    UpdateContentSlots(chosen.TypeToggle());
    Layout::ArrangeNow(Require<Element>());
    onUpdate();
}

void UICraftStationToggleHandler::UpdateContentSlots(ToggleType chosen) const
{
    for (const Ref<SceneObject>& object : _iToggles) {
        if (!object) continue;
        const auto& listed = object->Require<ICraftStationToggle>();
        object->SetActive(!listed.IsDisable() && (chosen == ToggleType::All || listed.Type() == chosen));
    }
}
