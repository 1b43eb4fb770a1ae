#pragma once
#include "engine/object/Describe.hpp"
#include "engine/object/Routine.hpp"
#include "engine/time/Cancellation.hpp"
#include "save/document/GlobalSave.hpp"

/// Where the save document is kept.
class SaveMethod : public Object {
public:
    DESCRIBED(SaveMethod);

    /// The stored document. None when nothing is stored, or only a broken document. Throws when the storage does not
    /// answer, so that no new game overwrites a sound save. `globalKey`: chooses another document from now on.
    std::optional<GlobalSave> Init(const std::string& globalKey = "");
    /// Despite the name, reads nothing: adds an empty part for the scene if the document has none.
    static void Load(GlobalSave& document, std::string_view sceneKey);
    /// Empties the scene's part of the document.
    virtual void ResetSceneSaves(GlobalSave& document, std::string_view sceneKey);

    /// Notes the version of the game in this scene's part, and writes the whole document. Throws when that fails.
    void Save(GlobalSave& document, std::string_view sceneKey);
    /// Writes the document like `Save`, but returns only when the disk has it.
    virtual void ForceSave(GlobalSave& document, std::string_view sceneKey) { Save(document, sceneKey); }
    virtual void ClearAllSaves() = 0;
    /// Throws when saves would fail.
    virtual void RequireWritable() const {}
    /// Copies the backup, if there is one, to where saves never replace it.
    virtual void KeepBackup() const {}
    /// Copies the text of a document in the same way. Call this before the game goes on with another one in its place.
    virtual void KeepReplaced(const std::string&) const {}
    /// Call this before the game goes on with a document, and pass its text as it came. If a newer version of the game
    /// has written it, copies the text in the same way, and notes in the document that the player is to be told.
    virtual void KeepIfNewer(GlobalSave&, const std::string&) const {}

    /// Whether the game may go on while the document is read or written.
    virtual bool SupportAsync() const { return false; }
    virtual RoutineOf<std::optional<GlobalSave>> InitAsync();
    /// Writes the document as it is now. When cancelled, throws `Cancelled` and writes nothing.
    virtual Routine SaveAsync(GlobalSave& document, std::string_view sceneKey, Cancellation cancellation);

protected:
    virtual std::optional<GlobalSave> Read() = 0;
    virtual void Write(const GlobalSave& document) = 0;
    static void StampVersion(GlobalSave& document, std::string_view sceneKey);

    std::string _globalKey = "save_default";
};
