#pragma once
#include "backend/mail/MailData.hpp"
#include "engine/object/Component.hpp"

class Text;

/// One row of the mailbox.
class UIMailboxSlot final : public Component {
public:
    DESCRIBED(UIMailboxSlot);
    void FillInfo(const SharedMail& data);
    void Open();

protected:
    void OnWake() override;

private:
    void UpdateReadNotification();

    Ref<Text> _title;
    Ref<SceneObject> _readIcon;   ///< shown until the letter is read
    Ref<SceneObject> _openedIcon; ///< shown once the letter is read

    SharedMail _data;
};
