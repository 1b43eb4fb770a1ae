#pragma once
#include "backend/mail/IMailReciver.hpp"

class KVN_Client;

/// The letters of the backend, which also knows whether they are read and claimed. The save knows only which of them a
/// start has shown, and which claims have got no answer. Without a backend a fetch fails at once.
class KVN_Mail final : public IMailReciver {
public:
    DESCRIBED(KVN_Mail);
    struct Record; ///< of one letter, in the save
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
