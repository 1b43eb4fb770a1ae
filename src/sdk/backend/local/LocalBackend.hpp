#pragma once
#include "engine/data/Json.hpp"
#include "engine/platform/HttpCall.hpp"
#include "sdk/backend/BackendRequest.hpp"
#include <filesystem>
#include <memory>
#include <mutex>

class Sqlite;

/// Stands in for the backend: keeps users, their objects, and the state of their letters and offers in a database. Any
/// thread may call it. `now`: the current time, in seconds since 1970.
class LocalBackend {
public:
    struct Setup {
        std::filesystem::path folder;   ///< where the database is kept
        std::filesystem::path postFile; ///< the letters and offers that it hands out
        std::string serverKey, appKey;
    };
    explicit LocalBackend(Setup setup);
    ~LocalBackend();

    /// Answers a request. What the request changes is stored as a whole or not at all.
    HttpAnswer Answer(const BackendRequest& request, double now);
    /// Gives a code that proves who this player is, as the platform would. The code works once, and only for some
    /// minutes.
    std::string IssueAccessCode(const std::string& playerId, double now);

private:
    struct Call;
    Sqlite& Database();
    Json Route(Call& call);

    // LocalBackendAccounts.cpp
    void RequireServerKey(const Call& call) const;
    void Identify(Call& call);
    Json SignIn(const Call& call);
    Json Refresh(const Call& call);
    Json RenewToken(const std::string& signIn, double now);
    std::string ProveIdentity(const Call& call);
    Json Link(const Call& call);
    Json ForceLink(const Call& call);
    Json UpdateAccount(const Call& call);

    // LocalBackendObjects.cpp
    Json WriteObjects(const Call& call);
    Json ReadObjects(const Call& call);
    Json ListObjects(const Call& call);
    Json DeleteObjects(const Call& call);
    Json ListKeys(const Call& call);
    Json DeleteAllExcept(const Call& call);

    // LocalBackendPost.cpp
    const std::vector<Json>& Post(std::string_view kind);
    Json ListLetters(const Call& call);
    void RequireLetter(const Call& call);
    Json ReadLetter(const Call& call);
    Json ClaimLetter(const Call& call);
    Json ListOffers(const Call& call);

    const Setup _setup;
    std::mutex _mutex; ///< guards the members below
    std::unique_ptr<Sqlite> _database;
    Json _post;
};
