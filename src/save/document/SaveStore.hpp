#pragma once
#include "engine/object/Event.hpp"
#include "engine/object/Routine.hpp"
#include "engine/time/Cancellation.hpp"

class GlobalSaveConfig;

/// Owns the game's save document. Nobody else writes or wipes what is stored. An immediate write cancels a background
/// write, so an old document never replaces a newer one.
class SaveStore final : public Object {
public:
    SaveStore();
    static SaveStore& Get();

    GlobalSaveConfig* Document() const { return _document.get(); } ///< none before it is read
    void Replace(std::shared_ptr<GlobalSaveConfig> document);
    Event<> onReplaced;
    /// For code that prepares a new document: cancelled when the saves are wiped, or `Replace` sets another document.
    Cancellation UntilReplaced() const { return _untilReplaced; }
    /// Call this when an entry has changed: the change is then written when the game ends, at the latest.
    void NoteChange() { ++_changes; }

    enum class Urgency {
        Background, ///< writes while the game goes on, if the storage can do that; not allowed while `IsWriting`
        AtOnce,
        Forced ///< like `AtOnce`, but returns only when the disk has the document
    };
    /// Writes the document. `sceneKey`: the part in which the version of the game is noted. Failures are logged.
    void Write(std::string_view sceneKey, Urgency urgency);
    Event<> onBeforeWrite; ///< raised before each write: the last moment to put something into the document
    bool IsWriting() const { return _isWriting; }
    void CallOffWriting() { std::exchange(_writing, {}).Cancel(); }
    /// For code that needs the document on the disk: cancelled when the background write that began last is called off.
    Cancellation UntilCalledOff() const { return _writing; }
    bool HasFailed() const { return _hasFailed; } ///< whether the last write has failed
    /// True if saves have begun to fail since the last call. False while they only go on failing.
    bool TakeFailure() { return std::exchange(_isFailureNew, false); }

    /// Deletes what is stored; the document in memory stays.
    void Wipe();

private:
    Routine WriteInBackground(std::string sceneKey);
    void NoteWritten(int changes);
    void NoteFailure(const std::exception& error);
    void CallOffAll();

    std::shared_ptr<GlobalSaveConfig> _document;
    int _changes = 0, _writtenChanges = 0;
    Cancellation _writing, _untilReplaced;
    bool _hasBegunToWrite = false, _isWriting = false;
    bool _hasFailed = false, _isFailureNew = false; ///< a failure is new until `TakeFailure` has reported it
};
