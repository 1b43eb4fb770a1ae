#include "backend/mail/KVN_Mail.hpp"
#include "backend/account/KVN_Client.hpp"
#include "backend/account/publisher/BackendExtensions.hpp"
#include "engine/object/Routines.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "save/SaveServicePrefs.hpp"

struct KVN_Mail::Record {
    std::string id;
    bool isShowedAtStart = false;
    DESCRIBED(Record);
};
struct KVN_Mail::Meta {
    static constexpr std::string_view key = "kvn_mail_meta";
    std::vector<Record> data;
    DESCRIBED(Meta);
};

DESCRIBE(KVN_Mail) {}
DESCRIBE(KVN_Mail::Record) { FIELDS(id, isShowedAtStart); }
DESCRIBE(KVN_Mail::Meta) { FIELDS(data); }

KVN_Client& KVN_Mail::GetClient()
{
    auto* const client = DiNodeExternal::TryGet<KVN_Client>();
    if (!client) throw BackendError(0, "There is no backend");
    return *client;
}

/// A letter arrives also when a part of it makes no sense.
template <class Part> static Part ReadPartOfLetter(const Json& json)
{
    try {
        return Part::FromJson(json);
    } catch (const JsonError&) {
        return {};
    }
}

static SharedMail MailFromServer(const LetterModel& letter)
{
    return std::make_shared<MailData>(MailData{.id = letter.Id,
                                               .title = letter.Title,
                                               .description = letter.Description,
                                               .metadata = ReadPartOfLetter<MailMetadata>(letter.Metadata),
                                               .attachments = ReadPartOfLetter<MailAttachments>(letter.Attachment),
                                               .date = letter.CreatedAt,
                                               .clamied = letter.Claimed,
                                               .read = letter.Read});
}

RoutineOf<MailList> KVN_Mail::FetchMails()
{
    co_await GetClient().WaitUntilReady();
    const auto call = BackendMailExtensions::FetchLettersAsync(GetClient().Client(), GetClient().Session(),
                                                               GetConfiguredVersions("kvn_mail_version"));
    const FetchLettersResult answer = co_await call;

    _mailDatas.clear();
    std::ranges::transform(answer.Letters, std::back_inserter(_mailDatas), MailFromServer);
    LoadMeta();
    co_return _mailDatas;
}

void KVN_Mail::ReadMail(const SharedMail& data)
{
    if (!ContainsMail(data)) return;
    StartRoutine(*this, SendRead(data->id));
    data->read = true;
}

Routine KVN_Mail::SendRead(std::string id)
{
    try {
        const auto call = BackendMailExtensions::ReadLetterAsync(GetClient().Client(), GetClient().Session(), id);
        co_await call;
    } catch (const std::exception&) { // the next fetch brings it sealed again
    }
}

Routine KVN_Mail::ClaimMail(SharedMail data)
{
    if (!ContainsMail(data)) co_return;
    const auto call = BackendMailExtensions::ClaimLetterAsync(GetClient().Client(), GetClient().Session(), data->id);
    co_await call;
    data->clamied = true;
}

void KVN_Mail::SetShowed(const SharedMail& data)
{
    if (!ContainsMail(data)) return;
    data->isShowed = true;
    SaveMeta();
}

void KVN_Mail::LoadMeta()
{
    Meta meta;
    SaveDamage::Read(Meta::key, meta, SaveServicePrefs::GetString(Meta::key, "{}"));
    for (const Record& record : meta.data)
        if (MailData* const letter = FindMail(record.id)) letter->isShowed = record.isShowedAtStart;
}

void KVN_Mail::SaveMeta() const
{
    Meta meta;
    for (const SharedMail& letter : _mailDatas) meta.data.push_back({letter->id, letter->isShowed});
    SaveServicePrefs::SetString(Meta::key, WriteRecord(meta));
}
