#pragma once
#include <string>
#include <string_view>

/// Translates names and values between the save and the server, where each entry of the save is one object.
struct CloudNames {
    /// Stands where a scene's name would, as in "{external}iaps": all scenes share these entries.
    static constexpr std::string_view ExternalPart = "external";
    static constexpr std::string_view IgnoreCloudCategory = "cloud_ignore!";
    static constexpr std::string_view UnknownCategory = "force_save_without_category";
    /// The collection with what the player has paid for. It is uploaded first and never deleted; see `Purse`.
    static constexpr std::string_view PersistentData = "{external}iaps";
    static constexpr std::string_view NumberedKeyStart = "map-id-";
    static constexpr std::string_view EnableCloudSaveKey = "cloud_saves_enabled",
                                      PersistantDataTimestampKey = "persistant_data_timestamp";

    /// The name of a collection, such as "{World_2}Dorm".
    static std::string Collection(std::string_view part, std::string_view category);
    struct Split {
        std::string domain, category;
    };
    static Split SplitCollectionName(std::string_view collection);

    /// "map-id-8100" for a key that has an authored number in the `SaveKeysMap`, else the key itself.
    static std::string ToObjectKey(const std::string& saveKey);
    static std::string ToSaveKey(const std::string& objectKey);

    /// On the server, values that all scenes share stand in quotes, unless they are records. `isExport`: true adds the
    /// quotes, false removes them.
    static std::string SimpleFormatValue(std::string_view value, bool isExport);
};
