#pragma once
#include "engine/object/Describe.hpp"
#include "sdk/backend/BackendRecords.hpp"

/// How many gems this save has ever gained. The sum goes up with each purse, under a key that only this save uses: so
/// the server's purse tells which of them it has seen.
struct GainedGems {
    std::string id; ///< of this save
    int count = 0;
    int countBefore = 0; ///< what an older save had when it began to count; its own user's purse has seen that

    /// Begins to count when the save does not yet.
    static GainedGems Load();
    void Save() const;

    StorageObject ToObject() const;
    static bool IsKey(std::string_view objectKey);

    bool IsSound() const { return !id.empty() && count >= 0 && countBefore >= 0; }
    DESCRIBED(GainedGems);
};
