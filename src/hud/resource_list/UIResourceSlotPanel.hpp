#pragma once
#include "engine/object/Component.hpp"

class CharacterInventoryCollection;
class CommonItem;
class Image;
class Text;
struct ChangeArgs;

/// A row of the `UIResourceList`: how much of one item the player carries. The row is removed when he has none left.
class UIResourceSlotPanel final : public Component {
public:
    DESCRIBED(UIResourceSlotPanel);
    Event<UIResourceSlotPanel*> onSlotRemoved; ///< raised just before the row is removed

    void InitPanel(CharacterInventoryCollection& collection, CommonItem& element);
    Ref<CommonItem> element() const { return _element; }
    void EnableSelect(bool isSelected);

private:
    void OnSlotChanged(const ChangeArgs& change);
    void UpdateSlot(int amount);
    void PlayBounceAnimation();
    void RemoveSlot();

    Ref<Image> _resourceIcon;
    Ref<SceneObject> _backSelect; ///< background, shown while the row is pinned to the top
    Ref<Text> _resourceCount;

    Ref<CommonItem> _element;
};
