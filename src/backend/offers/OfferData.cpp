/*
 * Converts offers between the server's answer, the game's structs and the save, and turns their
 * items into tiles. `FromServer` brings counts and moments into range. For the save, `VisitOffer`
 * lists every member once with its group and name; `ToJson` and `FromJson` both walk that list and
 * leave each value to the overloads of `WriteOfferValue` and `ReadOfferValue`, chosen by the
 * member's type.
 */
#include "backend/offers/OfferData.hpp"
#include "backend/account/publisher/BackendModels.hpp"
#include "engine/canvas/drawing/Sprite.hpp"
#include "engine/platform/Log.hpp"
#include "engine/time/Time.hpp"
#include "items/elements/InventoryRoot.hpp"
#include "kernel/assets/RootDatabase.hpp"
#include "sdk/backend/JsonFields.hpp"
#include <algorithm>
#include <ctime>

void OfferLoot::FillResourcesList(const std::optional<Items>& map,
                                  std::vector<UIResourceSlot::UIResourceSlotInfo>& list)
{
    // Null counts as no items. The list is added to and not cleared, so two calls can gather both
    // kinds of loot in one list.
    for (const auto& [key, count] : map.value_or(Items())) {
        InventoryElement* const element = RootDatabase::Get<InventoryRoot>()->FindElement(key);
        if (element)
            list.push_back({key, element->DefaultIcon(), count, {}, false, element});
        else
            Log::Error("Element not found: " + key);
    }
}

// Negative once the offer has ended: with `ExpireAt` 60 seconds ago it is -60.
double OfferData::DurationLeft() const { return ExpireAt ? *ExpireAt - Time::Utc() : 0; }

// ---- From the server

static std::optional<OfferLoot::Items> ReadItemsOfServer(const Json& map)
{
    // Null stays apart from an empty map, which gives a list without items.
    if (map.Is(Json::Kind::Null)) return {};
    constexpr int most = 100'000'000; // far from where the bag's counts overflow
    OfferLoot::Items items;
    // A count of -5 becomes 0, and one of 500,000,000 becomes 100,000,000.
    for (const auto& [key, count] : map.Members()) items.emplace_back(key, std::clamp(count.AsInt(), 0, most));
    return items;
}

OfferLoot OfferLoot::FromServer(const Json& json)
{
    if (json.Is(Json::Kind::Null)) return {};
    const JsonFields fields(json);
    // Filled by position, so the order must be that of the members in `OfferLoot`; both have the
    // same type, and a swap would still compile.
    return {ReadItemsOfServer(fields.Any("epicResources")), ReadItemsOfServer(fields.Any("resources"))};
}

static OfferCustomData ReadLookOfServer(const Json& json)
{
    if (json.Is(Json::Kind::Null)) return {};
    const JsonFields fields(json);
    return {fields.Text("HeaderLabel"), fields.Int("HeaderType").value_or(0),
            fields.Int("WindowBackgroundType").value_or(0), fields.Int("IconType").value_or(0)};
}

OfferData OfferData::FromServer(const OfferModel& model)
{
    const auto dated = [](std::optional<double> moment) {
        constexpr double last = 253402300799; // the end of the year 9999: a save holds no later moment
        // An absent moment stays absent; turning it into 0 would make it a real date.
        return moment ? std::optional(std::clamp(*moment, 0.0, last)) : moment;
    };
    return {.ID = model.Id,
            .OfferType = model.OfferType,
            .Priority = model.Priority,
            .ProductID = model.ProductId,
            .DiscountProductID = model.DiscountProductId,
            .DiscountValue = model.DiscountValue,
            .TrackingPayload = model.TrackingPayload,
            .StartAt = dated(model.StartAt),
            .ExpireAt = dated(model.ExpireAt),
            .Loot = OfferLoot::FromServer(model.Loot),
            .CustomData = ReadLookOfServer(model.CustomData)};
}

// ---- In saves. What is absent is null.

