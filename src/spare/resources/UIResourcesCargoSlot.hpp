#pragma once
#include "engine/object/Component.hpp"

class Image;
class InventoryElement;
class Sprite;
class Text;

/// One item with its count in a `UIResourcesCargo`.
class UIResourcesCargoSlot final : public Component {
public:
    DESCRIBED(UIResourcesCargoSlot);

    void SetData(const InventoryElement& item, const Ref<Sprite>& icon, int countItem);
    /// `value`: 0 to 1. From 0.95 on the craft counts as done, so its bar is shown empty.
    void SetProgressCraft(float value);
    Ref<const InventoryElement> Item() const { return _item; }

private:
    // Authored
    Ref<Image> _fillProgress, _icon;
    Ref<Text> _countText;

    Ref<const InventoryElement> _item;
};
