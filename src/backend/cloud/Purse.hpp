#pragma once
#include "backend/cloud/GainedGems.hpp"

/// What this game has paid for, taken along when the server's purse takes the place of its own: the gems that this one
/// has never seen come on top, and of two VIPs the later end counts.
class Purse {
public:
    /// To be made while the save still holds its own. `server`: the objects of the persistent collection.
    Purse(const std::vector<StorageObject>& server, bool isOfSameUser);
    /// To be called once the save holds the server's. False when there is nothing to add.
    bool AddToSave();

    /// The game would read anything else as nothing, and write that over what was paid for.
    static bool IsSound(const StorageObject& object);

private:
    static double VipEnd();

    GainedGems _gained;
    int _unseenGems = 0;
    double _vipEnd = 0;
    std::vector<std::pair<std::string_view, std::string>> _vipEntries;
};
