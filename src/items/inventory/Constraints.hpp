#pragma once
#include "engine/object/Ref.hpp"
#include <vector>

class CharacterInventoryCollection;
class InventoryElement;

/// Decides whether an inventory may take an item.
class IConstraint {
public:
    virtual ~IConstraint() = default;
    virtual bool CanAddElement(const CharacterInventoryCollection& playerInventory,
                               const InventoryElement& inventoryElement) const = 0;
};

/// A list of constraints, all of which must agree.
class Constraints final : public IConstraint {
public:
    void Add(Ref<IConstraint> constraint) { _list.push_back(std::move(constraint)); }
    void Del(const Ref<IConstraint>& constraint);
    void AddRange(const std::vector<Ref<IConstraint>>& constraints);
    bool CanAddElement(const CharacterInventoryCollection& playerInventory,
                       const InventoryElement& inventoryElement) const override;

private:
    std::vector<Ref<IConstraint>> _list;
};
