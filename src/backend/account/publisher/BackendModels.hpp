#pragma once
#include "engine/data/Json.hpp"
#include <optional>

// Answers to the publisher's own calls. Dates are seconds since 1970; those of letters and objects travel as texts,
// those of offers as numbers. `Decode` throws JsonError.

struct IHashable {
    std::string Hash; ///< sent by the server, or else computed from the text of the record
    bool HasHash() const { return !Hash.empty(); }
};

struct BackendApiUtils {
    static std::string CalculateHash(std::string_view text); ///< empty for an empty text
};

struct LetterModel : IHashable {
    std::string Id, Title, Description;
    /// `Attachment`: {"resources": {item: count}}. `Metadata`: {"showAtStart": true}. Both may be null.
    Json Attachment, Metadata;
    double CreatedAt = 0, ExpiredAt = 0;
    Json Extra;
    std::string TrackingPayload; ///< `Extra` as a text; empty if there is no `Extra`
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
    Json Loot, CustomData; ///< may be null or any JSON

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
    std::string cursor; ///< where the next page begins; empty on the last page
    static ApiStorageDeclarationsList Decode(const std::string& text);
};
