/*
 * Fills the members of C++ objects from JSON, guided by the descriptions in `TypeInfo` and
 * `ValueType`. `ReadMembers` reads each member that the text names, then lets the target check the
 * result. `ReadValue` chooses a reader by the kind of the value; lists, records and owned objects
 * lead back to it, so nested text is read by recursion. References, call targets and "@" arguments
 * go through the virtual `Offer`, where a derived class supplies candidates until one is taken.
 * Faults end the reading through `Fail` on the JSON value concerned, and what was read before
 * stays changed.
 */
#include "engine/data/ValueReader.hpp"
#include "engine/behaviour/TreeNode.hpp"
#include "engine/data/Layers.hpp"
#include "engine/object/SceneObject.hpp"

namespace {

// The cast is unchecked, so `T` must be the very type that the value's kind stands for.
template <class T> T& ContentAs(void* value) { return *static_cast<T*>(value); }

/// "; there are Open, Close"
template <class Named> std::string ThereAre(const Named& all)
{
    std::string names;
    for (const auto& one : all) names += (names.empty() ? "" : ", ") + std::string(one.name);
    return "; there are " + (names.empty() ? "none" : names);
}

int ReadEnum(const ValueType& type, const Json& json)
{
    // An enumeration that lists no names is given as a number.
    if (type.names.empty()) return json.AsInt();
    for (const EnumName& name : type.names)
        if (name.name == json.AsText()) return name.value;
    json.Fail("unknown name " + json.AsText() + ThereAre(type.names));
}

Color ReadColor(const Json& json)
{
    if (const std::optional<Color> color = Color::Read(json.AsText())) return *color;
    json.Fail("no colour: " + json.AsText());
}

}

ValueReader::Entry ValueReader::ReadEntry(const Json& json, std::string_view setting)
{
    const TypeInfo* type = nullptr;
    const Json *members = nullptr, *found = nullptr;
    for (const auto& [key, value] : json.Members()) {
        // The first key with a capital letter names the class. A second one is treated like any
        // other key, and fails unless it is the setting asked for.
        const bool isClass = !key.empty() && key[0] >= 'A' && key[0] <= 'Z';
        if (isClass && !type) {
            type = TypeInfo::Find(key);
            // A known class without `create` is refused too, because `ReadOwned` calls `create`
            // without a test.
            if (!type || !type->create) value.Fail("unknown class " + key);
            members = &value;
        } else if (key == setting)
            found = &value;
        else
            value.Fail("unexpected " + key);
    }
    if (!type) json.Fail("no class is named here");
    // The result refers into `json` and must not outlive it.
    return {*type, *members, found};
}

void ValueReader::ReadMembers(const TypeInfo& type, void* target, const Json& json)
{
    FillMembers(type, target, json);
    Complete(type, target, json);
}

void ValueReader::FillMembers(const TypeInfo& type, void* target, const Json& json)
{
    for (const auto& [name, value] : json.Members()) {
        // Used as a number below, the flag cuts off just the plus sign: "+items" looks for the
        // field "items", and "items" stays whole.
        const bool isMore = name.starts_with('+');
        const Field* field = type.FindField(std::string_view(name).substr(isMore));
        if (!field) value.Fail(type.name + " has no member " + name + ThereAre(type.fields));
        isMore ? ReadMore(*field->type, field->In(target), value) : ReadValue(*field->type, field->In(target), value);
    }
}

void ValueReader::Complete(const TypeInfo& type, void* target, const Json& json)
{
    try {
        // Runs after all members are filled, so it can judge them together. It objects by throwing
        // `std::invalid_argument`, which becomes a fault at this place in the text; other
        // exceptions pass through unchanged.
        if (type.afterRead) type.afterRead(target);
    } catch (const std::invalid_argument& objection) {
        json.Fail(objection.what());
    }
}

/// "+member" keeps what a list or an event holds, and adds to it.
void ValueReader::ReadMore(const ValueType& type, void* value, const Json& json)
{
    if (type.kind == ValueKind::Calls) return ReadCalls(type.calls(value), json);
    if (type.kind != ValueKind::List) json.Fail("only lists and events can be added to");
    ReadList(type, value, json, type.count(value));
}

void ValueReader::ReadValue(const ValueType& type, void* value, const Json& json)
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
        // Written through an `int`, so the enumeration must have that underlying type.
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
        // Must come before the other two readers: a parameter is a record too, but its text is a
        // bare value or a variable's name.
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
        // `ReadCalls` only appends, as `ReadMore` needs it to, so replacing the calls means
        // clearing them here.
        type.calls(value).clear();
        return ReadCalls(type.calls(value), json);
    case ValueKind::Byte: {
        const int number = json.AsInt();
        // Tested before the cast, which would turn 256 into 0 without a word.
        if (number < 0 || number > 255) json.Fail("not between 0 and 255: " + json.ToText());
        ContentAs<std::uint8_t>(value) = std::uint8_t(number);
        return;
    }
    case ValueKind::Flags: {
        // A `std::vector<bool>` packs its elements, so they have no address that `ReadList` could
        // hand to `ReadValue`.
        auto& flags = ContentAs<std::vector<bool>>(value);
        flags.clear();
        for (const Json& flag : json.Items()) flags.push_back(flag.AsBool());
        return;
    }
    }
}

