/*
 * Turns the save document into indented JSON and back. Writing builds one string, with nested
 * helpers that each get the level of their own braces. Reading walks through the members in
 * whatever order they come and fills a new document. Members it does not know are skipped, so they
 * are gone after the next write.
 */
#include "save/document/GlobalSave.hpp"
#include "engine/data/JsonReader.hpp"
#include "engine/data/JsonText.hpp"

namespace {

void BeginLine(std::string& out, int level)
{
    // Two spaces for each level: a member at level 3 starts after 6 spaces.
    out += '\n';
    out.append(level * 2, ' ');
}

template <class Value, class WriteValue>
void WriteMembers(std::string& out, const Dictionary<Value>& dictionary, int level, const WriteValue& writeValue)
{
    out += '{';
    for (const auto& member : dictionary.Members()) {
        // Comparing addresses finds the first member, the only one without a comma before it.
        if (&member != &dictionary.Members().front()) out += ',';
        BeginLine(out, level + 1);
        AppendJsonText(out, member.key);
        out += ": ";
        writeValue(member.value);
    }
    // An empty dictionary stays on one line as {}.
    if (!dictionary.Members().empty()) BeginLine(out, level);
    out += '}';
}

// No text becomes null and an empty text becomes "", so reading can tell them apart.
void WriteText(std::string& out, const std::optional<std::string>& text)
{
    if (text)
        AppendJsonText(out, *text);
    else
        out += "null";
}

// The level is that of the closing brace. The members stand one level deeper, and the entries of
// saveDatas two.
void WriteScene(std::string& out, const SceneSave& scene, int level)
{
    out += '{';
    BeginLine(out, level + 1);
    out += "\"saveVersion\": ";
    WriteText(out, scene.saveVersion);
    out += ',';
    BeginLine(out, level + 1);
    out += "\"saveDatas\": ";
    WriteMembers(out, scene.saveDatas, level + 1, [&out](const auto& text) { WriteText(out, text); });
    BeginLine(out, level);
    out += '}';
}

/// Migrations write numbers, too.
std::optional<std::string> ReadText(JsonReader& json)
{
    switch (json.Next()) {
    case Json::Kind::Null:
        json.ReadNull();
        return {};
    case Json::Kind::Number:
        // The number keeps its digits as written, without a detour through a numeric type that
        // could round it.
        return std::string(json.ReadNumber());
    case Json::Kind::Bool:
        return json.ReadBool() ? "true" : "false";
    default:
        return std::string(json.ReadText());
    }
}

SceneSave ReadScene(JsonReader& json)
{
    // A part without saveVersion or saveDatas is accepted, and the missing member stays empty.
    SceneSave scene;
    json.ReadObject([&](std::string_view member) {
        if (member == "saveVersion")
            scene.saveVersion = ReadText(json);
        else if (member == "saveDatas")
            json.ReadObject([&](std::string_view key) {
                // The entry is made before its value is read, so a null value still leaves a key
                // without text.
                auto& text = scene.saveDatas[key];
                text = ReadText(json);
            });
        else
            json.Skip();
    });
    return scene;
}

}

std::string GlobalSave::Write() const
{
    std::string out = "{\n  \"ScenesSaves\": ";
    // Scenes lie inside ScenesSaves, one level deeper than the external part: level 2 here and
    // level 1 below.
    WriteMembers(out, _scenesSaves, 1, [&out](const SceneSave& scene) { WriteScene(out, scene, 2); });
    out += ",\n  \"ExternalSaves\": ";
    WriteScene(out, _externalSaves, 1);
    out += "\n}";
    return out;
}

GlobalSave GlobalSave::Read(std::string_view text)
{
    GlobalSave save;
    JsonReader json(text);
    json.ReadObject([&](std::string_view member) {
        if (member == "ScenesSaves")
            json.ReadObject([&](std::string_view key) {
                SceneSave& scene = save._scenesSaves[key];
                // A scene key that occurs twice keeps only the later part, as the whole part is
                // assigned.
                scene = ReadScene(json);
            });
        else if (member == "ExternalSaves")
            save._externalSaves = ReadScene(json);
        else
            json.Skip();
    });
    json.ReadEnd();
    return save;
}
