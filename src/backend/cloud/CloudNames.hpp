#pragma once
#include <string>
#include <string_view>

/// How an entry of the save is named and written on the server, where each is one object.
struct CloudNames {
    static constexpr std::string_view ExternalPart = "external"; ///< in place of a scene's key
    static constexpr std::string_view IgnoreCloudCategory = "cloud_ignore!";
    /// For an entry that goes up with the whole save, and whose category nobody knows.
    static constexpr std::string_view UnknownCategory = "force_save_without_category";
    /// What was paid for. It goes up first and is never deleted; see `Purse`.
    static constexpr std::string_view PersistentData = "{external}iaps";
    static constexpr std::string_view NumberedKeyStart = "map-id-";
    static constexpr std::string_view EnableCloudSaveKey = "cloud_saves_enabled",
                                      PersistantDataTimestampKey = "persistant_data_timestamp";

    /// "{World_2}Dorm"
    static std::string Collection(std::string_view part, std::string_view category);
    struct Split {
        std::string domain, category;
    };
    static Split SplitCollectionName(std::string_view collection);

    /// "map-id-8100" for a key with an authored number, else the key itself.
    static std::string ToObjectKey(const std::string& saveKey);
    static std::string ToSaveKey(const std::string& objectKey);

    /// The texts that all scenes share travel in quotes, unless they are records. Nothing is escaped.
    static std::string SimpleFormatValue(std::string_view value, bool isExport);
};
