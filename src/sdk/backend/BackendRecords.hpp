#pragma once
#include <memory>
#include <string>
#include <vector>

/// One sign-in of one user. The client renews the tokens in this object, for everybody who shares the object.
struct BackendSession {
    std::string UserId, Username;
    std::string AuthToken, RefreshToken; ///< secrets: never put them into a log, an event or a save
    double lifetime = 0;                 ///< seconds for which the token is valid
    double receivedAt = 0;               ///< when the token came, by `Time::Real`
    bool isRefreshing = false;

    static BackendSession Decode(const std::string& text);
};
using SharedSession = std::shared_ptr<BackendSession>;

struct StorageObjectId {
    std::string collection, key;
    std::string userId{}; ///< empty = the session's user; objects of other users are never found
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
