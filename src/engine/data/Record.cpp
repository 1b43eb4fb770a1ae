/*
 * Writes records as JSON and reads them back, led by a `TypeInfo` that lists the fields and the
 * kind of each value. `RecordWriter` and `RecordReader` mirror each other: a switch over
 * `ValueKind` handles one value and comes back to itself for lists, nested records and owned
 * objects. The reader fills the record in place while it walks the text, so it does not touch
 * members that the text lacks. A value of the wrong kind is skipped and lowers the result to
 * `Partly`. Broken JSON gives `None`, though earlier members are already changed by then.
 */
#include "engine/data/Record.hpp"
#include "engine/data/JsonReader.hpp"
#include "engine/data/JsonText.hpp"
#include "engine/object/LayerMask.hpp"
#include "engine/platform/Log.hpp"
#include <algorithm>
#include <charconv>

namespace {

/// Stands before the members of an object that a record owns.
constexpr std::string_view classKey = "$type";

// Grows one string by recursion. Whoever calls `WriteMembers` writes the braces around it, and the
// opening one has to be there before the first key.
class RecordWriter {
public:
    std::string text;

    void WriteMembers(const TypeInfo& type, const void* record)
    {
        // Runs before the first field is read, so what it changes in the record is written too.
        // Writing may therefore alter a record that is passed as const.
        if (type.beforeWrite) type.beforeWrite(const_cast<void*>(record));
        for (const Field& field : type.fields) {
            WriteKey(field.name);
            WriteValue(*field.type, field.In(record));
        }
    }

private:
    template <class T> static const T& As(const void* value) { return *static_cast<const T*>(value); }

    void WriteKey(std::string_view key)
    {
        // Right after a brace comes the first key; after a value, which never ends in "{", a comma
        // is due. The key is written without escapes, so field names must not need them.
        text += text.back() == '{' ? "\"" : ",\"";
        text += key;
        text += "\":";
    }

    template <class WriteItem> void WriteList(std::size_t count, const WriteItem& writeItem)
    {
        text += '[';
        for (std::size_t i = 0; i < count; ++i) {
            if (i > 0) text += ',';
            writeItem(i);
        }
        text += ']';
    }

    void WriteOwned(const Object* owned)
    {
        if (!owned) {
            text += "null";
            return;
        }
        const TypeInfo& type = owned->GetType();
        text += '{';
        // The class has to come first: `ReadOwned` skips the members that stand before it, as it
        // has no object yet to put them in.
        WriteKey(classKey);
        AppendJsonText(text, type.storedName);
        // The cast to void gives the start of the whole object, which need not be where its
        // `Object` part lies.
        WriteMembers(type, dynamic_cast<const void*>(owned));
        text += '}';
    }

    void WriteValue(const ValueType& type, const void* value)
    {
        switch (type.kind) {
        case ValueKind::Bool:
            text += As<bool>(value) ? "true" : "false";
            return;
        case ValueKind::Byte:
            return AppendJsonNumber(text, As<std::uint8_t>(value));
        case ValueKind::Int:
        case ValueKind::Enum:
            return AppendJsonNumber(text, As<int>(value));
        case ValueKind::Layers:
            return AppendJsonNumber(text, As<LayerMask>(value).bits);
        case ValueKind::Float:
            return AppendJsonNumber(text, As<float>(value));
        case ValueKind::Double:
            return AppendJsonNumber(text, As<double>(value));
        case ValueKind::Text:
            return AppendJsonText(text, As<std::string>(value));
        case ValueKind::Floats:
            text += '{';
            // Letters "xy" with the values 1 and 2 give {"x":1.0,"y":2.0}.
            for (std::size_t i = 0; i < type.letters.size(); ++i) {
                WriteKey(type.letters.substr(i, 1));
                AppendJsonNumber(text, static_cast<const float*>(value)[i]);
            }
            text += '}';
            return;
        case ValueKind::Record:
            text += '{';
            WriteMembers(type.record(), value);
            text += '}';
            return;
        case ValueKind::List:
            return WriteList(type.count(value),
                             [&](std::size_t i) { WriteValue(*type.element, type.at(const_cast<void*>(value), i)); });
        case ValueKind::Flags: {
            // A `std::vector<bool>` packs its items into bits, which have no address to pass to
            // `WriteValue`, so flags do not go through `type.at`.
            const auto& flags = As<std::vector<bool>>(value);
            return WriteList(flags.size(), [&](std::size_t i) { text += flags[i] ? "true" : "false"; });
        }
        case ValueKind::Owned:
            return WriteOwned(type.get(value));
        // The target is not stored. `ReadValue` skips such an object, so the field keeps what it
        // held before reading.
        case ValueKind::Reference:
        case ValueKind::Calls:
        case ValueKind::Argument:
            text += R"({"instanceID":0})";
            return;
        }
    }
};

class RecordReader {
public:
    explicit RecordReader(std::string_view text) : _json(text) {}

