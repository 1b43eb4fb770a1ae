/*
 * Converts the JSON of a letter and its parts into plain structs. Nothing is caught here, so an
 * error in the metadata or the attachments ends the reading of the whole letter.
 */
#include "backend/mail/MailData.hpp"
#include "backend/offers/OfferData.hpp"
#include "sdk/backend/JsonFields.hpp"

MailMetadata MailMetadata::FromJson(const Json& json)
{
    // Null is tested first and gives false, so `JsonFields` is built only from other kinds.
    return {!json.Is(Json::Kind::Null) && JsonFields(json).Flag("showAtStart")};
}

MailAttachments MailAttachments::FromJson(const Json& json) { return {OfferLoot::FromServer(json).resources}; }

MailData MailData::FromJson(const Json& json)
{
    const JsonFields fields(json);
    return {.id = fields.Text("id"),
            .title = fields.Text("title"),
            .description = fields.Text("description"),
            .metadata = MailMetadata::FromJson(fields.Any("metadata")),
            .attachments = MailAttachments::FromJson(fields.Any("attachments")),
            .date = fields.Date("date"),
            .fetch = fields.Flag("fetch"),
            .isShowed = fields.Flag("isShowed"),
            .clamied = fields.Flag("clamied"),
            .read = fields.Flag("read")};
}
