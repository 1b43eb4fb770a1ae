/*
 * One tab stands for one recipe type, which `Type` reports, and `Init` ties it to its
 * `UICraftTable`. Being selected and being open to touch are set apart from each other, by
 * `SetEnable` and `SetEnableInteract`.
 */
#pragma once
#include "crafting/workshop/CraftTableSlot.hpp"
#include "engine/object/Component.hpp"

class Group;
class Image;
class Sprite;
class UICraftTable;

/// One tab over the workshop's list of recipes.
class UICraftTableToggle final : public Component {
public:
    DESCRIBED(UICraftTableToggle);

    void Init(UICraftTable& table);
    CraftTableSlot::TypeToggle Type() const { return _typeToggle; }
    void OnClickSelect();
    void SetEnable(bool selected);
    void SetEnableInteract(bool enable);

private:
    CraftTableSlot::TypeToggle _typeToggle{};
    Ref<SceneObject> _content;
    Ref<Image> _back;
    Ref<Sprite> _enableSprite, _disableSprite;
    Ref<Group> _canvasGroup;

    Ref<UICraftTable> _uiCraftTable;
};
