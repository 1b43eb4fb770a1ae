#pragma once
#include "engine/object/Routine.hpp"
#include "engine/time/Cancellation.hpp"
#include "sdk/backend/BackendRecords.hpp"

class BackendClient;
class GlobalSave;

/// What the server holds of the signed-in user's save. The copy carries a mark, which is renewed whenever a device
/// loads or replaces it, and only one save at a time notes that mark: so two devices never mix their games, even if one
/// has slept meanwhile. The routines throw what `BackendClient` throws.
class CloudCopy final : public Object {
public:
    std::string DebugName() const override { return "CloudCopy"; }
    void InitClient(BackendClient& client, SharedSession session);
    std::string UserId() const { return _session ? _session->UserId : ""; }

    using Objects = std::vector<StorageObject>;
    using Ids = std::vector<StorageObjectId>;
    /// Reads the objects with these ids, as far as they are there.
    RoutineOf<Objects> Read(Ids ids);
    /// The text of an entry that all scenes share; empty when it is not among the objects.
    static std::string FindText(const Objects& objects, std::string_view key);
    Routine Write(const Objects& objects, Cancellation cancellation);

    // ---- The mark
    static StorageObjectId MarkId();
    /// A copy without a mark, from before there were any, counts as this game's.
    static bool IsMarkOfAnotherGame(const std::string& mark);
    /// Asks the server whether its copy is that of another game. A copy without a mark gets that of this game.
    RoutineOf<bool> IsOfAnotherGame();
    /// Gives the copy a new mark and returns it. From then on only the game that notes it sends anything.
    RoutineOf<std::string> RenewMark();

    // ---- Restoring
    /// Reads the whole copy.
    RoutineOf<Objects> IterateByRetrivedCollections();
    float SyncStorageProgress() const { return _syncStorageProgress; } ///< 0 to 1
    RoutineOf<Objects> LoadCategory(std::string collection);
    static void LoadData(GlobalSave& save, Objects objects);

    // ---- Deleting
    /// Deletes all but the persistent collection, to make room for another game. With scene keys or full collection
    /// names, only those, and the game stays the same. False when there was nothing.
    RoutineOf<bool> RemoveCloudData(std::vector<std::string> categories, std::vector<std::string> scenes);
    Routine RemoveAllCloudData();

private:
    BackendClient& Client() const;
    void TrackReadStorageEvent(std::size_t count) const;

    Ref<BackendClient> _client;
    SharedSession _session;
    float _syncStorageProgress = 0;
};
