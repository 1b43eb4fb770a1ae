/*
 * Reads the server's copy of the save, writes it into a save document and deletes it from the
 * server. Reading and filtered deletion both begin by listing the ids of the user's objects, then
 * work through them in chunks, one request after another. A restore first collects all objects in
 * memory, and only then does LoadData sort them and spread them over the document. So a failed
 * read leaves the document untouched.
 */
#include "backend/account/BackendEvents.hpp"
#include "backend/account/publisher/BackendExtensions.hpp"
#include "backend/cloud/CloudNames.hpp"
#include "backend/cloud/KVN_Storage.hpp"
#include "engine/platform/Log.hpp"
#include "save/document/GlobalSave.hpp"
#include "save/storage/SaveMethod.hpp"
#include "sdk/MoravixSdk.hpp"
#include <cmath>

// Throws instead of returning null, so the routines here can use the result without a check.
BackendClient& KVN_Storage::Client() const
{
    if (!_client) throw BackendError(0, "There is no backend");
    return *_client;
}

static RoutineOf<std::vector<StorageObjectId>> ListAllObjects(BackendClient& client, SharedSession session)
{
    constexpr int maxDeclorations = 10000;
    const auto listing = BackendStorageExtensions::ListUsersStorageDeclarationsAsync(client, session, maxDeclorations);
    const ApiStorageDeclarationsList list = co_await listing;
    std::vector<StorageObjectId> ids;
    for (const ApiStorageDeclaration& object : list.Declarations) ids.push_back({object.collection, object.key});
    co_return ids;
}

// Needs `first` to be no greater than the number of ids. The last chunk may be shorter: with 450
// ids, first 400 and most 200, it ends at 450 and holds 50.
static std::vector<StorageObjectId> ChunkOfIds(const std::vector<StorageObjectId>& ids, std::size_t first,
                                               std::size_t most)
{
    return {ids.begin() + first, ids.begin() + std::min(first + most, ids.size())};
}

// ---- Reading

RoutineOf<KVN_Storage::Objects> KVN_Storage::IterateByRetrivedCollections()
{
    const Ids ids = co_await ListAllObjects(Client(), _session);
    Log::Info("(CLOUD SAVES) <color=green>Start loading data from server</color>");
    // At least 1, because a configured 0 would make empty chunks and the loop below would never
    // advance.
    const std::size_t chunkSize = std::max(1, MoravixSdk::Get().GetConfigInt("kvn_storage_max_read_count", 200));
    // Rounded to whole milliseconds: 0.1234 becomes 0.123.
    const float cooldown =
        std::nearbyint(MoravixSdk::Get().GetConfigFloat("kvn_storage_read_cooldown_sec", 0.1f) * 1000) / 1000;

    Objects loaded;
    // The number of loaded objects is also the position of the next chunk, which holds only
    // because each answer must match its chunk in size. 450 ids in chunks of 200 take three reads,
    // with progress 0.44, 0.89 and 1. Without ids the loop is skipped, nothing is divided by zero,
    // and the caller gets an empty list.
    while (loaded.size() < ids.size()) {
        const Ids chunk = ChunkOfIds(ids, loaded.size(), chunkSize);
        StorageObjects read = co_await Client().ReadStorageObjectsAsync(_session, chunk);
        // One missing object ends the whole restore, so that a partial copy is never returned.
        if (read.objects.size() != chunk.size()) throw std::runtime_error("The server's copy of the save is not whole");
        Log::Info("(CLOUD SAVES) <color=green>Suceffully read " + std::to_string(chunk.size()) +
                  "objects from server</color>");
        std::ranges::move(read.objects, std::back_inserter(loaded));
        _syncStorageProgress = float(loaded.size()) / float(ids.size());
        co_await Seconds{cooldown};
    }
    TrackReadStorageEvent(loaded.size());
    Log::Info("(CLOUD SAVES) <color=green>Data load completed, " + std::to_string(loaded.size()) +
              " objects loaded</color>");
    co_return loaded;
}

RoutineOf<KVN_Storage::Objects> KVN_Storage::LoadCategory(std::string collection)
{
    constexpr int most = 100;
    StorageObjects read = co_await Client().ListStorageObjectsAsync(_session, collection, most);
    TrackReadStorageEvent(read.objects.size());
    co_return std::move(read.objects);
}

