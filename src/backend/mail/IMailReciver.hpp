#pragma once
#include "backend/mail/MailData.hpp"
#include "engine/object/Describe.hpp"
#include "engine/object/Routine.hpp"
#include <algorithm>

/// A source of letters. Its functions ignore all letters except those of its last fetch.
class IMailReciver : public Object {
public:
    virtual RoutineOf<MailList> FetchMails() = 0;
    virtual void ReadMail(const SharedMail& data) = 0;
    /// Only marks the letter as claimed. Throws when its gifts must not be given.
    virtual Routine ClaimMail(SharedMail data) = 0;
    virtual void SetShowed(const SharedMail& data) = 0;

protected:
    bool ContainsMail(const SharedMail& data) const { return std::ranges::count(_mailDatas, data) > 0; }
    MailData* FindMail(const std::string& id) const
    {
        const auto found = std::ranges::find(_mailDatas, id, &MailData::id);
        return id.empty() || found == _mailDatas.end() ? nullptr : found->get();
    }

    MailList _mailDatas;
};
