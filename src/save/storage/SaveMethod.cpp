/*
 * Does the part of saving that does not depend on the storage: it keeps the key, gives the scene
 * its part of the document and stamps the version. `Init` ends in the virtual `Read` and `Save` in
 * the virtual `Write`, where a derived class reaches its storage.
 */
#include "save/storage/SaveMethod.hpp"
#include "engine/data/GameFile.hpp"

DESCRIBE(SaveMethod) { FIELDS(_globalKey); }

std::optional<GlobalSave> SaveMethod::Init(const std::string& globalKey)
{
    if (!globalKey.empty()) _globalKey = globalKey;
    return Read();
}

void SaveMethod::Load(GlobalSave& document, std::string_view sceneKey)
{
    if (!document.GetSceneSave(sceneKey)) document.SaveScene({GameFile::Get().version, {}}, sceneKey);
}

void SaveMethod::ResetSceneSaves(GlobalSave& document, std::string_view sceneKey)
{
    document.SaveScene({GameFile::Get().version, {}}, sceneKey);
}

void SaveMethod::Save(GlobalSave& document, std::string_view sceneKey)
{
    StampVersion(document, sceneKey);
    Write(document);
}

void SaveMethod::StampVersion(GlobalSave& document, std::string_view sceneKey)
{
    // A scene without a part gets no stamp, and none is added here; `Save` still writes the
    // document.
    if (SceneSave* scene = document.GetSceneSave(sceneKey)) scene->saveVersion = GameFile::Get().version;
}

// Neither of these two is a coroutine, so they throw at the call itself, not when awaited.
RoutineOf<std::optional<GlobalSave>> SaveMethod::InitAsync() { throw std::logic_error("Not supported"); }
Routine SaveMethod::SaveAsync(GlobalSave&, std::string_view, Cancellation) { throw std::logic_error("Not supported"); }
