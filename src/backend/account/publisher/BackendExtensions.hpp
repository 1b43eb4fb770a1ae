#pragma once
#include "backend/account/publisher/BackendModels.hpp"
#include "sdk/backend/BackendClient.hpp"

// The publisher's own calls, below "/api/" and the key of the application. Besides the errors of `BackendClient` they
// throw std::invalid_argument with the name of what is missing, before anything is sent. Hold the routine in a variable
// before awaiting it: the options are an aggregate.

/// What some platforms need to prove an identity; empty = not given.
struct ForceLinkRequestData {
    std::string playerId{}, bundleId{};
    std::optional<std::int64_t> timestampSeconds{};
    std::string salt{}, signature{}, publicKeyUrl{};
};

struct BackendAuthExtensions {
    /// Takes the identity from the user whose it was.
    static RoutineOf<HttpAnswer> ForceLinkAsync(BackendClient& client, SharedSession session,
                                                const std::string& serviceName, const std::string& serviceID,
                                                const ForceLinkRequestData& data = {}, CallOptions options = {});
};

/// The versions of letters or offers that this game understands: a remote setting such as "1,2". Throws when it is
/// missing or no such list.
std::vector<int> GetConfiguredVersions(const std::string& field);

struct BackendMailExtensions {
    static RoutineOf<FetchLettersResult> FetchLettersAsync(BackendClient& client, SharedSession session,
                                                           const std::vector<int>& versions,
                                                           std::optional<bool> useDefaultLang = {},
                                                           CallOptions options = {});
    static Routine ReadLetterAsync(BackendClient& client, SharedSession session, const std::string& id,
                                   CallOptions options = {});
    static Routine ClaimLetterAsync(BackendClient& client, SharedSession session, const std::string& id,
                                    CallOptions options = {});
};

struct BackendOffersExtensions {
    static RoutineOf<FetchOffersResult> FetchOffersAsync(BackendClient& client, SharedSession session,
                                                         const std::vector<int>& versions, const std::string& abGroup,
                                                         CallOptions options = {});
};

struct BackendStorageExtensions {
    static RoutineOf<ApiStorageDeclarationsList> ListUsersStorageDeclarationsAsync(BackendClient& client,
                                                                                   SharedSession session, int limit,
                                                                                   const std::string& cursor = "",
                                                                                   CallOptions options = {});
    static Routine DeleteAllStorageExceptAsync(BackendClient& client, SharedSession session,
                                               const std::vector<StorageObjectId>& exceptions = {},
                                               CallOptions options = {});
};
