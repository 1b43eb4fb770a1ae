#pragma once
#include "engine/data/Json.hpp"
#include <memory>
#include <optional>

/// One step that brings stored save documents up to date. It edits the document in place.
class MigrationAction {
public:
    enum class MigrationStatus { FAILURE, SKIP, APPLY };

    /// What a step reports about its work.
    class Result {
    public:
        Result(std::string info = "") : _info(std::move(info)) {}
        const std::string& Info() const { return _info; }
        friend Result operator+(const Result& a, const Result& b) { return a._info + " || " + b._info + " || "; }

    private:
        std::string _info;
    };

    virtual ~MigrationAction() = default;
    /// An exception counts as a failure, too.
    virtual MigrationStatus Run(Json& document, Result& result) = 0;

    // The entries in one part of the document, each with its text. Both functions throw when the document is no save.
    static Json* GetSceneSavesToken(Json& document, std::string_view sceneSaveKey); ///< none when the scene has no part
    static Json& GetExternalSavesToken(Json& document);
    /// The value of a member or an entry. None when the value or `object` is missing, or the value is null.
    static const Json* FindValue(const Json* object, std::string_view key);
    /// The record that an entry holds as text; none when the entry is empty. To edit a record, use `StoredRecord`.
    static std::optional<Json> DeserializeToken(const Json* value);
    static MigrationStatus AppliedIf(bool hasChanged)
    {
        return hasChanged ? MigrationStatus::APPLY : MigrationStatus::SKIP;
    }

protected:
    static bool TryReplaceProperty(const Json& fromObj, Json& toObj, std::string_view fromKey, std::string_view toKey);
};

/// Lists the steps. A document only stores how many steps it has been through, so add new steps at the end, and never
/// remove one.
class IMigrationConfig {
public:
    virtual ~IMigrationConfig() = default;
    virtual std::vector<std::shared_ptr<MigrationAction>> SetupConfig() const = 0;
};