/// [1, 2, 3]; rotations as degrees about x, y and z; colours also as "#F2CDA1".
void ValueReader::ReadFloats(const ValueType& type, float* values, const Json& json)
{
    if (type.letters == "rgba" && json.Is(Json::Kind::Text)) {
        ContentAs<Color>(values) = ReadColor(json);
        return;
    }
    // Has to come before the count test, which would demand four numbers, while a rotation is
    // written as three angles.
    if (type.letters == "xyzw") {
        ContentAs<Quaternion>(values) = Quaternion::Euler(ReadVector(json));
        return;
    }
    const auto& items = json.Items();
    // The count must match exactly, as `values` points to just as many floats in a row.
    if (items.size() != type.letters.size()) json.Fail("expected " + std::to_string(type.letters.size()) + " numbers");
    for (std::size_t i = 0; i < items.size(); ++i) values[i] = items[i].AsFloat();
}

void ValueReader::ReadList(const ValueType& type, void* list, const Json& json, std::size_t kept)
{
    const auto& items = json.Items();
    // Cutting the list down first drops the old elements, so the new ones do not start with
    // leftovers. With two kept and three items, the size goes to 2, then to 5, and the items land
    // at 2, 3 and 4. With none kept, the list is replaced.
    type.resize(list, kept);
    type.resize(list, kept + items.size());
    for (std::size_t i = 0; i < items.size(); ++i) {
        // `ReadOwned` accepts null for a single member; in a list it would leave an empty place.
        if (type.element->kind == ValueKind::Owned && items[i].Is(Json::Kind::Null))
            items[i].Fail("null in a list of objects");
        ReadValue(*type.element, type.at(list, kept + i), items[i]);
    }
}

/// { "key": value }
void ValueReader::ReadDictionary(const TypeInfo& type, void* dictionary, const Json& json)
{
    // A dictionary type lists its keys as the first field and its values as the second. Both are
    // lists of equal length, and the same place in each belongs to one entry.
    const auto members = json.Members();
    const auto readList = [&](const Field& field, const auto& getItem) {
        void* const list = field.In(dictionary);
        field.type->resize(list, 0);
        field.type->resize(list, members.size());
        for (std::size_t i = 0; i < members.size(); ++i)
            ReadValue(*field.type->element, field.type->at(list, i), getItem(members[i]));
    };
    // JSON keys are always text. For `int` keys, `FromKey` is asked for a number, so that
    // `ReadValue` can read the key like any other value.
    const bool hasNumbers = type.fields[0].type->element->kind == ValueKind::Int;
    const Json::Kind keys = hasNumbers ? Json::Kind::Number : Json::Kind::Text;
    readList(type.fields[0], [keys](auto& member) { return Json::FromKey(member, keys); });
    readList(type.fields[1], [](auto& member) -> const Json& { return member.value; });
    // Called without a test, so each dictionary type needs an `afterRead`. It must wait until both
    // lists are filled.
    type.afterRead(dictionary);
}

void ValueReader::ReadOwned(const ValueType& type, void* value, const Json& json)
{
    if (json.Is(Json::Kind::Null)) {
        type.set(value, nullptr);
        return;
    }
    const Entry entry = ReadEntry(json);
    // Tested before `create`, so that no object is made of a class that the member cannot hold.
    if (!entry.type.IsA(*type.base)) json.Fail(entry.type.name + " is no " + TypeInfo::ReadableName(*type.base));
    Object* owned = entry.type.create();
    // The member gets the object before its own members are read, so it already has an owner if
    // the reading throws.
    type.set(value, owned);
    // Gives the address of the whole object, from which its fields are found; its `Object` part
    // may lie elsewhere in it.
    void* const instance = dynamic_cast<void*>(owned);
    // The short form needs a `TreeNode` class with at least one field, and the value goes to the
    // first one listed.
    const bool isShort = !entry.members.Is(Json::Kind::Object) && !entry.type.fields.empty();
    if (isShort && entry.type.IsA(typeid(TreeNode))) // { "Wait": 0.5 }
        ReadValue(*entry.type.fields[0].type, entry.type.fields[0].In(instance), entry.members);
    else
        ReadMembers(entry.type, instance, entry.members);
}

