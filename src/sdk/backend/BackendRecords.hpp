#pragma once
#include <memory>
#include <string>
#include <vector>

/// One sign-in of one user. The client renews its token in place, so all who share it go on unnoticed.
struct BackendSession {
    std::string UserId, Username;
    std::string AuthToken, RefreshToken; ///< secrets: for no log, event or save
    double lifetime = 0;                 ///< seconds for which the token was given
    double receivedAt = 0;               ///< as `Time::Real`
    bool isRefreshing = false;

    static BackendSession Decode(const std::string& text);
};
using SharedSession = std::shared_ptr<BackendSession>;

struct StorageObjectId {
    std::string collection, key;
    std::string userId{}; ///< empty = the session's user; the objects of others are never found
};

/// A text that the backend keeps for one user. The last write wins.
struct StorageObject {
    std::string collection, key, value;
    bool operator==(const StorageObject&) const = default;
};

struct StorageObjects {
    std::vector<StorageObject> objects;
    static StorageObjects Decode(const std::string& text);
};
