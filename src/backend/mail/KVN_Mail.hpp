#pragma once
#include "backend/mail/IMailReciver.hpp"

class KVN_Client;

/// The letters of the backend, which also stores whether they are read and claimed. Without a backend a fetch fails at
/// once.
class KVN_Mail final : public IMailReciver {
public:
    DESCRIBED(KVN_Mail);
    struct Record; ///< what the save holds about one letter
    struct Meta;
    struct OpenClaims;

    RoutineOf<MailList> FetchMails() override;
    void ReadMail(const SharedMail& data) override;
    Routine ClaimMail(SharedMail data) override;
    void SetShowed(const SharedMail& data) override;

private:
    static KVN_Client& GetClient();
    Routine SendRead(std::string id);
    void OfferOpenClaimsAgain();
    void LoadMeta();
    void SaveMeta() const;
};
