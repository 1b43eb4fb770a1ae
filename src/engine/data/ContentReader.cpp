#include "engine/data/ContentReader.hpp"
#include "engine/behaviour/TreeNode.hpp"
#include "engine/data/Assets.hpp"
#include "engine/data/Layers.hpp"
#include "engine/data/Templates.hpp"
#include <algorithm>

namespace {

template <class T> T& ContentAs(void* value) { return *static_cast<T*>(value); }

/// "Steps/2:Gate" = the component Gate of an object further down.
struct ContentPath {
    std::string_view object, component;

    explicit ContentPath(std::string_view text) : object(text)
    {
        const std::size_t colon = text.find(':');
        if (colon == text.npos || text.substr(colon).starts_with("::")) return; // a class may be "Player::Gate"
        object = text.substr(0, colon);
        component = text.substr(colon + 1);
    }
};

Component* FindComponentByClass(const SceneObject& object, std::string_view className)
{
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

int ReadLayer(const Json& json)
{
    const int layer = json.Is(Json::Kind::Text) ? Layers::Find(json.AsText()) : json.AsInt();
    if (layer < 0 || layer > 31) json.Fail("unknown layer " + json.ToText());
    return layer;
}

LayerMask ReadLayers(const Json& json)
{
    if (json.Is(Json::Kind::Text) && json.AsText() == "All") return {};
    LayerMask layers{0};
    for (const Json& layer : json.Items()) layers.bits |= 1 << ReadLayer(layer);
    return layers;
}

int ReadEnum(const ValueType& type, const Json& json)
{
    if (type.names.empty()) return json.AsInt();
    std::string known;
    for (const EnumName& name : type.names) {
        if (name.name == json.AsText()) return name.value;
        known += (known.empty() ? "" : ", ") + std::string(name.name);
    }
    json.Fail("unknown name " + json.AsText() + "; there are " + known);
}

Color ReadColor(const Json& json)
{
    if (const std::optional<Color> color = Color::Read(json.AsText())) return *color;
    json.Fail("no colour: " + json.AsText());
}

}

ContentReader::Entry ContentReader::ReadEntry(const Json& json, std::string_view setting)
{
    const TypeInfo* type = nullptr;
    const Json *members = nullptr, *found = nullptr;
    for (const auto& [key, value] : json.Members()) {
        const bool isClass = !key.empty() && key[0] >= 'A' && key[0] <= 'Z';
        if (isClass && !type) {
            type = TypeInfo::Find(key);
            if (!type || !type->create) value.Fail("unknown class " + key);
            members = &value;
        } else if (key == setting)
            found = &value;
        else
            value.Fail("unexpected " + key);
    }
    if (!type) json.Fail("no class is named here");
    return {*type, *members, found};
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
    ReadComponents();
    return objects;
}

static std::unique_ptr<SceneObject> CopyTemplate(const Json& name)
{
    try {
        return Templates::Copy(name.AsText());
    } catch (const std::exception& error) {
        name.Fail(error.what());
    }
}

/// Of a key in "set", such as "Panel:SceneObject".
static bool MeansObjectItself(std::string_view key) { return ContentPath(key).component == "SceneObject"; }

std::unique_ptr<SceneObject> ContentReader::ReadObject(const Json& json)
{
    const Json* const original = json.Find("template");
    auto object = original ? CopyTemplate(*original) : std::make_unique<SceneObject>();
    for (const auto& [name, value] : json.Members())
        if (&value != original) ReadSetting(*object, name, value);
    return object;
}

void ContentReader::ReadSetting(SceneObject& object, std::string_view name, const Json& json)
{
    const auto readVector = [&json] {
        Vector3 vector;
        ReadFloats(ValueOf<Vector3>::Get(), &vector.x, json);
        return vector;
    };
    if (name == "name")
        object.name = json.AsText();
    else if (name == "id") {
        if (!_ids.emplace(json.AsText(), &object).second) json.Fail("another object has the id " + json.AsText());
    } else if (name == "active")
        object.SetActive(json.AsBool());
    else if (name == "tag")
        object.tag = json.AsText();
    else if (name == "layer")
        object.layer = ReadLayer(json);
    else if (name == "position")
        object.SetLocalPosition(readVector());
    else if (name == "rotation")
        object.SetLocalRotation(Quaternion::Euler(readVector()));
    else if (name == "scale")
        object.SetLocalScale(readVector());
    else if (name == "saveKey")
        object.saveKey = json.AsText();
    else if (name == "include")
        ReadIncluded(object, json);
    else if (name == "set") {
        // Settings of objects come at once, so that the ids which they bring are there for all members.
        for (const auto& [key, settings] : json.Members()) {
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
    _unreadMembers.push_back({&component, &entry.members, _file});
}

template <class Action> void ContentReader::ReadIn(const ContentFile* file, const Action& read)
{
    if (!file) return read();
    file->Read([&read](const Json&) { read(); });
}

/// Each file of the folder goes on with the object's text.
void ContentReader::ReadIncluded(SceneObject& object, const Json& folder)
{
    const std::vector<std::string> paths = ContentFile::FindAll(folder.AsText());
    if (paths.empty()) folder.Fail("there is no file in " + folder.AsText());
    const ContentFile* const including = _file;
    for (const std::string& path : paths) {
        _file = &_included.emplace_back(path);
        _file->Read([&](const Json& json) {
            for (const auto& [name, value] : json.Members()) ReadSetting(object, name, value);
        });
    }
    _file = including;
}

void ContentReader::ReadComponents()
{
    for (const auto& unread : std::exchange(_unreadMembers, {}))
        ReadIn(unread.file,
               [&] { ReadMembers(unread.target->GetType(), dynamic_cast<void*>(unread.target), *unread.json); });
    for (const auto& unread : std::exchange(_unreadChanges, {}))
        ReadIn(unread.file, [&] { ReadChanges(*unread.target, *unread.json); });
}

/// { "ExtractableResource": { ... }, "Steps/2:ExtractableResource_Step": { ... }, "@gate:Gate": { ... } }
void ContentReader::ReadChanges(SceneObject& copy, const Json& json)
{
    for (const auto& [key, members] : json.Members()) {
        if (MeansObjectItself(key)) continue;
        const ContentPath path(key);
        const bool isElsewhere = !path.component.empty();
        const SceneObject* object = &copy;
        if (isElsewhere) object = key.starts_with('@') ? FindById(path.object.substr(1)) : copy.FindChild(path.object);
        Component* const component =
            object ? FindComponentByClass(*object, isElsewhere ? path.component : path.object) : nullptr;
        if (!component) members.Fail("the template has no " + key);
        ReadMembers(component->GetType(), dynamic_cast<void*>(component), members);
    }
}

// ---- Values

void ContentReader::ReadMembers(const TypeInfo& type, void* target, const Json& json)
{
    for (const auto& [name, value] : json.Members()) {
        const bool isMore = name.starts_with('+');
        const Field* field = type.FindField(std::string_view(name).substr(isMore));
        if (!field) value.Fail(type.name + " has no member " + name);
        isMore ? ReadMore(*field->type, field->In(target), value) : ReadValue(*field->type, field->In(target), value);
    }
    try {
        if (type.afterRead) type.afterRead(target);
    } catch (const std::invalid_argument& objection) {
        json.Fail(objection.what());
    }
}

/// "+member" keeps what a list or an event holds, and adds to it.
void ContentReader::ReadMore(const ValueType& type, void* value, const Json& json)
{
    if (type.kind == ValueKind::Calls) return ReadCalls(type.calls(value), json);
    if (type.kind != ValueKind::List) json.Fail("only lists and events can be added to");
    ReadList(type, value, json, type.count(value));
}

void ContentReader::ReadValue(const ValueType& type, void* value, const Json& json)
{
    switch (type.kind) {
    case ValueKind::Bool:
        ContentAs<bool>(value) = json.AsBool();
        return;
    case ValueKind::Int:
        ContentAs<int>(value) = json.AsInt();
        return;
    case ValueKind::Float:
        ContentAs<float>(value) = json.AsFloat();
        return;
    case ValueKind::Double:
        ContentAs<double>(value) = json.AsDouble();
        return;
    case ValueKind::Text:
        ContentAs<std::string>(value) = json.AsText();
        return;
    case ValueKind::Enum:
        ContentAs<int>(value) = ReadEnum(type, json);
        return;
    case ValueKind::Layers:
        ContentAs<LayerMask>(value) = ReadLayers(json);
        return;
    case ValueKind::Argument:
        ContentAs<Argument>(value) = ReadArgument(json);
        return;
    case ValueKind::Floats:
        return ReadFloats(type, static_cast<float*>(value), json);
    case ValueKind::Record:
        if (type.record().IsA(typeid(TaskParameter))) return ReadParameter(type.record(), value, json);
        return type.record().isDictionary ? ReadDictionary(type.record(), value, json)
                                          : ReadMembers(type.record(), value, json);
    case ValueKind::List:
        return ReadList(type, value, json);
    case ValueKind::Owned:
        return ReadOwned(type, value, json);
    case ValueKind::Reference:
        return ReadReference(type, value, json);
    case ValueKind::Calls:
        type.calls(value).clear();
        return ReadCalls(type.calls(value), json);
    case ValueKind::Byte: {
        const int number = json.AsInt();
        if (number < 0 || number > 255) json.Fail("not between 0 and 255: " + json.ToText());
        ContentAs<std::uint8_t>(value) = std::uint8_t(number);
        return;
    }
    case ValueKind::Flags: {
        auto& flags = ContentAs<std::vector<bool>>(value);
        flags.clear();
        for (const Json& flag : json.Items()) flags.push_back(flag.AsBool());
        return;
    }
    }
}

/// [1, 2, 3]; rotations as degrees about x, y and z; colours also as "#F2CDA1".
void ContentReader::ReadFloats(const ValueType& type, float* values, const Json& json)
{
    if (type.letters == "rgba" && json.Is(Json::Kind::Text)) {
        ContentAs<Color>(values) = ReadColor(json);
        return;
    }
    if (type.letters == "xyzw") {
        Vector3 degrees;
        ReadFloats(ValueOf<Vector3>::Get(), &degrees.x, json);
        ContentAs<Quaternion>(values) = Quaternion::Euler(degrees);
        return;
    }
    const auto& items = json.Items();
    if (items.size() != type.letters.size()) json.Fail("expected " + std::to_string(type.letters.size()) + " numbers");
    for (std::size_t i = 0; i < items.size(); ++i) values[i] = items[i].AsFloat();
}

void ContentReader::ReadList(const ValueType& type, void* list, const Json& json, std::size_t kept)
{
    const auto& items = json.Items();
    type.resize(list, kept);
    type.resize(list, kept + items.size());
    for (std::size_t i = 0; i < items.size(); ++i) {
        if (type.element->kind == ValueKind::Owned && items[i].Is(Json::Kind::Null))
            items[i].Fail("null in a list of objects");
        ReadValue(*type.element, type.at(list, kept + i), items[i]);
    }
}

/// { "key": value }
void ContentReader::ReadDictionary(const TypeInfo& type, void* dictionary, const Json& json)
{
    const auto members = json.Members();
    const auto readList = [&](const Field& field, const auto& getItem) {
        void* const list = field.In(dictionary);
        field.type->resize(list, 0);
        field.type->resize(list, members.size());
        for (std::size_t i = 0; i < members.size(); ++i)
            ReadValue(*field.type->element, field.type->at(list, i), getItem(members[i]));
    };
    const bool hasNumbers = type.fields[0].type->element->kind == ValueKind::Int;
    readList(type.fields[0], [&](auto& member) { return hasNumbers ? Json::Parse(member.key) : Json(member.key); });
    readList(type.fields[1], [](auto& member) -> const Json& { return member.value; });
    type.afterRead(dictionary);
}

void ContentReader::ReadOwned(const ValueType& type, void* value, const Json& json)
{
    if (json.Is(Json::Kind::Null)) {
        type.set(value, nullptr);
        return;
    }
    const Entry entry = ReadEntry(json);
    if (!entry.type.IsA(*type.base)) json.Fail(entry.type.name + " is no " + TypeInfo::ReadableName(*type.base));
    Object* owned = entry.type.create();
    type.set(value, owned);
    void* const instance = dynamic_cast<void*>(owned);
    const bool isShort = !entry.members.Is(Json::Kind::Object) && !entry.type.fields.empty();
    if (isShort && entry.type.IsA(typeid(TreeNode))) // { "Wait": 0.5 }
        ReadValue(*entry.type.fields[0].type, entry.type.fields[0].In(instance), entry.members);
    else
        ReadMembers(entry.type, instance, entry.members);
}

/// "$name" of a variable, or the constant.
void ContentReader::ReadParameter(const TypeInfo& type, void* value, const Json& json)
{
    auto& parameter = ContentAs<TaskParameter>(value);
    parameter.isGiven = true;
    if (json.Is(Json::Kind::Text) && json.AsText().starts_with('$'))
        parameter.variableName = json.AsText().substr(1);
    else
        ReadValue(*type.fields.back().type, type.fields.back().In(value), json);
}

// ---- References

void ContentReader::ReadReference(const ValueType& type, void* value, const Json& json)
{
    if (json.Is(Json::Kind::Null))
        type.set(value, nullptr);
    else
        Resolve(json, [&](Object* meant) { return type.set(value, meant); });
}

/// "@id", "@id:Class", "@id/Steps/2:Class", or the name or path of an asset or template.
void ContentReader::Resolve(const Json& reference, const Take& take) const
{
    const std::string& text = reference.AsText();
    if (text.starts_with('@')) return ResolveInFile(reference, take);
    const auto assets = Assets::FindAll(text);
    if (std::any_of(assets.begin(), assets.end(), take)) return;
    SceneObject* const original = Templates::Find(text);
    if (original && OfferWithComponents(*original, take)) return;
    reference.Fail(assets.empty() && !original ? "unknown asset or template " + text : text + " is of another class");
}

void ContentReader::ResolveInFile(const Json& reference, const Take& take) const
{
    const ContentPath path(std::string_view(reference.AsText()).substr(1));
    SceneObject* const object = FindById(path.object);
    if (!object) reference.Fail("unknown object " + reference.AsText());

    Component* const component = FindComponentByClass(*object, path.component);
    const bool isTaken = path.component.empty() ? OfferWithComponents(*object, take) : component && take(component);
    if (!isTaken) reference.Fail(reference.AsText() + " has no fitting component");
}

/// "id" or "id/Steps/2"
SceneObject* ContentReader::FindById(std::string_view path) const
{
    const std::size_t slash = path.find('/');
    const auto root = _ids.find(path.substr(0, slash));
    if (root == _ids.end()) return nullptr;
    return slash == path.npos ? root->second : root->second->FindChild(path.substr(slash + 1));
}

/// [ { "target": "@gate:Gate", "call": "SetLocked", "arg": true } ]
void ContentReader::ReadCalls(std::vector<AuthoredCall>& calls, const Json& json)
{
    for (const Json& entry : json.Items()) {
        const Json *const target = entry.Find("target"), *const name = entry.Find("call"),
                          *const arg = entry.Find("arg");
        if (!target || !name || entry.Members().size() != (arg ? 3 : 2))
            entry.Fail("expected target, call and maybe arg");
        AuthoredCall& call = calls.emplace_back();
        Resolve(*target, [&](Object* meant) {
            call.operation = meant->GetType().FindOperation(name->AsText());
            call.target = meant;
            return call.operation != nullptr;
        });
        if (arg) call.argument = ReadArgument(*arg);
    }
}

Argument ContentReader::ReadArgument(const Json& json)
{
    switch (json.GetKind()) {
    case Json::Kind::Bool:
        return json.AsBool();
    case Json::Kind::Number: {
        const bool isWhole = json.ToText().find_first_of(".eE") == std::string::npos;
        if (isWhole) return json.AsInt();
        return json.AsFloat();
    }
    default:
        break;
    }
    if (!json.AsText().starts_with('@')) return json.AsText();
    Ref<Object> target;
    Resolve(json, [&](Object* meant) {
        target = meant;
        return true;
    });
    return target;
}
