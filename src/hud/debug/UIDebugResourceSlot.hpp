#pragma once
#include "engine/object/Component.hpp"

class CommonItem;
class Image;
class Text;
class UIDebugResourcesPanel;

/// One kind of goods in the `UIDebugResourcesPanel`.
class UIDebugResourceSlot final : public Component {
public:
    DESCRIBED(UIDebugResourceSlot);
    void Init(CommonItem& item, UIDebugResourcesPanel& panel);
    void AddResource();
    void PlayScaleAnimation();

private:
    Ref<Image> _icon;
    Ref<Text> _itemName;
    Ref<SceneObject> _graphic; ///< the part that bounces when the slot is tapped

    Ref<CommonItem> _item;
    Ref<UIDebugResourcesPanel> _debugResourcesPanel;
};
