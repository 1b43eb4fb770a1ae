#pragma once
#include "engine/object/Component.hpp"

class CharacterInventoryCollection;
class CommonItem;
class Image;
class Text;
struct ChangeArgs;

/// A row of the `UIResourceList`: how much of one item the player carries. It ends with the last piece.
class UIResourceSlotPanel final : public Component {
public:
    DESCRIBED(UIResourceSlotPanel);
    Event<UIResourceSlotPanel*> onSlotRemoved; ///< it is about to end

    void InitPanel(CharacterInventoryCollection& collection, CommonItem& element);
    CommonItem* element() const { return _element.Get(); }
    void EnableSelect(bool isSelected);

private:
    void OnSlotChanged(const ChangeArgs& change);
    void UpdateSlot(int amount);
    void PlayBounceAnimation();
    void RemoveSlot();

    Ref<Image> _resourceIcon;
    Ref<SceneObject> _backSelect; ///< shown while the row is lifted
    Ref<Text> _resourceCount;

    Ref<CommonItem> _element;
};
