#pragma once
#include "items/elements/InventoryElement.hpp"
#include <functional>
#include <unordered_map>

/// The registry of all items. Through it saves find an item by its name.
class InventoryRoot final : public Asset {
public:
    DESCRIBED(InventoryRoot);

    /// The first item of that name, or none.
    InventoryElement* FindElement(std::string_view uniqueKey) const;
    InventoryElement* FindElement(const std::function<bool(InventoryElement&)>& match) const;
    InventoryElement* GetElement(int index) const { return _elements.at(index).Get(); }
    int GetLength() const { return int(_elements.size()); }
    const std::vector<Ref<InventoryElement>>& Elements() const { return _elements; }
    /// The place of the item in the list; -1 when it is not there.
    int GetId(const InventoryElement* element) const;

protected:
    void OnEnabled() override;

private:
    std::vector<Ref<InventoryElement>> _elements; ///< the game itself adds all items that are not listed here
    mutable std::unordered_map<const InventoryElement*, int> _ids; ///< the index of each item; filled at first use
};