    RecordFit Read(const TypeInfo& type, void* record)
    {
        if (_json.Next() != Json::Kind::Object) return RecordFit::None;
        ReadMembers(type, record);
        // Text after the object throws, although the record is filled and `afterRead` has run by
        // now.
        _json.ReadEnd();
        return _fit;
    }

private:
    template <class T> static T& As(void* value) { return *static_cast<T*>(value); }

    // `next` belongs to this one object, so a nested record counts its own fields. The `afterRead`
    // of a nested record runs before that of the record around it.
    void ReadMembers(const TypeInfo& type, void* record)
    {
        std::size_t next = 0;
        _json.ReadObject([&](std::string_view key) { ReadMember(type, record, key, next); });
        if (type.afterRead) type.afterRead(record);
    }

    /// `next`: the field to expect, for members come in declared order unless the class has changed since.
    void ReadMember(const TypeInfo& type, void* record, std::string_view key, std::size_t& next)
    {
        // With fields a, b, c and a text that holds only a and c, the key c meets `next` = 1,
        // which is b. `FindField` then finds c, and `next` becomes 3. Without gaps, one comparison
        // finds each field.
        const bool isNext = next < type.fields.size() && type.fields[next].name == key;
        const Field* field = isNext ? &type.fields[next] : type.FindField(key);
        if (!field) {
            // No warning: a later version's save, the server and tables may hold more than this game knows.
            Log::Info(type.name + " has no member " + std::string(key));
            return _json.Skip();
        }
        next = field - type.fields.data() + 1;
        ReadValue(*field->type, field->In(record));
    }

    void ReadValue(const ValueType& type, void* value)
    {
        // `Next` does not move past the value, so the kind is checked before anything is read. A
        // misfit thus changes no field instead of ending the whole read with a JsonError.
        if (_json.Next() != GetForm(type.kind)) return ReadMisfit(type, value);
        switch (type.kind) {
        case ValueKind::Bool:
            As<bool>(value) = _json.ReadBool();
            return;
        case ValueKind::Byte:
            return ReadNumber(As<std::uint8_t>(value));
        case ValueKind::Int:
            return ReadNumber(As<int>(value));
        case ValueKind::Layers:
            return ReadNumber(As<LayerMask>(value).bits);
        case ValueKind::Float:
            return ReadNumber(As<float>(value));
        case ValueKind::Double:
            return ReadNumber(As<double>(value));
        case ValueKind::Enum:
            return ReadEnum(type, As<int>(value));
        case ValueKind::Text:
            As<std::string>(value) = _json.ReadText();
            return;
        case ValueKind::Floats:
            return ReadFloats(type, static_cast<float*>(value));
        case ValueKind::Record:
            return ReadMembers(type.record(), value);
        case ValueKind::List:
            return ReadList(type, value);
        case ValueKind::Flags:
            return ReadFlags(As<std::vector<bool>>(value));
        case ValueKind::Owned:
            return ReadOwned(type, value);
        case ValueKind::Reference:
        case ValueKind::Calls:
        case ValueKind::Argument:
            return _json.Skip();
        }
    }

    static Json::Kind GetForm(ValueKind kind)
    {
        switch (kind) {
        case ValueKind::Bool:
            return Json::Kind::Bool;
        case ValueKind::Text:
            return Json::Kind::Text;
        case ValueKind::List:
        case ValueKind::Flags:
            return Json::Kind::List;
        case ValueKind::Floats:
        case ValueKind::Record:
        case ValueKind::Owned:
        case ValueKind::Reference:
        case ValueKind::Calls:
        case ValueKind::Argument:
            return Json::Kind::Object;
        default:
            return Json::Kind::Number;
        }
    }

    void ReadMisfit(const ValueType& type, void* value)
    {
        // Null is a proper value for an owned object: it empties the holder and leaves the fit as
        // it is. Any other misfit keeps the old value.
        const bool isNone = type.kind == ValueKind::Owned && _json.Next() == Json::Kind::Null;
        if (!isNone) return SkipMisfit();
        type.set(value, nullptr);
        _json.Skip();
    }

    void SkipMisfit()
    {
        // The value must still be passed over, or the enclosing list or object would find it where
        // a comma or bracket is due.
        _fit = RecordFit::Partly;
        _json.Skip();
    }

