#pragma once
#include "backend/account/publisher/BackendModels.hpp"
#include "sdk/backend/BackendClient.hpp"

// The publisher's own calls, whose paths begin with "/api/" and the application's key. They throw the errors of
// `BackendClient`, and std::invalid_argument when an argument is missing. Hold the routine in a variable before you
// await it, because of a fault in g++ 12.

/// Proof that a platform account is the player's. Fill in only the members that the platform needs.
struct ForceLinkRequestData {
    std::string playerId{}, bundleId{};
    std::optional<std::int64_t> timestampSeconds{};
    std::string salt{}, signature{}, publicKeyUrl{};
};

struct BackendAuthExtensions {
    /// Links a device or a platform account (`serviceID`) to the session's user, and removes its link to any other
    /// user. From now on, signing in with it leads to this user.
    static RoutineOf<HttpAnswer> ForceLinkAsync(BackendClient& client, SharedSession session,
                                                const std::string& serviceName, const std::string& serviceID,
                                                const ForceLinkRequestData& data = {}, CallOptions options = {});
};

/// The versions of letters or offers that this game understands, from a remote setting such as "1,2". Throws when the
/// setting is missing or wrong.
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
