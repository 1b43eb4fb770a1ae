/*
 * Looks up the mail service on the first frame and from then on sets the dot anew at each of its
 * updates.
 */
#include "backend/mail/MailService.hpp"
#include "kernel/services/DiNodeExternal.hpp"

/// Shows a dot while a letter is unread.
class UIMailNotification final : public Component {
public:
    DESCRIBED(UIMailNotification);

protected:
    void OnFirstFrame() override
    {
        _service = DiNodeExternal::TryGet<MailService>();
        if (_service) _service->OnMailUpdated.Add(this, &UIMailNotification::UpdateNotification);
        // Letters may have been fetched before the subscription, and no event repeats that.
        UpdateNotification();
    }

private:
    void UpdateNotification() { _notification->SetActive(_service && _service->HasUnreadMails()); }

    Ref<SceneObject> _notification;

    Ref<MailService> _service;
};

DESCRIBE(UIMailNotification) { FIELDS(_notification); }
