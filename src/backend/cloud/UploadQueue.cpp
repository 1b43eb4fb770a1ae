/*
 * Holds pending changes as a dictionary of collections, each a dictionary from key to value, plus
 * a list of scenes to delete on the server. Putting an object again overwrites its value, and the
 * removals share one filter that rebuilds the dictionaries. `Objects` flattens the queue into
 * upload order, while `Write` and `Read` turn it into a record text and back. `Read` fills a
 * separate queue and takes it over only after its checks have passed.
 */
#include "backend/cloud/UploadQueue.hpp"
#include "backend/cloud/CloudNames.hpp"
#include "engine/data/Record.hpp"
#include "engine/object/Describe.hpp"
#include "save/document/SaveVersion.hpp"

void UploadQueue::Put(std::string_view collection, std::string_view key, std::string value)
{
    _collections[collection][key] = std::move(value);
}

/// In one pass: a dictionary takes as long to remove one member.
template <class Match> void UploadQueue::RemoveIf(const Match& isOver)
{
    // The entries to keep are put back in their old order, and a collection that loses all its
    // entries disappears. `IsEmpty` relies on this, since it looks only at the collections.
    const Dictionary<Values> before = std::exchange(_collections, {});
    for (const auto& [collection, values] : before.Members())
        for (const auto& [key, value] : values.Members())
            if (!isOver(collection, key, value)) Put(collection, key, value);
}

static const std::string* FindObjectValue(const std::vector<StorageObject>& objects, const std::string& collection,
                                          const std::string& key)
{
    for (const StorageObject& object : objects)
        if (object.key == key && object.collection == collection) return &object.value;
    return nullptr;
}

void UploadQueue::RemoveSent(const std::vector<StorageObject>& sent)
{
    RemoveIf([&](const std::string& collection, const std::string& key, const std::string& value) {
        // If "5" was sent and the queue holds "6" by now, the values differ and "6" stays for the
        // next upload.
        const std::string* const sentValue = FindObjectValue(sent, collection, key);
        return sentValue && *sentValue == value;
    });
}

void UploadQueue::RemoveReplaced(const std::vector<StorageObject>& replaced)
{
    // Unlike in `RemoveSent`, the value does not matter: the server's copy replaces even a
    // different local one.
    RemoveIf([&](const std::string& collection, const std::string& key, const std::string&) {
        return FindObjectValue(replaced, collection, key) != nullptr;
    });
}

bool UploadQueue::ResetScene(std::string_view sceneKey)
{
    // Comparing the number of collections is enough, because the test below looks only at the
    // collection's name and so removes a collection whole or not at all.
    const std::size_t count = _collections.Members().size();
    RemoveIf([&](const std::string& collection, const std::string&, const std::string&) {
        return CloudNames::SplitCollectionName(collection).domain == sceneKey;
    });
    // A scene is listed once, but a repeated reset still returns true if it removed objects queued
    // in the meantime.
    if (std::ranges::count(_resetScenes, sceneKey) > 0) return _collections.Members().size() != count;
    _resetScenes.emplace_back(sceneKey);
    return true;
}

void UploadQueue::ForgetResetScenes(const std::vector<std::string>& sceneKeys)
{
    for (const std::string& sceneKey : sceneKeys) std::erase(_resetScenes, sceneKey);
}

std::vector<StorageObject> UploadQueue::Objects() const
{
    std::vector<StorageObject> objects;
    // Two passes bring the persistent collection to the front and keep the queue's order within
    // both groups.
    for (const bool isPersistent : {true, false})
        for (const auto& [collection, values] : _collections.Members())
            if ((collection == CloudNames::PersistentData) == isPersistent)
                for (const auto& [key, value] : values.Members()) objects.push_back({collection, key, value});
    // Both partitions are stable, so each moves just its own key. Queued as A, switch, version,
    // the objects become A, version, switch here and version, A, switch after the next step.
    std::ranges::stable_partition(
        objects, [](const StorageObject& object) { return object.key != CloudNames::EnableCloudSaveKey; });
    std::ranges::stable_partition(objects, [](const StorageObject& object) { return object.key == SaveVersion::Key; });
    return objects;
}

// ---- The record

namespace {

struct SimpleData {
    std::string key, collection, value;
    DESCRIBED(SimpleData);
};
DESCRIBE(SimpleData) { FIELDS(key, collection, value); }

struct SimpleDict {
    std::string key; ///< the name of the collection
    std::vector<SimpleData> data;
    DESCRIBED(SimpleDict);
};
DESCRIBE(SimpleDict) { FIELDS(key, data); }

struct TrackedCacheData {
    std::vector<SimpleDict> values;
    std::vector<std::string> domainsToRemove;
    DESCRIBED(TrackedCacheData);
};
DESCRIBE(TrackedCacheData) { FIELDS(values, domainsToRemove); }

}

std::string UploadQueue::Write() const
{
    // Reset scenes alone still need a text, or their deletion would be forgotten on a restart.
    if (IsEmpty() && _resetScenes.empty()) return {};
    TrackedCacheData record{{}, _resetScenes};
    for (const auto& [collection, values] : _collections.Members()) {
        std::vector<SimpleData>& data = record.values.emplace_back(SimpleDict{collection, {}}).data;
        data.reserve(values.Members().size());
        for (const auto& [key, value] : values.Members()) data.push_back({key, collection, value});
    }
    return WriteRecord(record);
}

bool UploadQueue::Read(std::string_view text)
{
    TrackedCacheData record;
    if (!text.empty() && FitRecord(TypeInfo::Of(typeid(record)), &record, text) != RecordFit::Whole) return false;
    UploadQueue read;
    for (SimpleDict& collection : record.values)
        for (SimpleData& object : collection.data) {
            // The collection's name is stored with the group and with each object; a mismatch
            // counts as damage.
            if (object.key.empty() || object.collection.empty() || object.collection != collection.key) return false;
            read.Put(object.collection, object.key, std::move(object.value));
        }
    read._resetScenes = std::move(record.domainsToRemove);
    // An empty queue is written as an empty text.
    if (!text.empty() && read.IsEmpty() && read._resetScenes.empty()) return false;
    *this = std::move(read);
    return true;
}
