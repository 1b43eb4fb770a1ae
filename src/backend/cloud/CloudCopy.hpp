#pragma once
#include "engine/object/Routine.hpp"
#include "engine/time/Cancellation.hpp"
#include "sdk/backend/BackendRecords.hpp"

class BackendClient;
class GlobalSave;

/// The server's copy of the signed-in user's save. The copy has a mark, and only the save with the same mark may upload
/// to it. When a device loads or replaces the copy, the mark changes: so two devices never mix their playthroughs, even
/// if one of them was offline meanwhile. The routines throw what `BackendClient` throws.
class CloudCopy final : public Object {
public:
    std::string DebugName() const override { return "CloudCopy"; }
    void InitClient(BackendClient& client, SharedSession session);
    std::string UserId() const { return _session ? _session->UserId : ""; }

    using Objects = std::vector<StorageObject>;
    using Ids = std::vector<StorageObjectId>;
    /// Reads the objects with these ids. Missing ones are left out.
    RoutineOf<Objects> Read(Ids ids);
    /// The text of an entry that all scenes share; empty when it is not among the objects.
    static std::string FindText(const Objects& objects, std::string_view key);
    Routine Write(const Objects& objects, Cancellation cancellation);

    // ---- The mark
    static StorageObjectId MarkId();
    /// An old copy without a mark counts as this playthrough's.
    static bool IsMarkOfAnotherGame(const std::string& mark);
    /// Asks the server whether its copy belongs to another playthrough. If the copy has no mark yet, it gets the mark
    /// of this save.
    RoutineOf<bool> IsOfAnotherGame();
    /// Gives the copy a new mark and returns it. From then on only a save with this mark can upload.
    RoutineOf<std::string> RenewMark();

    // ---- Restoring
    /// Reads the whole copy.
    RoutineOf<Objects> IterateByRetrivedCollections();
    float SyncStorageProgress() const { return _syncStorageProgress; } ///< 0 to 1
    RoutineOf<Objects> LoadCategory(std::string collection);
    static void LoadData(GlobalSave& save, Objects objects);

    // ---- Deleting
    /// Deletes the copy, except for what the player has paid for (`CloudNames::PersistentData`), and gives it a new
    /// mark. With `categories` (full names of collections) or `scenes` (their keys) it deletes only those and keeps the
    /// mark. False when there was nothing to delete.
    RoutineOf<bool> RemoveCloudData(std::vector<std::string> categories, std::vector<std::string> scenes);
    Routine RemoveAllCloudData();

private:
    BackendClient& Client() const;
    void TrackReadStorageEvent(std::size_t count) const;

    Ref<BackendClient> _client;
    SharedSession _session;
    float _syncStorageProgress = 0;
};
