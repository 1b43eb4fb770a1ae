/*
 * Fills the developer's resource list with one slot per item, filters it by typed text, and tells
 * the slots how many pieces a tap adds. The slots are made once, on the first frame; a search only
 * shows or hides them.
 */
#include "hud/debug/UIDebugResourcesPanel.hpp"
#include "engine/canvas/controls/DropDown.hpp"
#include "engine/canvas/controls/TextField.hpp"
#include "hud/debug/UIDebugResourceSlot.hpp"
#include "items/elements/CommonItem.hpp"
#include "items/elements/InventoryRoot.hpp"
#include "kernel/assets/RootDatabase.hpp"

DESCRIBE(UIDebugResourcesPanel)
{
    FIELDS(_takeResourceDropdown, _findField, _contentParent, _templateSlot);
    OPERATIONS(ClosePanel);
}

void UIDebugResourcesPanel::OnFirstFrame()
{
    InitItems();
    _findField->onValueChanged.Add(this, [this](const std::string& text) { UpdateFind(text); });
}

void UIDebugResourcesPanel::InitItems()
{
    for (const auto& element : RootDatabase::Get<InventoryRoot>()->Elements())
        if (auto* const item = dynamic_cast<CommonItem*>(element.Get()))
            _templateSlot->Owner().Copy(_contentParent.Get()).Require<UIDebugResourceSlot>().Init(*item, *this);
}

void UIDebugResourcesPanel::UpdateFind(const std::string& findValue)
{
    // Case matters, and `Init` names slots in small letters. An empty text is found in every name,
    // so clearing the field shows all slots again.
    for (const auto& slot : _contentParent->GetChildren())
        slot->SetActive(slot->name.find(findValue) != std::string::npos);
}

int UIDebugResourcesPanel::GetTakeResourceMultiplier() const
{
    for (const int amount : {1, 10, 100, 1000, 10000})
        if (_takeResourceDropdown->GetCaption() == "X" + std::to_string(amount)) return amount;
    return 0;
}
