/*
 * Turns authored JSON into scene objects with components, in two phases. ReadObject walks through
 * settings, components, children and included files, creates the objects and notes which members
 * are still to be read. ReadComponents then turns the changes to template copies into further
 * entries of that list, fills the members and completes them. Offer and its helpers pass the
 * objects that a reference may mean to a callback until it takes one. The JSON given to the reader
 * must live until ReadComponents has returned, as the notes and ids point into it.
 */
#include "engine/data/ContentReader.hpp"
#include "engine/data/Assets.hpp"
#include "engine/data/Templates.hpp"
#include <algorithm>

namespace {

/// "Steps/2:Gate" = the component Gate of an object further down.
struct ContentPath {
    std::string_view object, component;

    explicit ContentPath(std::string_view text) : object(text)
    {
        // The first colon splits, so "Steps/2:Player::Gate" gives "Steps/2" and "Player::Gate".
        // Text without such a colon stays whole in `object`, and `component` is empty. Both are
        // views of the caller's text.
        const std::size_t colon = text.find(':');
        if (colon == text.npos || text.substr(colon).starts_with("::")) return; // a class may be "Player::Gate"
        object = text.substr(0, colon);
        component = text.substr(colon + 1);
    }
};

Component* FindComponentByClass(const SceneObject& object, std::string_view className)
{
    // The name must match the component's own class; the name of a base class finds nothing. Of
    // two components of one class, the first is found.
    for (const auto& component : object.GetComponents())
        if (component->GetType().name == className) return component.get();
    return nullptr;
}

/// Offers the object itself, then its components.
bool OfferWithComponents(SceneObject& object, const std::function<bool(Object*)>& take)
{
    const auto& components = object.GetComponents();
    return take(&object) || std::any_of(components.begin(), components.end(),
                                        [&](const auto& component) { return take(component.get()); });
}

}

// ---- Objects

std::vector<std::unique_ptr<SceneObject>> ContentReader::ReadScene(const Json& json, const std::string& sceneName)
{
    std::vector<std::unique_ptr<SceneObject>> objects;
    for (const auto& [name, value] : json.Members()) {
        if (name == "objects")
            for (const Json& object : value.Items()) objects.push_back(ReadObject(object));
        else if (name != "name" || value.AsText() != sceneName)
            value.Fail("wrong " + name + " of a scene");
    }
    // This waits for the last object, so a member in the first one can refer to an id in the last.
    ReadComponents();
    return objects;
}

static std::unique_ptr<SceneObject> CopyTemplate(const Json& name)
{
    try {
        return Templates::Copy(name.AsText());
    } catch (const std::exception& error) {
        // The error is raised again at the JSON value, so the message gets the line that asked for
        // the template.
        name.Fail(error.what());
    }
}

/// Of a key in "set", such as "Panel:SceneObject".
static bool MeansObjectItself(std::string_view key) { return ContentPath(key).component == "SceneObject"; }

std::unique_ptr<SceneObject> ContentReader::ReadObject(const Json& json)
{
    const Json* const original = json.Find("template");
    auto object = original ? CopyTemplate(*original) : std::make_unique<SceneObject>();
    // Settings go on top of the template's copy in their authored order, so a later one wins over
    // an earlier one. "template" is used first wherever it stands, and is skipped here by its
    // address.
    for (const auto& [name, value] : json.Members())
        if (&value != original) ReadSetting(*object, name, value);
    return object;
}

void ContentReader::ReadSetting(SceneObject& object, std::string_view name, const Json& json)
{
    if (name == "name")
        object.name = json.AsText();
    else if (name == "id") {
        // `emplace` leaves an existing entry alone and returns false for it. The key is a view of
        // the text in `json`, which is why that text has to stay in place.
        if (!_ids.emplace(json.AsText(), &object).second) json.Fail("another object has the id " + json.AsText());
    } else if (name == "active")
        object.SetActive(json.AsBool());
    else if (name == "tag")
        object.tag = json.AsText();
    else if (name == "layer")
        object.layer = ReadLayer(json);
    else if (name == "position")
        object.SetLocalPosition(ReadVector(json));
    else if (name == "rotation")
        object.SetLocalRotation(Quaternion::Euler(ReadVector(json)));
    else if (name == "scale")
        object.SetLocalScale(ReadVector(json));
    else if (name == "saveKey")
        object.saveKey = json.AsText();
    else if (name == "include")
        ReadIncluded(object, json);
    else if (name == "set") {
        // Settings of objects come at once, so that the ids which they bring are there for all members.
        for (const auto& [key, settings] : json.Members()) {
            // Keys that mean components wait for FindChanges, which in turn skips the ones handled
            // here.
            if (!MeansObjectItself(key)) continue;
            SceneObject* const inner = object.FindChild(ContentPath(key).object);
            if (!inner) settings.Fail("the template has no " + key);
            for (const auto& [setting, value] : settings.Members()) ReadSetting(*inner, setting, value);
        }
        _unreadChanges.push_back({&object, &json, _file});
    } else if (name == "components")
        for (const Json& component : json.Items()) ReadComponent(object, component);
    else if (name == "children")
        for (const Json& child : json.Items()) object.Adopt(ReadObject(child));
    else
        json.Fail("objects have no setting " + std::string(name));
}

