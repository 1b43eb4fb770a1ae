#pragma once
#include "backend/mail/IMailReciver.hpp"
#include "engine/object/Event.hpp"
#include "kernel/services/IService.hpp"

/// The mailbox of a scene: gathers the letters of all sources, and opens one that asks for it when the game has loaded.
class MailService final : public IService, public IServiceInit {
public:
    DESCRIBED(MailService);
    void Init() override;

    /// Returns at once. A source that fails is left out.
    void FetchMails();
    bool IsFetched() const { return _isFetched; }    ///< false during each fetch
    const MailList& Mails() const { return _mails; } ///< the newest first
    bool HasUnreadMails() const;
    MailList FindMailsToShowAtStart() const;

    void ReadMail(const SharedMail& data);
    void SetShowed(const SharedMail& data);
    /// Throws what its source throws. `CollectMailAttachments` gives the gifts.
    Routine ClaimMail(SharedMail data);
    Event<> OnMailUpdated; ///< after a fetch, and each of these three

private:
    Routine Fetch();
    Routine FetchForNewUser();
    Routine ShowAtStart();

    std::vector<std::shared_ptr<IMailReciver>> _mailImplementation; ///< asked in this order
    bool _fetchOnlyOnce = false;

    MailList _mails;
    bool _isFetched = false, _IsFetching = false;
};
