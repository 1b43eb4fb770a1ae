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
    /// `delayShow`: real seconds. `delayHide`: seconds that it stays longer than usual. `popupSlot`: the rows'
    /// template.
    void Show(const PopupInfo& popupInfo, float delayShow, float delayHide, const UP_PopupSlot& popupSlot);
    using UIElement::Show;
    void Hide() override;
    /// True from `Show` on, until it hides.
    bool IsActive() const { return _isActive; }

private:
    void LayOut(const std::vector<PopupInfo::PopupSlot>& rows);
    void PlaySequence(const PopupInfo& popupInfo, float delayHide);
    Routine HideWhenRead(float delay);

    float _sizeSlotExpand = 55; ///< units by which each further row makes `_downImage` higher
    bool _hideAfterDelay = true;
    float _hideDelay = 2;        ///< seconds after its icon has come
    float _stepDelayAdd = 0.15f; ///< seconds that a row waits for each part of the one before it
    Ref<Text> _levelText;        ///< the title
    Ref<Image> _icon;
    Ref<Element> _mainPanel;
    Ref<Element> _downImage;       ///< behind the rows
    Ref<SceneObject> _parentSlots; ///< has their layout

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
