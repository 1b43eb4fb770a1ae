#pragma once
#include "engine/object/Component.hpp"

class Image;
class InventoryElement;
class Sprite;
class Text;

/// A tile that shows an item and its amount: "3" or, if five are needed, "3/5".
class UIResourceSlot final : public Component {
public:
    DESCRIBED(UIResourceSlot);
    struct UIResourceSlotInfo {
        std::string key; ///< identifies the tile in its grid
        Ref<Sprite> icon;
        int count = 0;
        Color colorText;
        bool disableCountLabel = false;
        Ref<InventoryElement> item;
    };

    const UIResourceSlotInfo& Info() const { return _info; } ///< what `SetInfo` was last given
    /// `useFormat`: large amounts are shortened, such as "1.5K".
    void SetInfo(const UIResourceSlotInfo& info, bool useFormat);
    void SetCountText(int has, int price, bool useFormat);
    void SetBackground(const Ref<Sprite>& sprite);

private:
    bool _updateColor = false;                ///< lets `SetCountText` choose between the next two colours
    Color _enableColor{0.22f, 0.1f, 0.1f, 1}; ///< used when there is enough
    Color _disableColor{1, 0.25f, 0.15f, 1};  ///< used when there is too little
    Ref<Image> _icon, _background;            ///< the background may be missing
    Ref<Text> _countText;
    Ref<Text> _nameText;          ///< shows the item's name; may be missing
    Ref<SceneObject> _countLabel; ///< holds `_countText`

    UIResourceSlotInfo _info;
};
