#pragma once
#include "backend/cloud/GainedGems.hpp"

/// The purse is the part of a save with what the player has paid for, such as gems and VIP. When the server's purse
/// replaces the one in the save, this class adds the gems that the server has never seen, and keeps the VIP status that
/// ends later.
class Purse {
public:
    /// Create this before the save takes over the server's purse. `server`: the server's objects in the collection
    /// `CloudNames::PersistentData`.
    Purse(const std::vector<StorageObject>& server, bool isOfSameUser);
    /// Call this after the save has taken over the server's purse. False when there was nothing to add.
    bool AddToSave();

    /// Whether the object can be read. Never take over a damaged purse: it would count as empty.
    static bool IsSound(const StorageObject& object);

private:
    static double VipEnd();

    GainedGems _gained;
    int _unseenGems = 0;
    double _vipEnd = 0;
    std::vector<std::pair<std::string_view, std::string>> _vipEntries;
};
