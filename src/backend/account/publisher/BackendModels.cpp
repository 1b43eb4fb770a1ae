/*
 * Turns the publisher's JSON answers into records, and letters and offers back into JSON. `Decode`
 * hashes the text of the whole answer and hands it to `ReadModels`, which builds a model per list
 * element through `FromJson` and then settles that model's own hash. `ToString` goes the other
 * way: `WriteModels` collects what `ToJson` gives and puts the list beside the hash of the answer.
 * The listing of stored objects takes a simpler path, without hashes and with a cursor for the
 * next page.
 */
#include "backend/account/publisher/BackendModels.hpp"
#include "sdk/backend/Digest.hpp"
#include "sdk/backend/JsonFields.hpp"
#include <cmath>

std::string BackendApiUtils::CalculateHash(std::string_view text) { return text.empty() ? "" : Digest::Md5(text); }

static Json NumberOrNull(std::optional<int> number) { return number ? Json(*number) : Json(); }
// Rounds to whole seconds, so 1700000000.6 is written as 1700000001. The digits are parsed as JSON
// and don't pass through an `int`, which is too narrow for later dates.
static Json MomentOrNull(std::optional<double> moment)
{
    return moment ? Json::Parse(std::to_string(std::llround(*moment))) : Json();
}

template <class Model> static std::vector<Model> ReadModels(const std::string& text)
{
    // Each model becomes a row or a page, and all of its content is laid out within one frame.
    constexpr std::size_t mostModels = 100, mostBytes = 32 << 10;
    const Json list = Json::Parse(text);
    std::vector<Model> models;
    for (const Json& element : list.Items()) {
        // Elements after the hundredth are dropped without an error and are not even measured.
        if (models.size() == mostModels) break;
        // Measures the element as written anew, not as received. Exactly 32768 bytes still pass.
        if (element.Write().size() > mostBytes) element.Fail("too long for a window");
        Model& model = models.emplace_back(Model::FromJson(element));
        // `FromJson` leaves `Hash` alone, so it is filled in here, the same way for each kind of
        // model. A hash from the server wins.
        model.Hash = JsonFields(element).Text("hash");
        // Covers the whole element, with fields that the model doesn't read, so a change in one of
        // those gives a new hash too. The indented form is part of the result: hashing another
        // layout would change the hash of an unchanged record.
        if (!model.HasHash()) model.Hash = BackendApiUtils::CalculateHash(element.WriteIndented());
    }
    return models;
}

template <class Model>
static std::string WriteModels(const std::string& name, const std::vector<Model>& models, const std::string& hash)
{
    std::vector<Json> list;
    for (const Model& model : models) list.push_back(model.ToJson());
    // Gives {"letters": [...], "hash": "..."} for the name "letters". This hash is that of the
    // whole answer; those of the models stand inside their own objects.
    return JsonObject({{name, JsonList(std::move(list))}, {"hash", hash}}).Write();
}

// ---- Letters

LetterModel LetterModel::FromJson(const Json& json)
{
    const JsonFields fields(json);
    LetterModel letter;
    letter.Id = fields.Text("id");
    letter.Title = fields.Text("title");
    letter.Description = fields.Text("description");
    letter.Attachment = fields.Any("attachment");
    letter.Metadata = fields.Any("metadata");
    letter.CreatedAt = fields.Date("created_at");
    letter.ExpiredAt = fields.Date("expired_at");
    letter.Extra = fields.Any("extra");
    // Without this check a missing `Extra` would give the text "null" instead of an empty payload.
    if (!letter.Extra.Is(Json::Kind::Null)) letter.TrackingPayload = letter.Extra.Write();
    letter.Read = fields.Flag("read");
    letter.Claimed = fields.Flag("claimed");
    letter.Code = fields.Int("code");
    return letter;
}

Json LetterModel::ToJson() const
{
    Json json = JsonObject({{"id", Id},
                            {"hash", Hash},
                            {"title", Title},
                            {"description", Description},
                            {"attachment", Attachment},
                            {"metadata", Metadata},
                            {"created_at", JsonDate(CreatedAt)},
                            {"expired_at", JsonDate(ExpiredAt)},
                            {"extra", Extra},
                            {"read", Read},
                            {"claimed", Claimed},
                            {"code", NumberOrNull(Code)}});
    // A missing `extra` loses its key, whereas `attachment`, `metadata` and `code` stay in the
    // object as null.
    if (Extra.Is(Json::Kind::Null)) json.Remove("extra");
    return json;
}

FetchLettersResult FetchLettersResult::Decode(const std::string& text)
{
    // The outer hash is taken from the raw text, so it also changes with letters beyond the limit
    // of `ReadModels`, or with mere spacing.
    return {{BackendApiUtils::CalculateHash(text)}, ReadModels<LetterModel>(text)};
}

std::string FetchLettersResult::ToString() const { return WriteModels("letters", Letters, Hash); }

// ---- Offers

OfferModel OfferModel::FromJson(const Json& json)
{
    const JsonFields fields(json);
    OfferModel offer;
    offer.Id = fields.Text("id");
    offer.PublicationId = fields.Text("uniqueId");
    // An absent moment, priority or type stays without a value, and `ToJson` writes it as null.
    // Only `Version` falls back to 0, so after a round trip a missing version can't be told from
    // 0.
    offer.StartAt = fields.Number("start");
    offer.ExpireAt = fields.Number("expireAt");
    offer.Priority = fields.Int("priority");
    offer.OfferType = fields.Int("offerType");
    offer.Version = fields.Int("version").value_or(0);
    offer.ProductId = fields.Text("productId");
    offer.DiscountProductId = fields.Text("discountProductId");
    offer.DiscountValue = fields.Text("discountValue");
    // Here "extra" is read as a text straight away; in a letter it may be any JSON and is written
    // out to become the payload.
    offer.TrackingPayload = fields.Text("extra");
    offer.Loot = fields.Any("loot");
    offer.CustomData = fields.Any("customData");
    return offer;
}

Json OfferModel::ToJson() const
{
    return JsonObject({{"id", Id},
                       {"hash", Hash},
                       {"uniqueId", PublicationId},
                       {"start", MomentOrNull(StartAt)},
                       {"expireAt", MomentOrNull(ExpireAt)},
                       {"priority", NumberOrNull(Priority)},
                       {"offerType", NumberOrNull(OfferType)},
                       {"version", Version},
                       {"productId", ProductId},
                       {"discountProductId", DiscountProductId},
                       {"discountValue", DiscountValue},
                       {"extra", TrackingPayload},
                       {"loot", Loot},
                       {"customData", CustomData}});
}

FetchOffersResult FetchOffersResult::Decode(const std::string& text)
{
    return {{BackendApiUtils::CalculateHash(text)}, ReadModels<OfferModel>(text)};
}

std::string FetchOffersResult::ToString() const { return WriteModels("offers", Offers, Hash); }

// ---- Objects

ApiStorageDeclarationsList ApiStorageDeclarationsList::Decode(const std::string& text)
{
    const Json json = Json::Parse(text);
    // The empty braces stand for `Declarations`, which the loop fills; the cursor is taken from
    // the top level of the answer.
    ApiStorageDeclarationsList list{{}, JsonFields(json).Text("cursor")};
    for (const Json& object : JsonFields(json).List("objects")) {
        const JsonFields fields(object);
        // Collection and key together name an object, and later reads and deletes are built from
        // this pair, so both are required. The dates are not.
        list.Declarations.push_back({fields.RequiredText("collection"), fields.RequiredText("key"),
                                     fields.Date("create_time"), fields.Date("update_time")});
    }
    return list;
}
