#pragma once
#include "ui/UIElement.hpp"

class UIMailboxSlot;

/// The window with the list of letters. Fetches them anew each time it opens.
class UIMailbox final : public UIElement {
public:
    DESCRIBED(UIMailbox);
    void Show() override;

private:
    Routine Fill();

    Ref<UIMailboxSlot> _slotTemplate;
    Ref<SceneObject> _mailsParent;
    Ref<SceneObject> _waitingNote, _emptyNote;
};
