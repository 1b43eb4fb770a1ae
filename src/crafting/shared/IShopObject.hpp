#pragma once
#include "engine/object/Event.hpp"
#include "engine/object/Ref.hpp"
#include <vector>

class CommonItem;
class InventoryElement;
class RadioSlotModel;

struct ShopObjectElement {
    bool IsUnlock = false;
    Ref<CommonItem> Item;
};

/// What a place makes. If an item is listed twice, the first entry counts.
struct ShopObjectCollection {
    std::vector<ShopObjectElement> Collection;

    CommonItem* GetElement(const InventoryElement* item) const; ///< none when the place does not make the item
    bool IsUnlock(const CommonItem* item) const;
};

/// A place where resources are turned into goods: the workshop, a craft station, the trader. A class that implements
/// this must also derive from `Object`.
class IShopObject {
public:
    virtual ~IShopObject() = default;

    virtual std::string KeyName() const = 0;
    virtual bool IsUnlock() = 0; ///< whether the player can use the place
    virtual ShopObjectCollection Collection() const = 0;
    /// Its row in the window that lists all places to craft at.
    virtual RadioSlotModel& GetRadioSlotModel() = 0;

    Event<> OnUpdate; ///< raised when its recipes or crafts have changed
};