    /// One that is too large changes nothing. Some libraries then read an infinite one.
    template <class Number> void ReadNumber(Number& value)
    {
        const std::string_view token = _json.ReadNumber();
        Number number{};
        const auto [end, error] = std::from_chars(token.data(), token.data() + token.size(), number);
        // Reading into `number` first protects `value`: 300 for a byte is out of range and changes
        // nothing. For an int, "2.5" stops at the point, so the value becomes 2 and the fit
        // `Partly`.
        if (error == std::errc()) value = number;
        if (error != std::errc() || end != token.data() + token.size()) _fit = RecordFit::Partly;
    }

    void ReadEnum(const ValueType& type, int& value)
    {
        // Starts from the present value, so a number that cannot be read leaves it as it is. A
        // type without names accepts any int.
        int number = value;
        ReadNumber(number);
        const auto isNamed = [number](const EnumName& name) { return name.value == number; };
        if (type.names.empty() || std::any_of(type.names.begin(), type.names.end(), isNamed))
            value = number;
        else
            _fit = RecordFit::Partly;
    }

    void ReadFloats(const ValueType& type, float* values)
    {
        _json.ReadObject([&](std::string_view key) {
            const std::size_t index = type.letters.find(key);
            // `find` also finds "xy" within "xyz" and an empty key at 0, hence the check of the
            // length. An unknown letter does not lower the fit.
            if (index == key.npos || key.size() != 1) return _json.Skip();
            if (_json.Next() != Json::Kind::Number) return SkipMisfit();
            ReadNumber(values[index]);
        });
    }

    void ReadList(const ValueType& type, void* list)
    {
        std::size_t count = 0;
        // An owned item that stays null does not raise `count`, so the next item reuses its place
        // and the last `resize` cuts off what is left over. Three items whose second is of an
        // unknown class give the counts 1, 1 and 2.
        type.resize(list, 0);
        _json.ReadList([&] {
            type.resize(list, count + 1);
            void* const item = type.at(list, count);
            ReadValue(*type.element, item);
            const bool isLost = type.element->kind == ValueKind::Owned && !type.element->get(item);
            if (!isLost) ++count;
        });
        type.resize(list, count);
    }

    void ReadFlags(std::vector<bool>& flags)
    {
        flags.clear();
        _json.ReadList([&] {
            const bool isFlag = _json.Next() == Json::Kind::Bool;
            // A misfit still adds a false, so that later flags keep their places: [true, 1, true]
            // becomes true, false, true.
            flags.push_back(isFlag && _json.ReadBool());
            if (!isFlag) SkipMisfit();
        });
    }

    void ReadOwned(const ValueType& holder, void* value)
    {
        Object* owned = nullptr;
        std::size_t next = 0;
        _json.ReadObject([&](std::string_view key) {
            if (owned) return ReadMember(owned->GetType(), dynamic_cast<void*>(owned), key, next);
            // Until an object exists, every other member is skipped. When its class cannot be
            // created, that goes on to the end, and the holder keeps its old value.
            if (key != classKey || _json.Next() != Json::Kind::Text) return _json.Skip();
            owned = Create(_json.ReadText(), *holder.base);
            // The holder gets the object before its members are read, so that a JsonError among
            // them does not leave it without an owner.
            holder.set(value, owned);
        });
        if (!owned) _fit = RecordFit::Partly;
        // `ReadMembers` is not used for owned objects, so its last step is done here.
        if (owned && owned->GetType().afterRead) owned->GetType().afterRead(dynamic_cast<void*>(owned));
    }

    /// A save must not be able to create anything but what its holder is made for.
    static Object* Create(std::string_view storedName, const std::type_info& base)
    {
        const TypeInfo* type = TypeInfo::FindStored(storedName);
        // A type without `create` is treated like an unknown class.
        if (type && type->create && type->IsA(base)) return type->create();
        Log::Warning("A record holds an object of an unknown class: " + std::string(storedName));
        return nullptr;
    }

    JsonReader _json;
    RecordFit _fit = RecordFit::Whole;
};

}

std::string WriteRecord(const TypeInfo& type, const void* record)
{
    RecordWriter writer;
    writer.text.reserve(500);
    writer.text += '{';
    writer.WriteMembers(type, record);
    writer.text += '}';
    // Copying through a view gives a string sized for its text, without the spare room of the
    // writer's buffer.
    return std::string(std::string_view(writer.text));
}

RecordFit FitRecord(const TypeInfo& type, void* record, std::string_view text)
{
    try {
        return RecordReader(text).Read(type, record);
    } catch (const JsonError&) {
        // `None` does not mean that the record is unchanged: members before the broken place have
        // been read. Other exceptions pass through to the caller.
        return RecordFit::None;
    }
}

bool ReadRecord(const TypeInfo& type, void* record, std::string_view text)
{
    // A record that fits only partly counts as read.
    return FitRecord(type, record, text) != RecordFit::None;
}
