#pragma once
#include "engine/canvas/touch/TouchHandlers.hpp"
#include "engine/object/Component.hpp"

class Image;

/// A tile of a list. It can be chosen, and can flash.
class UISelectableItem : public Component, public IClickHandler, public IPressHandler {
public:
    DESCRIBED(UISelectableItem);
    void HighlightSlot() { HighlightSlot(true); }
    virtual void HighlightSlot(bool sound);
    virtual void Select();
    virtual void Unselect();

    // Empty here, for derived classes to override
    void OnClick() override {}
    void OnPress(const Touch&) override {}
    void OnRelease(const Touch&) override {}

protected:
    Ref<Image> highlight;
    Ref<Image> selectedBack; ///< shown while the tile is chosen
    bool selected = false;
};
