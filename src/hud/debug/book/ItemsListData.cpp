/*
 * Keeps a vector of row objects in step with the rows on screen, where the text fields themselves
 * hold the names and counts. Filling goes through `AddItem`, which merges equal names, and reading
 * goes back through the fields, so edits by hand count too.
 */
#include "hud/debug/book/ItemsListData.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/controls/Button.hpp"
#include "engine/canvas/controls/TextField.hpp"
#include "items/elements/InventoryRoot.hpp"
#include "kernel/assets/RootDatabase.hpp"
#include <algorithm>
#include <charconv>

DESCRIBE(ItemsListData) { FIELDS(ItemsRoot, _resViewTemplate); }

int ItemsListData::ReadNumber(const TextField& field)
{
    int number = 0;
    // On failure `from_chars` leaves the 0 in place. "12x" gives 12 and "-3" gives -3, but " 5"
    // and "+5" give 0.
    std::from_chars(field.GetText().data(), field.GetText().data() + field.GetText().size(), number);
    return number;
}

void ItemsListData::AddItem(const std::string& key, int count)
{
    for (const ItemData& item : _items)
        if (item.KeyField->GetText() == key)
            return item.CountField->SetText(std::to_string(ReadNumber(*item.CountField) + count));

    SceneObject& row = _resViewTemplate->Copy(ItemsRoot.Get());
    const ItemData& item = _items.emplace_back(&row, &row.RequireChild("Key").Require<TextField>(),
                                               &row.RequireChild("Count").Require<TextField>());
    item.KeyField->SetText(key);
    item.CountField->SetText(std::to_string(count));
    if (const auto* const element = RootDatabase::Get<InventoryRoot>()->FindElement(key))
        row.RequireChild("Icon").Require<Image>().SetSprite(element->DefaultIcon());
    row.RequireChild("Remove").Require<Button>().onClick.Add(this, [this, &row] {
        // The entry is found by its row, because positions in the vector shift when others are
        // removed.
        std::erase_if(_items, [&row](const ItemData& held) { return held.Instance == &row; });
        row.Destroy();
    });
}

void ItemsListData::SetItems(const std::optional<OfferLoot::Items>& items)
{
    // The vector is emptied before the new items come, so `AddItem` cannot merge them into the old
    // rows.
    for (const ItemData& item : std::exchange(_items, {})) item.Instance->DestroyNow();
    for (const auto& [key, count] : items.value_or(OfferLoot::Items())) AddItem(key, count);
}

OfferLoot::Items ItemsListData::GetItems() const
{
    OfferLoot::Items items;
    for (const ItemData& item : _items) {
        const std::string& key = item.KeyField->GetText();
        if (key.empty()) continue;
        // A tester can type the same name twice: rows of 2 and 3 become one entry of 5, at the
        // place of the first.
        const auto same = std::ranges::find(items, key, &OfferLoot::Items::value_type::first);
        (same == items.end() ? items.emplace_back(key, 0) : *same).second += ReadNumber(*item.CountField);
    }
    return items;
}
