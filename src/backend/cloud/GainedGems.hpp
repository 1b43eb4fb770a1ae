#pragma once
#include "engine/object/Describe.hpp"
#include "sdk/backend/BackendRecords.hpp"

/// Counts all gems that this save has ever gained. The count is uploaded together with the player's purse (see
/// `Purse`), under a key that only this save uses. So the server's purse shows which of these gems it already includes.
struct GainedGems {
    std::string id; ///< identifies this save
    int count = 0;
    /// How many gems the save already had when this count began. The same user's purse on the server includes them.
    int countBefore = 0;

    /// Starts the count if the save has none yet.
    static GainedGems Load();
    void Save() const;

    StorageObject ToObject() const;
    static bool IsKey(std::string_view objectKey);

    bool IsSound() const { return !id.empty() && count >= 0 && countBefore >= 0; }
    DESCRIBED(GainedGems);
};
