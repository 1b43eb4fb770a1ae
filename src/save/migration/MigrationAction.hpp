#pragma once
#include "engine/data/Json.hpp"
#include <memory>
#include <optional>

/// One step that brings stored save documents up to date. It edits the document in place.
class MigrationAction {
public:
    enum class MigrationStatus { FAILURE, SKIP, APPLY };

    /// What a step has to say about its work.
    class Result {
    public:
        Result(std::string info = "") : _info(std::move(info)) {}
        const std::string& Info() const { return _info; }
        friend Result operator+(const Result& a, const Result& b) { return a._info + " || " + b._info + " || "; }

    private:
        std::string _info;
    };

    virtual ~MigrationAction() = default;
    /// Whatever it throws is a failure, too.
    virtual MigrationStatus Run(Json& document, Result& result) = 0;

    // The entries of a part, each with its text. A document without such parts ends the step.
    static Json* GetSceneSavesToken(Json& document, std::string_view sceneSaveKey); ///< none when it lacks the scene
    static Json& GetExternalSavesToken(Json& document);
    /// A member or an entry; none when it is null or missing, or when the object is.
    static const Json* FindValue(const Json* object, std::string_view key);
    /// The record that an entry holds as text; none when there is none. To edit one, see `StoredRecord`.
    static std::optional<Json> DeserializeToken(const Json* value);
    static MigrationStatus AppliedIf(bool hasChanged)
    {
        return hasChanged ? MigrationStatus::APPLY : MigrationStatus::SKIP;
    }

protected:
    static bool TryReplaceProperty(const Json& fromObj, Json& toObj, std::string_view fromKey, std::string_view toKey);
};

/// Lists the steps. Documents remember how many of them they have been through: new ones come last, none is taken away.
class IMigrationConfig {
public:
    virtual ~IMigrationConfig() = default;
    virtual std::vector<std::shared_ptr<MigrationAction>> SetupConfig() const = 0;
};
