#pragma once
#include "backend/mail/MailData.hpp"
#include "ui/UIElement.hpp"
#include "ui/widgets/UIResourceSlot.hpp"

class Button;
class UIResourceSlots;

/// An open letter with its gifts. One that a start shows must be claimed before it can be closed.
class UIMailPopup final : public UIElement {
public:
    DESCRIBED(UIMailPopup);
    /// Opens the letter in a window of its own; false in a scene without windows.
    static bool Open(const SharedMail& data);
    /// Nothing is given unless its source agrees; after a failure he may try again.
    void Claim();

private:
    void ShowLetter(const SharedMail& data);
    Routine ClaimAndCollect();

    Ref<Text> _title, _description;
    Ref<UIResourceSlots> _slots;
    Ref<Button> _claimButton; ///< beside a `Group`
    Ref<SceneObject> _closeButton;
    Ref<SceneObject> _claimedMark; ///< takes the place of the button

    SharedMail _data;
    std::vector<UIResourceSlot::UIResourceSlotInfo> _resourcesInfo;
    bool _isClaiming = false;
};
