#pragma once
#include "backend/mail/IMailReciver.hpp"

class TextAsset;

/// The letters that come with the game. A letter can be held back until a migration releases it, see
/// `MailMigrationUtility`. Translations have the keys "letter_ID_title" and "letter_ID_text".
class Local_Mail final : public IMailReciver {
public:
    DESCRIBED(Local_Mail);
    struct Record; ///< what the save holds about one letter
    struct Meta;
    /// An example of a letter's asset, with all members.
    static std::string SampleJson();

    RoutineOf<MailList> FetchMails() override;
    void ReadMail(const SharedMail& data) override { Mark(data, &MailData::read); }
    Routine ClaimMail(SharedMail data) override { co_return Mark(data, &MailData::clamied); }
    void SetShowed(const SharedMail& data) override { Mark(data, &MailData::isShowed); }

private:
    void Parse(const TextAsset& asset);
    void Mark(const SharedMail& data, bool MailData::* flag);
    void LoadMeta();
    void SaveMeta() const;

    std::vector<Ref<TextAsset>> _localMails;
};
