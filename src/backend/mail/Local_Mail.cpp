/*
 * Builds letters from text assets and lays the player's state from the save over them. A fetch
 * parses the assets, applies the stored flags and returns only the letters whose `fetch` flag is
 * set, while `_mailDatas` keeps the others too. Later changes go through `Mark`, which sets one
 * flag and writes the state of the whole list back.
 */
#include "backend/mail/Local_Mail.hpp"
#include "config/localization/LocalizationConfig.hpp"
#include "engine/platform/Log.hpp"
#include "kernel/assets/TextAsset.hpp"
#include "save/SaveServicePrefs.hpp"
#include "sdk/backend/JsonFields.hpp"

struct Local_Mail::Record {
    std::string id;
    bool isRead = false, isClaimed = false, isShowedAtStart = false, fetch = false;
    DESCRIBED(Record);
};
struct Local_Mail::Meta {
    static constexpr std::string_view key = "local_mail_meta";
    std::vector<Record> data;
    DESCRIBED(Meta);
};

DESCRIBE(Local_Mail) { FIELDS(_localMails); }
DESCRIBE(Local_Mail::Record) { FIELDS(id, isRead, isClaimed, isShowedAtStart, fetch); }
DESCRIBE(Local_Mail::Meta) { FIELDS(data); }

std::string Local_Mail::SampleJson()
{
    return JsonObject({{"id", ""},
                       {"title", ""},
                       {"description", ""},
                       {"metadata", JsonObject({{"showAtStart", false}})},
                       {"attachments", JsonObject({{"resources", Json::Object()}})},
                       {"date", JsonDate(0)},
                       {"fetch", false}})
        .WriteIndented();
}

RoutineOf<MailList> Local_Mail::FetchMails()
{
    _mailDatas.clear();
    for (const auto& asset : _localMails) Parse(*asset);
    LoadMeta();
    // Letters held back are left out only of this copy. They stay in `_mailDatas`, so `SaveMeta`
    // writes their records as well.
    MailList released;
    std::ranges::copy_if(_mailDatas, std::back_inserter(released), &MailData::fetch);
    co_return released;
}

void Local_Mail::Parse(const TextAsset& asset)
{
    try {
        MailData letter = MailData::FromJson(Json::Parse(asset.text));
        const std::string key = "letter_" + letter.id;
        letter.title = LocalizationConfig::GetLocalizationFromKey(key + "_title", letter.title);
        letter.description = LocalizationConfig::GetLocalizationFromKey(key + "_text", letter.description);
        _mailDatas.push_back(std::make_shared<MailData>(std::move(letter)));
    } catch (const JsonError&) {
        // Unreadable JSON costs only this letter; the loop in `FetchMails` goes on with the next
        // asset.
        Log::Error("Не удалось загрузить письмо", &asset);
    }
}

void Local_Mail::Mark(const SharedMail& data, bool MailData::* flag)
{
    // `MailService` passes a letter to all its sources, so those of other sources arrive here too
    // and must be dropped.
    if (!ContainsMail(data)) return;
    (*data).*flag = true;
    SaveMeta();
}

void Local_Mail::LoadMeta()
{
    Meta meta;
    SaveDamage::Read(Meta::key, meta, SaveServicePrefs::GetString(Meta::key, "{}"));
    // A record overrides the asset's flags, including `fetch`: a letter stored as held back stays
    // so even if its asset says true. Without a record the asset's values stand.
    for (const Record& record : meta.data)
        if (MailData* const letter = FindMail(record.id)) {
            letter->read = record.isRead;
            letter->clamied = record.isClaimed;
            letter->isShowed = record.isShowedAtStart;
            letter->fetch = record.fetch;
        }
}

void Local_Mail::SaveMeta() const
{
    Meta meta;
    for (const SharedMail& letter : _mailDatas)
        meta.data.push_back({letter->id, letter->read, letter->clamied, letter->isShowed, letter->fetch});
    SaveServicePrefs::SetString(Meta::key, WriteRecord(meta));
}
