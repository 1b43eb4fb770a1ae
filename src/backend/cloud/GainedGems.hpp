#pragma once
#include "engine/object/Describe.hpp"
#include "sdk/backend/BackendRecords.hpp"

/// Counts all gems that this save has ever gained. The count is uploaded with the player's purse (see `Purse`). So the
/// count on the server tells how many of these gems the server's purse includes.
struct GainedGems {
    std::string id; ///< identifies this save
    int count = 0;
    /// Gems that the player had when the count began. The server's purse already includes them, unless it is the purse
    /// of another user.
    int countBefore = 0;

    /// Starts the count if the save has none yet.
    static GainedGems Load();
    void Save() const;

    StorageObject ToObject() const;
    static bool IsKey(std::string_view objectKey);

    bool IsSound() const { return !id.empty() && count >= 0 && countBefore >= 0; }
    DESCRIBED(GainedGems);
};
