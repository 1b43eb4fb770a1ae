#pragma once
#include "engine/data/Dictionary.hpp"
#include "sdk/backend/BackendRecords.hpp"

/// What the server still lacks: the newest value of each object, by collection and in the order in which they were
/// first queued; and the scenes whose objects are to be deleted there.
class UploadQueue {
public:
    void Put(std::string_view collection, std::string_view key, std::string value);
    /// Removes the objects whose queued value is still the one that was sent.
    void RemoveSent(const std::vector<StorageObject>& sent);
    /// Removes these objects, whatever their queued values.
    void RemoveReplaced(const std::vector<StorageObject>& replaced);
    void RemoveObjects() { _collections = {}; }
    /// Drops the scene's objects and notes the scene for deletion. False when there was nothing to do.
    bool ResetScene(std::string_view sceneKey);
    void ForgetResetScenes(const std::vector<std::string>& sceneKeys);

    bool IsEmpty() const { return _collections.Members().empty(); }
    /// First come those of the persistent collection, last the one that has the copy offered: it must be whole by then.
    std::vector<StorageObject> Objects() const;
    const std::vector<std::string>& ResetScenes() const { return _resetScenes; }

    // As the save holds it; an empty text when there is nothing
    std::string Write() const;
    bool Read(std::string_view text); ///< false, and it stays as it is, when the text is damaged

private:
    using Values = Dictionary<std::string>;
    template <class Match> void RemoveIf(const Match& isOver);

    Dictionary<Values> _collections;
    std::vector<std::string> _resetScenes;
};
