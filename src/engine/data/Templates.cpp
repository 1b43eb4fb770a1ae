/*
 * Indexes the template files by bare name and turns a file into an object when it is first asked
 * for. The constructor only lists the files; `Find` looks up the entry and calls `Read` while it
 * has no object. `Copy` clones what `Find` returns, so the original stays with the engine's
 * templates.
 */
#include "engine/data/Templates.hpp"
#include "engine/Engine.hpp"
#include "engine/data/ContentFile.hpp"
#include "engine/data/ContentReader.hpp"
#include "engine/object/Copier.hpp"

static const std::string templateFolder = "templates/";

Templates::Templates()
{
    for (const std::string& file : ContentFile::FindAll(templateFolder)) {
        // "templates/windows/ShopWindow.json" gives the path "windows/ShopWindow" and the key
        // "ShopWindow". Without a slash, `rfind` gives `npos`, and adding 1 wraps to 0, so the
        // whole path is the key.
        const std::string path = file.substr(templateFolder.size(), file.rfind('.') - templateFolder.size());
        const auto [other, isNew] = _byName.emplace(path.substr(path.rfind('/') + 1), Entry{path, {}});
        if (!isNew) throw std::runtime_error("Two templates have one name: " + other->second.path + " and " + path);
    }
}

std::vector<std::string> Templates::GetNames()
{
    std::vector<std::string> names;
    for (const auto& [name, entry] : Engine::Get().Shared<Templates>()._byName) names.push_back(name);
    return names;
}

SceneObject* Templates::Find(std::string_view name)
{
    Entry* const entry = FindEntry(name);
    // A template whose components are still being read has its object already, so a circular
    // reference gets that object instead of a second read.
    if (entry && !entry->object) Read(*entry);
    return entry ? entry->object.Get() : nullptr;
}

SceneObject& Templates::Require(std::string_view name)
{
    if (SceneObject* const found = Find(name)) return *found;
    throw MissingReference("the template " + std::string(name));
}

std::unique_ptr<SceneObject> Templates::Copy(std::string_view name)
{
    const SceneObject* const original = Find(name);
    if (!original) throw std::runtime_error("unknown template " + std::string(name));
    // `Find` also returns a half-read template, and a copy of that would lack components.
    if (FindEntry(name)->isBeingRead) throw std::runtime_error("the template " + std::string(name) + " needs itself");
    return Copier().Copy(*original);
}

Templates::Entry* Templates::FindEntry(std::string_view name)
{
    auto& all = Engine::Get().Shared<Templates>()._byName;
    const std::size_t slash = name.rfind('/');
    const auto found = all.find(slash == name.npos ? name : name.substr(slash + 1));
    // A path must match in full: "menus/ShopWindow" does not find "windows/ShopWindow", though the
    // key is the same.
    const bool isFound = found != all.end() && (slash == name.npos || found->second.path == name);
    return isFound ? &found->second : nullptr;
}

void Templates::Read(Entry& entry)
{
    if (entry.isBeingRead) throw std::runtime_error("the template " + entry.path + " contains itself");
    entry.isBeingRead = true;
    try {
        ContentFile(templateFolder + entry.path + ".json").Read([&entry](const Json& json) {
            ContentReader reader;
            const std::string fileName = entry.path.substr(entry.path.rfind('/') + 1);
            const Json* const name = json.Find("name");
            if (name && name->AsText() != fileName) name->Fail("a template has the name of its file");
            entry.object = &Engine::Get().Templates().Adopt(reader.ReadObject(json));
            entry.object->name = fileName;
            reader.ReadComponents(); // they may refer to other templates, and those back to this one
        });
        entry.isBeingRead = false;
    } catch (...) {
        entry.isBeingRead = false;
        // By now the half-read object belongs to the engine's templates, so it has to be removed
        // there. With the flag reset as well, a later request can try again.
        if (entry.object) entry.object->DestroyNow();
        throw;
    }
}
