/*
 * Reads, writes, restores and deletes the signed-in user's objects on the server, and keeps the
 * mark that ties this copy to one playthrough. `InitClient` has to come first, as the server calls
 * go through the client and session it sets. Restoring lists the ids, reads them in chunks and
 * leaves it to `LoadData` to put the objects into a save. Deleting lists them too, filters the ids
 * and sends them off in chunks. A new mark concerns two places, the object on the server and the
 * note in the save, and the order in which they change decides who may upload after a failure.
 */
#include "backend/cloud/CloudCopy.hpp"
#include "backend/account/BackendEvents.hpp"
#include "backend/account/publisher/BackendExtensions.hpp"
#include "backend/cloud/CloudNames.hpp"
#include "backend/cloud/CloudNotes.hpp"
#include "backend/cloud/GainedGems.hpp"
#include "engine/platform/Log.hpp"
#include "save/SaveServicePrefs.hpp"
#include "save/document/GlobalSave.hpp"
#include "save/storage/SaveMethod.hpp"
#include "sdk/MoravixSdk.hpp"
#include "sdk/backend/Digest.hpp"
#include <algorithm>
#include <cmath>

void CloudCopy::InitClient(BackendClient& client, SharedSession session)
{
    _client = &client;
    _session = std::move(session);
}

BackendClient& CloudCopy::Client() const
{
    // A call before `InitClient` thus fails with the same type of error as a failed server call,
    // and callers need no case of their own for it.
    if (!_client) throw BackendError(0, "There is no backend");
    return *_client;
}

RoutineOf<CloudCopy::Objects> CloudCopy::Read(Ids ids)
{
    // Callers such as `IsOfAnotherGame` pass ids without a user; the owner is filled in here.
    for (StorageObjectId& id : ids) id.userId = UserId();
    StorageObjects read = co_await Client().ReadStorageObjectsAsync(_session, ids);
    co_return std::move(read.objects);
}

std::string CloudCopy::FindText(const Objects& objects, std::string_view key)
{
    // Compares the key alone, not the collection, and takes the first match. The quotes that
    // shared values have on the server are removed.
    const auto found = std::ranges::find(objects, key, &StorageObject::key);
    return found == objects.end() ? "" : CloudNames::SimpleFormatValue(found->value, false);
}

Routine CloudCopy::Write(const Objects& objects, Cancellation cancellation, double latestTry)
{
    return Client().WriteStorageObjectsAsync(_session, objects,
                                             {.cancellation = std::move(cancellation), .latestTry = latestTry});
}

// ---- The mark

StorageObjectId CloudCopy::MarkId() { return {"{external}default", std::string(CloudNotes::Mark)}; }

StorageObject CloudCopy::MakeMark(const std::string& mark)
{
    return {MarkId().collection, MarkId().key, CloudNames::SimpleFormatValue(mark, true)};
}

bool CloudCopy::IsMarkOfAnotherGame(const std::string& mark)
{
    // The note holds several marks with spaces between them, and knowing one of them is enough:
    // "bbb" is found in " aaa bbb". An empty mark is found in any text, which gives the false
    // promised for old copies.
    return SaveServicePrefs::GetString(CloudNotes::Mark).find(mark) == mark.npos;
}

static Routine WriteMark(BackendClient& client, SharedSession session, const std::string& mark)
{
    return client.WriteStorageObjectsAsync(session, {CloudCopy::MakeMark(mark)});
}

RoutineOf<bool> CloudCopy::IsOfAnotherGame()
{
    // Held across the awaits, so that a change of user in between can't send the mark to the new
    // user's copy.
    const SharedSession session = _session;
    const Ids ids{MarkId()};
    const Objects read = co_await Read(ids);
    const std::string mark = FindText(read, CloudNotes::Mark);
    // The local `mark` stays empty after this write, so the result is false: a copy that has just
    // been given this save's mark is not another game's.
    if (mark.empty()) co_await WriteMark(Client(), session, CloudNotes::NewestMark());
    co_return IsMarkOfAnotherGame(mark);
}

static RoutineOf<std::string> WriteNewMark(BackendClient& client, SharedSession session)
{
    // The mark is returned only once the server has taken it; if the write throws, the caller has
    // nothing to store.
    const std::string mark = Digest::MakeSecret();
    co_await WriteMark(client, session, mark);
    co_return mark;
}

