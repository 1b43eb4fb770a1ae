#pragma once
#include "backend/mail/MailData.hpp"
#include "ui/UIElement.hpp"
#include "ui/widgets/UIResourceSlot.hpp"

class Button;
class UIResourceSlots;

/// The window of one letter with its gifts. If the letter has opened by itself, the player must claim the gifts before
/// he can close it.
class UIMailPopup final : public UIElement {
public:
    DESCRIBED(UIMailPopup);
    /// Opens the letter in a window of its own; false in a scene without windows.
    static bool Open(const SharedMail& data);
    /// Gives the gifts if the letter's source agrees. After a failure the player can try again.
    void Claim();

private:
    void ShowLetter(const SharedMail& data);
    Routine ClaimAndCollect();

    Ref<Text> _title, _description;
    Ref<UIResourceSlots> _slots;
    Ref<Button> _claimButton; ///< needs a `Group` on the same object
    Ref<SceneObject> _closeButton;
    Ref<SceneObject> _claimedMark; ///< replaces `_claimButton` after the claim

    SharedMail _data;
    std::vector<UIResourceSlot::UIResourceSlotInfo> _resourcesInfo;
    bool _isClaiming = false;
};
