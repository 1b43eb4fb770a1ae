#pragma once
#include "engine/time/Sequence.hpp"
#include "ui/UIElement.hpp"
#include "upgrades/popup/PopupInfo.hpp"

class Image;
class Text;
class UP_PopupSlot;

/// The card that tells what a new level has brought.
class UP_Popup final : public UIElement {
public:
    DESCRIBED(UP_Popup);
    /// `delayShow`: unscaled seconds. `delayHide`: seconds for which the card stays longer than usual. `popupSlot`: the
    /// rows' template.
    void Show(const PopupInfo& popupInfo, float delayShow, float delayHide, const UP_PopupSlot& popupSlot);
    using UIElement::Show;
    void Hide() override;
    /// True from the call of `Show` until the popup hides.
    bool IsActive() const { return _isActive; }

private:
    void LayOut(const std::vector<PopupInfo::PopupSlot>& rows);
    void PlaySequence(const PopupInfo& popupInfo, float delayHide);
    Routine HideWhenRead(float delay);

    float _sizeSlotExpand = 55; ///< units by which each further row makes `_downImage` higher
    bool _hideAfterDelay = true;
    float _hideDelay = 2;        ///< seconds from the arrival of the icon until the popup hides
    float _stepDelayAdd = 0.15f; ///< for each part of a row, the next row waits this many seconds longer
    Ref<Text> _levelText;        ///< the title
    Ref<Image> _icon;
    Ref<Element> _mainPanel;
    Ref<Element> _downImage;       ///< the background of the rows
    Ref<SceneObject> _parentSlots; ///< parent of the rows; its layout places them

    struct RowsLayout {
        float spacing, paddingTop;
    };
    std::optional<RowsLayout> _authoredLayout;
    bool _isActive = false;
    std::vector<Ref<UP_PopupSlot>> _slots;
    Tween _showing;
    Sequence _sequence;
    RoutineId _hiding{};
};
