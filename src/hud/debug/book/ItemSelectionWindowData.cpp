/*
 * Lets a tester pick an inventory item and a count, and passes both to the list that opened the
 * window. `Show` must come before `AddItem`, because it stores that list.
 */
#include "hud/debug/book/ItemSelectionWindowData.hpp"
#include "engine/canvas/controls/DropDown.hpp"
#include "engine/canvas/controls/TextField.hpp"
#include "hud/debug/book/ItemsListData.hpp"
#include "items/elements/InventoryRoot.hpp"
#include "kernel/assets/RootDatabase.hpp"
#include <algorithm>

DESCRIBE(ItemSelectionWindowData)
{
    FIELDS(_resList, _countField);
    OPERATIONS(AddItem, Close);
}

void ItemSelectionWindowData::OnWake()
{
    std::vector<std::string> names;
    for (const auto& element : RootDatabase::Get<InventoryRoot>()->Elements()) names.push_back(element->name);
    std::ranges::sort(names);
    // Added after the sort, so the blank choice stands last. `AddItem` then closes without adding
    // anything.
    names.emplace_back();
    _resList->SetOptions(std::move(names));
}

void ItemSelectionWindowData::Show(ItemsListData& list)
{
    _list = &list;
    Owner().SetActive(true);
    _resList->ShowValue(0);
    _countField->SetText("1");
}

void ItemSelectionWindowData::AddItem()
{
    if (const std::string key = _resList->GetCaption(); !key.empty())
        _list->AddItem(key, ItemsListData::ReadNumber(*_countField));
    Close();
}