void KVN_Storage::TrackReadStorageEvent(std::size_t count) const
{
    TrackBackendEvent("kvn_read_storage", "KVN send read storage event: ",
                      JsonObject({{"UserId", UserId()}, {"readObjectsCount", int(count)}}));
}

/// Past the save service, which would have them sent up again.
void KVN_Storage::LoadData(GlobalSave& save, Objects objects)
{
    // Of two objects for one entry the later one counts: a real category, and above all a numbered key.
    std::ranges::stable_sort(objects, {}, [](const StorageObject& object) {
        // False sorts before true and the key is compared first. The order is therefore plain keys
        // of unknown categories, plain keys of real ones, numbered keys of unknown categories,
        // numbered keys of real ones. Ties stay in the server's order.
        return std::pair(object.key.find(CloudNames::NumberedKeyStart) != object.key.npos,
                         object.collection.find(CloudNames::UnknownCategory) == object.collection.npos);
    });
    for (StorageObject& object : objects) {
        const std::string part = CloudNames::SplitCollectionName(object.collection).domain;
        const std::string key = CloudNames::ToSaveKey(object.key);
        if (part == CloudNames::ExternalPart) {
            // Reverses the formatting that `GainedGems::ToObject` applies with `true`. Scene
            // values below are stored as they came.
            save.ExternalSaves().saveDatas[key] = CloudNames::SimpleFormatValue(object.value, false);
        } else {
            SaveMethod::Load(save, part);
            save.GetSceneSave(part)->saveDatas[key] = std::move(object.value);
        }
    }
}

// ---- Deleting

static constexpr const char *removingBegins = "(CLOUD SAVES) <color=red>Start removing save data from server</color>",
                            *removingEnds = "(CLOUD SAVES) <color=red>Data from server removed</color>";

Routine KVN_Storage::RemoveCloudData(std::vector<std::string> categories, std::vector<std::string> scenes)
{
    const SharedSession session = _session; // what is listed for one user is never deleted for another
    const Ids ids = co_await ListCloudData(categories, scenes);
    co_await DeleteCloudData(session, ids);
}

RoutineOf<KVN_Storage::Ids> KVN_Storage::ListCloudData(std::vector<std::string> categories,
                                                       std::vector<std::string> scenes)
{
    Log::Info(removingBegins);
    Ids ids = co_await ListAllObjects(Client(), _session);
    const auto passes = [](const std::vector<std::string>& filter, const std::string& name) {
        // An empty filter lets every name through, so two empty lists select everything except the
        // persistent data.
        return filter.empty() || std::ranges::count(filter, name) > 0;
    };
    std::erase_if(ids, [&](const StorageObjectId& id) {
        // Persistent data is spared whatever the filters say: `KeepLocalStorage` settles the purse
        // before it deletes, and that must survive. Other objects go only if they pass both
        // filters.
        return id.collection == CloudNames::PersistentData || !passes(categories, id.collection) ||
               !passes(scenes, CloudNames::SplitCollectionName(id.collection).domain);
    });
    co_return ids;
}

Routine KVN_Storage::DeleteCloudData(SharedSession session, Ids ids)
{
    constexpr std::size_t chunkSize = 500;
    // 1200 ids go in requests of 500, 500 and 200. If one throws, the earlier chunks stay deleted
    // and the later ones stay on the server.
    for (std::size_t first = 0; first < ids.size(); first += chunkSize) {
        const Ids chunk = ChunkOfIds(ids, first, chunkSize);
        co_await Client().DeleteStorageObjectsAsync(session, chunk);
        Log::Info("(CLOUD SAVE) <color=red>Objects left to remove: " + std::to_string(ids.size() - first) + "</color>");
    }
    Log::Info(removingEnds);
}

Routine KVN_Storage::RemoveAllCloudData()
{
    Log::Info(removingBegins);
    const Routine deleting = BackendStorageExtensions::DeleteAllStorageExceptAsync(Client(), _session);
    co_await deleting;
    Log::Info(removingEnds);
}