// Leaves the note in the save untouched. Until the caller stores the returned mark there, this
// save counts as another game's.
RoutineOf<std::string> CloudCopy::RenewMark() { return WriteNewMark(Client(), _session); }

static RoutineOf<std::vector<StorageObjectId>> ListAllObjects(BackendClient& client, SharedSession session)
{
    constexpr int maxDeclorations = 10000;
    std::vector<StorageObjectId> ids;
    std::string cursor, next;
    do {
        // `cursor` is what this request asks with and `next` what its answer gave. If both are
        // equal, the listing no longer advances and the loop ends.
        cursor = next;
        const auto listing =
            BackendStorageExtensions::ListUsersStorageDeclarationsAsync(client, session, maxDeclorations, cursor);
        const ApiStorageDeclarationsList page = co_await listing;
        for (const ApiStorageDeclaration& object : page.Declarations) {
            // Meeting the first object again means that the listing has started over. After A, B,
            // C, a page that begins with A ends it with three ids and no duplicates.
            if (!ids.empty() && object.collection == ids[0].collection && object.key == ids[0].key) co_return ids;
            ids.push_back({object.collection, object.key});
        }
        // An empty page ends the listing even if it carries a cursor.
        next = page.Declarations.empty() ? "" : page.cursor;
    } while (!next.empty() && next != cursor);
    co_return ids;
}

static std::vector<StorageObjectId> ChunkOfIds(const std::vector<StorageObjectId>& ids, std::size_t first,
                                               std::size_t most)
{
    // Cuts the last chunk short: of 450 ids, `first` 400 and `most` 200 give 50. `first` must not
    // exceed the number of ids.
    return {ids.begin() + first, ids.begin() + std::min(first + most, ids.size())};
}

// ---- Restoring

