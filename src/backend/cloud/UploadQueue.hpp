#pragma once
#include "engine/data/Dictionary.hpp"
#include "sdk/backend/BackendRecords.hpp"

/// Changes that are not yet uploaded: the newest value of each changed object, and the scenes whose objects the server
/// has to delete. Objects are grouped by collection, in the order in which they were first queued.
class UploadQueue {
public:
    void Put(std::string_view collection, std::string_view key, std::string value);
    /// Removes the sent objects, except those that have changed since.
    void RemoveSent(const std::vector<StorageObject>& sent);
    /// Removes the queued values of objects that the save has just taken over from the server.
    void RemoveReplaced(const std::vector<StorageObject>& replaced);
    void RemoveObjects() { _collections = {}; }
    /// Removes the scene's objects from the queue, and queues the scene for deletion on the server. False when there
    /// was nothing to do.
    bool ResetScene(std::string_view sceneKey);
    void ForgetResetScenes(const std::vector<std::string>& sceneKeys);

    bool IsEmpty() const { return _collections.Members().empty(); }
    /// All queued objects in the order of upload. The version of the game comes first: an older one must know what it
    /// takes over, even after a single batch. Then comes what the player has paid for (`CloudNames::PersistentData`).
    /// The entry that switches cloud saving on comes last: only then may other devices use the copy.
    std::vector<StorageObject> Objects() const;
    const std::vector<std::string>& ResetScenes() const { return _resetScenes; }

    // The text that the save keeps; empty for an empty queue
    std::string Write() const;
    bool Read(std::string_view text); ///< returns false and changes nothing if the text is damaged

private:
    using Values = Dictionary<std::string>;
    template <class Match> void RemoveIf(const Match& isOver);

    Dictionary<Values> _collections;
    std::vector<std::string> _resetScenes;
};