void ContentReader::ReadComponent(SceneObject& object, const Json& json)
{
    const Entry entry = ReadEntry(json, "enabled");
    if (!entry.type.isComponent) json.Fail("not a component: " + entry.type.name);
    Component& component = object.AddComponent(entry.type);
    if (entry.setting) component.SetEnabled(entry.setting->AsBool());
    // The current file is noted as well, because `_file` will have changed by the time these
    // members are read and errors in them are reported.
    _unreadMembers.push_back({&component, &entry.members, _file});
}

template <class Action> void ContentReader::ReadIn(const ContentFile* file, const Action& read)
{
    if (!file) return read();
    // The file's JSON isn't needed here: `Read` is called only because it adds the path to errors.
    // Without a file, errors pass unchanged.
    file->Read([&read](const Json&) { read(); });
}

/// Each file of the folder goes on with the object's text.
void ContentReader::ReadIncluded(SceneObject& object, const Json& folder)
{
    const std::vector<std::string> paths = ContentFile::FindAll(folder.AsText());
    if (paths.empty()) folder.Fail("there is no file in " + folder.AsText());
    // An included file may include others, so the file that was current is put back at the end.
    const ContentFile* const including = _file;
    for (const std::string& path : paths) {
        // A list never moves its elements when it grows. In a vector, the next file could move the
        // earlier ones and break the pointers and views into them.
        _file = &_included.emplace_back(path);
        _file->Read([&](const Json& json) {
            for (const auto& [name, value] : json.Members()) ReadSetting(object, name, value);
        });
    }
    _file = including;
}

void ContentReader::ReadComponents()
{
    // This must come before the member list is taken, since FindChanges appends to it. The changes
    // thus stand behind the components' own members, and their values are set last.
    for (const auto& unread : std::exchange(_unreadChanges, {})) ReadIn(unread.file, [&] { FindChanges(unread); });
    // Both lists are emptied, so a later call doesn't read the same members again. The ids stay
    // known.
    const auto unreadMembers = std::exchange(_unreadMembers, {});
    const auto forEach = [&](const auto& read) {
        for (const auto& [component, json, file] : unreadMembers)
            ReadIn(file, [&] { read(component->GetType(), dynamic_cast<void*>(component), *json); });
    };
    forEach([this](const TypeInfo& type, void* component, const Json& json) { FillMembers(type, component, json); });
    forEach(Complete); // when all others are filled, too: a tree looks for its variables
}

/// { "ExtractableResource": { ... }, "Steps/2:ExtractableResource_Step": { ... }, "@gate:Gate": { ... } }
void ContentReader::FindChanges(const Unread<SceneObject>& copy)
{
    for (const auto& [key, members] : copy.json->Members()) {
        if (MeansObjectItself(key)) continue;
        // "ExtractableResource" has no colon, so the class name is in `path.object` and is sought
        // on the copy itself. "Steps/2:ExtractableResource_Step" is sought on a child of the copy,
        // and "@gate:Gate" on the object with the id "gate", which may lie outside the copy.
        const ContentPath path(key);
        const bool isElsewhere = !path.component.empty();
        const SceneObject* object = copy.target;
        if (isElsewhere)
            object = key.starts_with('@') ? FindById(path.object.substr(1)) : copy.target->FindChild(path.object);
        Component* const component =
            object ? FindComponentByClass(*object, isElsewhere ? path.component : path.object) : nullptr;
        if (!component) members.Fail("the template has no " + key);
        _unreadMembers.push_back({component, &members, copy.file});
    }
}

// ---- References

/// "@id", "@id:Class", "@id/Steps/2:Class", or the name or path of an asset or template.
bool ContentReader::Offer(const Json& reference, const Take& take) const
{
    const std::string& text = reference.AsText();
    if (text.starts_with('@')) return OfferFromFile(reference, take);
    // Assets are offered before templates, so a template of the same name is reached only when no
    // asset was taken.
    const auto assets = Assets::FindAll(text);
    if (std::any_of(assets.begin(), assets.end(), take)) return true;
    SceneObject* const original = Templates::Find(text);
    return original && OfferWithComponents(*original, take);
}

bool ContentReader::OfferFromFile(const Json& reference, const Take& take) const
{
    const ContentPath path(std::string_view(reference.AsText()).substr(1));
    SceneObject* const object = FindById(path.object);
    // An unknown id is an error at once, whereas an object without the wanted component only makes
    // this return false.
    if (!object) reference.Fail("unknown object " + reference.AsText());

    Component* const component = FindComponentByClass(*object, path.component);
    // Without a class, the object and then its components are offered; with one, only that
    // component is.
    return path.component.empty() ? OfferWithComponents(*object, take) : component && take(component);
}

/// "id" or "id/Steps/2"
SceneObject* ContentReader::FindById(std::string_view path) const
{
    // "gate/Steps/2" looks up the id "gate" and then its child "Steps/2". Without a slash, the
    // whole path is the id.
    const std::size_t slash = path.find('/');
    const auto root = _ids.find(path.substr(0, slash));
    if (root == _ids.end()) return nullptr;
    return slash == path.npos ? root->second : root->second->FindChild(path.substr(slash + 1));
}
