#pragma once
#include "engine/object/Event.hpp"
#include "engine/object/Routine.hpp"
#include "engine/time/Cancellation.hpp"

class GlobalSaveConfig;

/// The one owner of the game's save document, and the only one who writes or wipes what is stored. Whatever happens at
/// once calls off what is still under way, so an older document never gets over a newer one.
class SaveStore final : public Object {
public:
    SaveStore();
    static SaveStore& Get();

    GlobalSaveConfig* Document() const { return _document.get(); } ///< none before it is read
    void Replace(std::shared_ptr<GlobalSaveConfig> document);
    Event<> onReplaced;
    /// For those who prepare a document: called off when another one comes first, or what is stored is wiped.
    Cancellation UntilReplaced() const { return _untilReplaced; }
    /// To be called when an entry has changed. What is not written by the end of the game is written then.
    void NoteChange() { ++_changes; }

    // `sceneKey`: the part that notes the version of the game. What fails stands in the log.
    enum class Urgency {
        Background, ///< while the game goes on, where the storage can do that; not while `IsWriting`
        AtOnce,
        Forced ///< at once, and the storage does not keep it in memory
    };
    void Write(std::string_view sceneKey, Urgency urgency);
    Event<> onBeforeWrite; ///< the last moment to put something into the document
    bool IsWriting() const { return _isWriting; }
    void CallOffWriting() { _writing.Cancel(); }
    /// True once after a save that was not written, and again only after one has worked.
    bool TakeFailure() { return std::exchange(_isFailureNew, false); }

    /// Wipes what is stored; the document stays.
    void Wipe();

private:
    Routine WriteInBackground(std::string sceneKey);
    void NoteWritten(int changes);
    void NoteFailure(const std::exception& error);
    void CallOffAll();

    std::shared_ptr<GlobalSaveConfig> _document;
    int _changes = 0, _writtenChanges = 0;
    Cancellation _writing, _untilReplaced;
    bool _isWriting = false;
    bool _hasFailed = false, _isFailureNew = false; ///< whether the last write has failed; whether nobody knows yet
};
