#pragma once
#include "engine/object/Routine.hpp"
#include "engine/time/Cancellation.hpp"
#include "sdk/backend/BackendRecords.hpp"
#include <limits>

class BackendClient;
class GlobalSave;

/// The server's copy of the signed-in user's save. It has a mark, and only a save that knows the mark can upload. A
/// device that loads or replaces the copy changes the mark, so two devices never mix their playthroughs. Each batch
/// changes it, too, so an older file of the same save, as from a backup, does not know it. The routines throw what
/// `BackendClient` throws.
class CloudCopy final : public Object {
public:
    std::string DebugName() const override { return "CloudCopy"; }
    void InitClient(BackendClient& client, SharedSession session);
    std::string UserId() const { return _session ? _session->UserId : ""; }

    using Objects = std::vector<StorageObject>;
    using Ids = std::vector<StorageObjectId>;
    /// Reads the objects with these ids, as far as they exist.
    RoutineOf<Objects> Read(Ids ids);
    /// The text of an entry that all scenes share; empty when `objects` lacks the entry.
    static std::string FindText(const Objects& objects, std::string_view key);
    Routine Write(const Objects& objects, Cancellation cancellation, double latestTry);

    // ---- The mark
    static StorageObjectId MarkId();
    static StorageObject MakeMark(const std::string& mark);
    /// Whether this save does not know the mark. False for an empty one, as old copies have none.
    static bool IsMarkOfAnotherGame(const std::string& mark);
    /// Asks the server whether its copy belongs to another playthrough. A copy without a mark gets the mark of this
    /// save.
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
    /// Deletes the copy and renews the mark. What the player has paid for (`CloudNames::PersistentData`) stays. With
    /// `categories` (full names of collections) or `scenes` (their keys), deletes only these and keeps the mark. False
    /// when there was nothing to delete. `latestTry`: see `CallOptions`.
    RoutineOf<bool> RemoveCloudData(std::vector<std::string> categories, std::vector<std::string> scenes,
                                    double latestTry = std::numeric_limits<double>::infinity());
    Routine RemoveAllCloudData();

private:
    BackendClient& Client() const;
    void TrackReadStorageEvent(std::size_t count) const;

    Ref<BackendClient> _client;
    SharedSession _session;
    float _syncStorageProgress = 0;
};
