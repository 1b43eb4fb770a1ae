#pragma once
#include "backend/offers/OfferData.hpp"

class TextField;

/// The items of an offer that a tester is writing: a row for each, with its name and count.
class ItemsListData final : public Component {
public:
    DESCRIBED(ItemsListData);
    /// Adds the count to the row of that name, or adds a row.
    void AddItem(const std::string& key, int count);
    void SetItems(const std::optional<OfferLoot::Items>& items);
    /// The counts of rows with the same name are added up. Rows without a name are left out.
    OfferLoot::Items GetItems() const;

    /// 0 when the field holds no number.
    static int ReadNumber(const TextField& field);

private:
    struct ItemData {
        Ref<SceneObject> Instance;
        Ref<TextField> KeyField, CountField;
    };

    Ref<SceneObject> ItemsRoot;
    /// The template of a row. It needs the children "Icon", "Key", "Count" and "Remove".
    Ref<SceneObject> _resViewTemplate;

    std::vector<ItemData> _items;
};
