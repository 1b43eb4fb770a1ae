#pragma once
#include "backend/mail/IMailReciver.hpp"
#include "engine/object/Event.hpp"
#include "kernel/services/IService.hpp"

/// The mailbox of a scene: gathers the letters of all sources. When the game has loaded, it opens a letter that has
/// `showAtStart` set.
class MailService final : public IService, public IServiceInit {
public:
    DESCRIBED(MailService);
    void Init() override;

    /// Starts to fetch the letters and returns at once. If a source fails, its letters are missing.
    void FetchMails();
    bool IsFetched() const { return _isFetched; }    ///< false during each fetch
    const MailList& Mails() const { return _mails; } ///< the newest first
    bool HasUnreadMails() const;
    MailList FindMailsToShowAtStart() const;

    void ReadMail(const SharedMail& data);
    void SetShowed(const SharedMail& data);
    /// Marks the letter as claimed, or throws what its source throws. The gifts are given by `CollectMailAttachments`.
    Routine ClaimMail(SharedMail data);
    Event<> OnMailUpdated; ///< raised when letters were fetched, or one was read, shown or claimed

private:
    Routine Fetch();
    Routine FetchForNewUser();
    Routine ShowAtStart();

    std::vector<std::shared_ptr<IMailReciver>> _mailImplementation; ///< where letters come from, asked in this order
    bool _fetchOnlyOnce = false;

    MailList _mails;
    bool _isFetched = false, _IsFetching = false;
};