/// "$name" of a variable, or the constant.
void ValueReader::ReadParameter(const TypeInfo& type, void* value, const Json& json)
{
    auto& parameter = ContentAs<TaskParameter>(value);
    // Set for variables and constants alike, since either way the text has supplied the parameter.
    parameter.isGiven = true;
    // "$speed" stores the variable name "speed". Anything else is read into the last listed field,
    // so the constant must stay last in the type's description.
    if (json.Is(Json::Kind::Text) && json.AsText().starts_with('$'))
        parameter.variableName = json.AsText().substr(1);
    else
        ReadValue(*type.fields.back().type, type.fields.back().In(value), json);
}

Vector3 ValueReader::ReadVector(const Json& json)
{
    Vector3 vector;
    // `ReadFloats` writes on from `x`, so the vector's floats must lie next to each other.
    ReadFloats(ValueOf<Vector3>::Get(), &vector.x, json);
    return vector;
}

int ValueReader::ReadLayer(const Json& json)
{
    const int layer = json.Is(Json::Kind::Text) ? Layers::Find(json.AsText()) : json.AsInt();
    // Covers numbers as well as names, and keeps the shift in `ReadLayers` within 32 bits.
    if (layer < 0 || layer > 31) json.Fail("unknown layer " + json.ToText());
    return layer;
}

LayerMask ValueReader::ReadLayers(const Json& json)
{
    if (json.Is(Json::Kind::Text) && json.AsText() == "All") return {};
    // Begins with an explicit 0, because a default mask means all layers. [0, 3] gives 1 | 8 = 9,
    // and an empty list gives no layer.
    LayerMask layers{0};
    for (const Json& layer : json.Items()) layers.bits |= 1 << ReadLayer(layer);
    return layers;
}

// ---- References

void ValueReader::ReadReference(const ValueType& type, void* value, const Json& json)
{
    if (json.Is(Json::Kind::Null))
        type.set(value, nullptr);
    else if (!Offer(json, [&](Object* meant) { return type.set(value, meant); }))
        FailToFind(json, TypeInfo::ReadableName(*type.base));
}

/// Tells what bears the name instead.
void ValueReader::FailToFind(const Json& name, const std::string& wanted) const
{
    if (name.AsText().starts_with('@')) name.Fail(name.AsText() + " is no " + wanted);
    std::string problem = "no " + wanted + " is named " + name.AsText();
    // Asks again only to explain the failure. The lambda takes the first candidate of whatever
    // class, so at most one hint is added.
    Offer(name, [&](const Object* other) {
        const bool isTemplate = dynamic_cast<const SceneObject*>(other);
        problem += isTemplate ? "; there is a template of that name"
                              : "; there is an asset of that name, of the class " + other->GetType().name;
        return true;
    });
    name.Fail(problem);
}

/// [ { "target": "@gate:Gate", "call": "SetLocked", "arg": true } ]
void ValueReader::ReadCalls(std::vector<AuthoredCall>& calls, const Json& json)
{
    for (const Json& entry : json.Items()) {
        const Json *const target = entry.Find("target"), *const name = entry.Find("call"),
                          *const arg = entry.Find("arg");
        // Counting the members also catches misspelt or extra keys: three are allowed with "arg",
        // two without.
        if (!target || !name || entry.Members().size() != (arg ? 3 : 2))
            entry.Fail("expected target, call and maybe arg");
        AuthoredCall& call = calls.emplace_back();
        std::vector<Operation> others;
        // One name may mean several objects; the first that has the operation wins. Each try
        // overwrites target and operation, and collects the operations on offer for the message
        // below.
        const bool isFound = Offer(*target, [&](Object* meant) {
            const TypeInfo& type = meant->GetType();
            call.operation = type.FindOperation(name->AsText());
            call.target = meant;
            others.insert(others.end(), type.operations.begin(), type.operations.end());
            return call.operation != nullptr;
        });
        // Without any operations on offer the target itself is at fault; otherwise only the
        // operation's name is, and the message lists the choices.
        if (!isFound && others.empty()) FailToFind(*target, "object with operations");
        if (!isFound) name->Fail(target->AsText() + " has no operation " + name->AsText() + ThereAre(others));
        if (arg) call.argument = ReadArgument(*arg);
    }
}

Argument ValueReader::ReadArgument(const Json& json)
{
    switch (json.GetKind()) {
    case Json::Kind::Bool:
        return json.AsBool();
    case Json::Kind::Number: {
        // The way a number is written decides its type: 2 becomes an `int`, 2.5 a `float`.
        const bool isWhole = json.ToText().find_first_of(".eE") == std::string::npos;
        if (isWhole) return json.AsInt();
        return json.AsFloat();
    }
    default:
        break;
    }
    // Only a leading "@" makes a text a reference; "Open" stays plain text.
    if (!json.AsText().starts_with('@')) return json.AsText();
    Ref<Object> target;
    // Takes the first object offered, as an argument declares no class to test it against.
    const bool isFound = Offer(json, [&](Object* meant) {
        target = meant;
        return true;
    });
    if (!isFound) FailToFind(json, "object");
    return target;
}
