#include "backend/mail/KVN_Mail.hpp"
#include "backend/account/KVN_Client.hpp"
#include "backend/account/publisher/BackendExtensions.hpp"
#include "backend/cloud/CloudNames.hpp"
#include "engine/object/Routines.hpp"
#include "engine/platform/Log.hpp"
#include "engine/time/Time.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "save/SaveServicePrefs.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"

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
/// The letters whose claim was sent from this device and never answered: the backend may count their gifts as given.
struct KVN_Mail::OpenClaims {
    static constexpr std::string_view key = "kvn_mail_open_claims";
    std::vector<std::string> ids;
    double lastSent = 0; ///< UTC
    DESCRIBED(OpenClaims);

    static OpenClaims Load()
    {
        OpenClaims claims;
        SaveDamage::Read(key, claims, SaveServicePrefs::GetString(key, "{}"));
        return claims;
    }
    static bool Has(const std::string& id) { return std::ranges::count(Load().ids, id) > 0; }
    static void Set(const std::string& id, bool isOpen)
    {
        OpenClaims claims = Load();
        std::erase(claims.ids, id);
        if (isOpen) {
            claims.ids.push_back(id);
            claims.lastSent = Time::Utc();
        }
        SaveServicePrefs::SetString(key, WriteRecord(claims), CloudNames::IgnoreCloudCategory);
    }
};

DESCRIBE(KVN_Mail) {}
DESCRIBE(KVN_Mail::Record) { FIELDS(id, isShowedAtStart); }
DESCRIBE(KVN_Mail::Meta) { FIELDS(data); }
DESCRIBE(KVN_Mail::OpenClaims) { FIELDS(ids, lastSent); }

KVN_Client& KVN_Mail::GetClient()
{
    auto* const client = DiNodeExternal::TryGet<KVN_Client>();
    if (!client) throw BackendError(0, "There is no backend");
    return *client;
}

/// A letter arrives also when a part of it makes no sense.
template <class Part> static Part ReadPartOf(const LetterModel& letter, const Json& json)
{
    try {
        return Part::FromJson(json);
    } catch (const JsonError&) {
        Log::Error("Left out of the letter " + letter.Id + ": " + json.Write());
        return {};
    }
}

static SharedMail MailFromServer(const LetterModel& letter)
{
    return std::make_shared<MailData>(MailData{.id = letter.Id,
                                               .title = letter.Title,
                                               .description = letter.Description,
                                               .metadata = ReadPartOf<MailMetadata>(letter, letter.Metadata),
                                               .attachments = ReadPartOf<MailAttachments>(letter, letter.Attachment),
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
    OfferOpenClaimsAgain();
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
    } catch (const std::exception&) { // the next fetch shows the letter as unread again
    }
}

Routine KVN_Mail::ClaimMail(SharedMail data)
{
    if (!ContainsMail(data)) co_return;
    const auto call = BackendMailExtensions::ClaimLetterAsync(GetClient().Client(), GetClient().Session(), data->id);
    const bool isRepeated = OpenClaims::Has(data->id);
    OpenClaims::Set(data->id, true);
    User::GetData().SaveData();
    try {
        co_await call;
    } catch (const BackendError& error) {
        if (error.status != BackendError::Conflict) throw; // any other may follow a lost answer: the claim stays open
        // After a restart the backend takes this device's earlier sign-in for somebody else.
        if (!isRepeated) {
            OpenClaims::Set(data->id, false);
            throw;
        }
    }
    OpenClaims::Set(data->id, false); // this is saved together with the gifts
    data->clamied = true;
}

/// A claim that has not arrived is forgotten, so that a later one of another device is not taken for it. But a slow
/// server may still be at it.
void KVN_Mail::OfferOpenClaimsAgain()
{
    constexpr double mostSeconds = 90; // all tries of a call fit in
    const OpenClaims claims = OpenClaims::Load();
    for (const std::string& id : claims.ids) {
        MailData* const letter = FindMail(id);
        if (letter && letter->clamied)
            letter->clamied = letter->read = false;
        else if (Time::Utc() > claims.lastSent + mostSeconds)
            OpenClaims::Set(id, false);
    }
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