RoutineOf<CloudCopy::Objects> CloudCopy::IterateByRetrivedCollections()
{
    _syncStorageProgress = 0;
    const Ids ids = co_await ListAllObjects(Client(), _session);
    Log::Info("(CLOUD SAVES) <color=green>Start loading data from server</color>");
    // At least 1, because a configured 0 would give empty chunks and a loop that makes no headway.
    const std::size_t chunkSize = std::max(1, MoravixSdk::Get().GetConfigInt("kvn_storage_max_read_count", 200));
    // Rounded to whole milliseconds.
    const float cooldown =
        std::nearbyint(MoravixSdk::Get().GetConfigFloat("kvn_storage_read_cooldown_sec", 0.1f) * 1000) / 1000;

    Objects loaded;
    while (loaded.size() < ids.size()) {
        // The number of loaded objects is also the position of the next chunk. With 450 ids and
        // chunks of 200, the reads take 200, 200 and 50, and the progress goes to 0.44, 0.89 and
        // 1.
        const Ids chunk = ChunkOfIds(ids, loaded.size(), chunkSize);
        StorageObjects read = co_await Client().ReadStorageObjectsAsync(_session, chunk);
        // An object may have vanished since the listing. Going on would shift the position of the
        // next chunk and restore a save with gaps, so the whole restore fails instead.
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

RoutineOf<CloudCopy::Objects> CloudCopy::LoadCategory(std::string collection)
{
    constexpr int most = 100;
    StorageObjects read = co_await Client().ListStorageObjectsAsync(_session, collection, most);
    TrackReadStorageEvent(read.objects.size());
    co_return std::move(read.objects);
}

void CloudCopy::TrackReadStorageEvent(std::size_t count) const
{
    TrackBackendEvent("kvn_read_storage", "KVN send read storage event: ",
                      JsonObject({{"UserId", UserId()}, {"readObjectsCount", int(count)}}));
}

/// Writes past the save service, which would send the same objects up again.
void CloudCopy::LoadData(GlobalSave& save, Objects objects)
{
    // If there are two objects for one entry, the later one counts. So those with a real category, and above all with a
    // numbered key, go to the end.
    std::ranges::stable_sort(objects, {}, [](const StorageObject& object) {
        // False sorts before true, and the numbered key is compared first. So a numbered key in
        // the unknown category still lands behind a plain key in a real one, and overwrites it if
        // both mean the same entry. The stable sort leaves equals in the order they came.
        return std::pair(object.key.find(CloudNames::NumberedKeyStart) != object.key.npos,
                         object.collection.find(CloudNames::UnknownCategory) == object.collection.npos);
    });
    for (StorageObject& object : objects) {
        if (GainedGems::IsKey(object.key)) continue; // each save counts its own gems
        // The category is dropped: the save finds an entry by scene and key, which is why objects
        // from two collections can meet in one entry.
        const std::string part = CloudNames::SplitCollectionName(object.collection).domain;
        const std::string key = CloudNames::ToSaveKey(object.key);
        if (part == CloudNames::ExternalPart) {
            save.ExternalSaves().saveDatas[key] = CloudNames::SimpleFormatValue(object.value, false);
        } else {
            // Has to come before `GetSceneSave`, whose result is used at once.
            SaveMethod::Load(save, part);
            save.GetSceneSave(part)->saveDatas[key] = std::move(object.value);
        }
    }
}

// ---- Deleting

static constexpr const char *removingBegins = "(CLOUD SAVES) <color=red>Start removing save data from server</color>",
                            *removingEnds = "(CLOUD SAVES) <color=red>Data from server removed</color>";

RoutineOf<bool> CloudCopy::RemoveCloudData(std::vector<std::string> categories, std::vector<std::string> scenes,
                                           double latestTry)
{
    Log::Info(removingBegins);
    const SharedSession session = _session; // what is listed for one user is never deleted for another
    Ids ids = co_await ListAllObjects(Client(), session);
    // An empty filter lets everything through.
    const auto passes = [](const std::vector<std::string>& filter, const std::string& name) {
        return filter.empty() || std::ranges::count(filter, name) > 0;
    };
    // An id must pass both filters to be deleted. With `scenes` {"World_2"} and no categories,
    // "{World_2}Dorm" is deleted, while "{World_1}Dorm" and the purchases stay.
    std::erase_if(ids, [&](const StorageObjectId& id) {
        return id.collection == CloudNames::PersistentData || !passes(categories, id.collection) ||
               !passes(scenes, CloudNames::SplitCollectionName(id.collection).domain);
    });
    // Returns before the mark is touched, so a call that finds nothing leaves both server and save
    // as they were.
    if (ids.empty()) co_return false;

    const bool isForAnotherGame = categories.empty() && scenes.empty();
    std::string mark;
    // The server gets its new mark before the first delete, so that other devices are already shut
    // out while the copy is being taken apart.
    if (isForAnotherGame) mark = co_await WriteNewMark(Client(), session);
    // Spares the mark with filters as well as without; otherwise the one just written would be
    // deleted again.
    std::erase_if(ids, [](const StorageObjectId& id) { return id.key == CloudNotes::Mark; });
    // `EnableCloudSaveKey` goes first: whatever fails later, half a copy is offered to nobody.
    std::ranges::stable_partition(ids,
                                  [](const StorageObjectId& id) { return id.key == CloudNames::EnableCloudSaveKey; });

    constexpr std::size_t chunkSize = 500;
    for (std::size_t first = 0; first < ids.size(); first += chunkSize) {
        const Ids chunk = ChunkOfIds(ids, first, chunkSize);
        const Routine deleting = Client().DeleteStorageObjectsAsync(session, chunk, {.latestTry = latestTry});
        co_await deleting;
        Log::Info("(CLOUD SAVE) <color=red>Objects left to remove: " + std::to_string(ids.size() - first) + "</color>");
    }
    // Replaces the known marks with the new one, after the last chunk. If a delete throws, the
    // save keeps its old marks, doesn't know the server's, and counts as another game's.
    if (isForAnotherGame) CloudNotes::Set(CloudNotes::Mark, mark);
    Log::Info(removingEnds);
    co_return true;
}

Routine CloudCopy::RemoveAllCloudData()
{
    Log::Info(removingBegins);
    const Routine deleting = BackendStorageExtensions::DeleteAllStorageExceptAsync(Client(), _session);
    co_await deleting;
    // Comes after the delete, so a failure leaves the save with the marks it had. The new mark is
    // not sent from here.
    CloudNotes::RenewMark();
    Log::Info(removingEnds);
}
