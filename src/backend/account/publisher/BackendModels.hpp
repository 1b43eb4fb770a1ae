#pragma once
#include "engine/data/Json.hpp"
#include <optional>

// What the publisher's own calls answer. Moments are seconds since 1970. `Decode` throws JsonError.

struct IHashable {
    std::string Hash; ///< the server's, or else that of the text from which the record was read
    bool HasHash() const { return !Hash.empty(); }
};

struct BackendApiUtils {
    static std::string CalculateHash(std::string_view text); ///< empty for an empty one
};

struct LetterModel : IHashable {
    std::string Id, Title, Description;
    Json Attachment, Metadata; ///< {"resources": {item: count}} and {"showAtStart": true}, or null, or anything
    double CreatedAt = 0, ExpiredAt = 0;
    Json Extra;
    std::string TrackingPayload; ///< `Extra` as a text; empty without it
    bool Read = false, Claimed = false;
    std::optional<int> Code;

    static LetterModel FromJson(const Json& json);
    Json ToJson() const;
};

struct OfferModel : IHashable {
    std::string Id, PublicationId;
    std::optional<double> StartAt, ExpireAt;
    std::optional<int> Priority, OfferType;
    int Version = 0;
    std::string ProductId, DiscountProductId, DiscountValue, TrackingPayload;
    Json Loot, CustomData; ///< null, or anything

    static OfferModel FromJson(const Json& json);
    Json ToJson() const;
};

struct FetchLettersResult : IHashable {
    std::vector<LetterModel> Letters;
    static FetchLettersResult Decode(const std::string& text);
    std::string ToString() const;
};

struct FetchOffersResult : IHashable {
    std::vector<OfferModel> Offers;
    static FetchOffersResult Decode(const std::string& text);
    std::string ToString() const;
};

/// An object on the server, without its value.
struct ApiStorageDeclaration {
    std::string collection, key;
    double createTime = 0, updateTime = 0;
};

struct ApiStorageDeclarationsList {
    std::vector<ApiStorageDeclaration> Declarations;
    std::string cursor; ///< of the next page; empty on the last
    static ApiStorageDeclarationsList Decode(const std::string& text);
};
