/*
 * Holds the save document in memory and passes it to the configured `SaveMethod`. `NoteChange`
 * raises `_changes`, and a successful write sets `_writtenChanges` to the count it covers; while
 * the two differ, something is still to be written when the game ends. Replacing, wiping and
 * immediate writing first cancel a running background write through the token `_writing`.
 */
#include "save/document/SaveStore.hpp"
#include "engine/Engine.hpp"
#include "engine/data/GameFile.hpp"
#include "engine/object/Guard.hpp"
#include "engine/platform/Log.hpp"
#include "save/SaveServicePrefs.hpp"
#include "save/document/SaveVersion.hpp"
#include "save/storage/SaveMethodConfig.hpp"

SaveStore::SaveStore()
{
    // Objects that end with the game may set entries after the last save.
    Engine::Get().onEnded.Add(this, [this] {
        if (_document && _changes != _writtenChanges) Write("", Urgency::Forced);
    });
}

SaveStore& SaveStore::Get() { return Engine::Get().Shared<SaveStore>(); }

// ---- Another document, or none

void SaveStore::Replace(std::shared_ptr<GlobalSaveConfig> document)
{
    CallOffAll();
    _document = std::move(document);
    onReplaced.RaiseGuarded();
}

void SaveStore::Wipe()
{
    CallOffAll();
    // Counts all changes as written, or the handler in the constructor would store the document
    // again at the end of the game.
    _writtenChanges = _changes;
    if (SaveMethod* const method = SaveMethodConfig::GetMethod()) method->ClearAllSaves();
}

void SaveStore::CallOffAll()
{
    CallOffWriting();
    // Puts a fresh token in place before cancelling, so work that asks for `UntilReplaced`
    // afterwards does not start out cancelled.
    std::exchange(_untilReplaced, {}).Cancel();
}

// ---- Writing

void SaveStore::Write(std::string_view sceneKey, Urgency urgency)
{
    SaveMethod* const method = SaveMethodConfig::GetMethod();
    if (!method) return;
    if (!_document) return Log::Error("Nothing was saved, because the stored save has not been read yet");
    if (!std::exchange(_hasBegunToWrite, true) && !SaveService::IsSceneRead())
        Guard(*method, [method] { method->KeepBackup(); }); // the stored document may yet prove damaged
    // Not beside the save's time: what a migration has changed is written without that.
    SaveServicePrefs::SetString(SaveVersion::Key, GameFile::Get().version, "meta");
    onBeforeWrite.RaiseGuarded();
    if (urgency == Urgency::Background && method->SupportAsync()) {
        StartRoutine(*this, WriteInBackground(std::string(sceneKey)));
        return;
    }
    CallOffWriting();
    try {
        if (urgency == Urgency::Forced)
            method->ForceSave(_document->Save, sceneKey);
        else
            method->Save(_document->Save, sceneKey);
        NoteWritten(_changes);
    } catch (const std::exception& error) {
        NoteFailure(error);
    }
}

Routine SaveStore::WriteInBackground(std::string sceneKey)
{
    _isWriting = true;
    const Cancellation cancellation = _writing = {};
    // Taken before the wait: with 5 changes at the start and 2 more during the write,
    // `_writtenChanges` becomes 5 while `_changes` is 7, so the end of the game writes again.
    const int changes = _changes;
    try {
        const Routine saving = SaveMethodConfig::GetMethod()->SaveAsync(_document->Save, sceneKey, cancellation);
        co_await saving;
        NoteWritten(changes);
    } catch (const std::exception& error) {
        if (cancellation.IsCancelled())
            Log::Info("Асинхронное сохранение было отмененно");
        else
            NoteFailure(error);
    }
    _isWriting = false;
}

void SaveStore::NoteWritten(int changes)
{
    _writtenChanges = changes;
    _hasFailed = _isFailureNew = false;
    SaveService::OnSaveWritten.RaiseGuarded();
}

void SaveStore::NoteFailure(const std::exception& error)
{
    Log::Error(std::string("The save was not written: ") + error.what());
    // Only the first failure in a row is new. `NoteWritten` clears both flags, so a failure after
    // a success is new again.
    if (!std::exchange(_hasFailed, true)) _isFailureNew = true;
}