namespace {
constexpr const char* offerDateFormat = "%Y-%m-%dT%H:%M:%S";

Json WriteOfferValue(const std::string& text) { return text; }
Json WriteOfferValue(int number) { return number; }

Json WriteOfferValue(double moment)
{
    // Drops the fraction: 90.7 is written as 1970-01-01T00:01:30Z.
    const auto seconds = std::time_t(moment);
    std::tm parts{};
    gmtime_r(&seconds, &parts);
    char text[32] = "";
    std::strftime(text, sizeof text, offerDateFormat, &parts);
    return std::string(text) + "Z";
}

Json WriteOfferValue(const OfferLoot::Items& items)
{
    Json map = Json::Object();
    for (const auto& [key, count] : items) map.Set(key, count);
    return map;
}

// The overloads for plain types must stand above this template, as it would not find later ones:
// with the one for `double` below it, a moment would be converted to `int`.
template <class T> Json WriteOfferValue(const std::optional<T>& value)
{
    return value ? WriteOfferValue(*value) : Json();
}

void ReadOfferValue(const Json& json, std::string& text) { text = json.AsText(); }
void ReadOfferValue(const Json& json, int& number) { number = json.AsInt(); }

void ReadOfferValue(const Json& json, double& moment)
{
    std::tm parts{};
    if (!strptime(json.AsText().c_str(), offerDateFormat, &parts)) json.Fail("no date");
    // `timegm` takes the parts as UTC, as `gmtime_r` wrote them; `mktime` would shift the moment
    // by the device's time zone.
    moment = double(timegm(&parts));
}

void ReadOfferValue(const Json& json, OfferLoot::Items& items)
{
    for (const auto& [key, count] : json.Members()) items.emplace_back(key, count.AsInt());
}

template <class T> void ReadOfferValue(const Json& json, std::optional<T>& value)
{
    ReadOfferValue(json, value.emplace());
}

/// Calls `visit(group, name, member)`; the group is empty for the members of the offer itself.
template <class Offer, class Visit> void VisitOffer(Offer& offer, const Visit& visit)
{
    // These names are the keys in existing saves. After a rename the old value is no longer found,
    // and the member keeps its default.
    visit("", "ID", offer.ID);
    visit("", "OfferType", offer.OfferType);
    visit("", "Priority", offer.Priority);
    visit("", "ProductID", offer.ProductID);
    visit("", "DiscountProductID", offer.DiscountProductID);
    visit("", "DiscountValue", offer.DiscountValue);
    visit("", "TrackingPayload", offer.TrackingPayload);
    visit("", "StartAt", offer.StartAt);
    visit("", "ExpireAt", offer.ExpireAt);
    visit("Loot", "epicResources", offer.Loot.epicResources);
    visit("Loot", "resources", offer.Loot.resources);
    visit("CustomData", "HeaderLabel", offer.CustomData.HeaderLabel);
    visit("CustomData", "HeaderType", offer.CustomData.HeaderType);
    visit("CustomData", "WindowBackgroundType", offer.CustomData.WindowBackgroundType);
    visit("CustomData", "IconType", offer.CustomData.IconType);
}
}

Json OfferData::ToJson() const
{
    Json json = Json::Object();
    VisitOffer(*this, [&json](std::string_view group, std::string_view name, const auto& member) {
        // The first member of a group creates its object and the next ones find it, so `resources`
        // lands beside `epicResources`.
        if (!group.empty() && !json.Find(group)) json.Set(group, Json::Object());
        (group.empty() ? json : *json.Find(group)).Set(name, WriteOfferValue(member));
    });
    return json;
}

OfferData OfferData::FromJson(const Json& json)
{
    OfferData offer;
    VisitOffer(offer, [&json](std::string_view group, std::string_view name, auto& member) {
        const Json& holder = group.empty() ? json : JsonFields(json).Any(group);
        if (!holder.Is(Json::Kind::Object)) return;
        // Skipping null keeps an optional member empty; `ReadOfferValue` would first give it a
        // value by `emplace`.
        if (const Json& value = JsonFields(holder).Any(name); !value.Is(Json::Kind::Null))
            ReadOfferValue(value, member);
    });
    return offer;
}
