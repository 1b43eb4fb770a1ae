/*
 * Keeps all preferences in one JSON object in memory and writes it whole. The static functions
 * reach the shared instance through `Get`. `Set`, `Remove` and `RemoveAll` change only the memory
 * and raise `_hasChanged`. `Write` returns at once while that flag is down, so `Flush`, a pause
 * and the destructor may all call it freely.
 */
#include "engine/data/Preferences.hpp"
#include "engine/Engine.hpp"
#include "engine/platform/Files.hpp"
#include "engine/platform/Folders.hpp"
#include "engine/platform/Log.hpp"

Preferences& Preferences::Get() { return Engine::Get().Shared<Preferences>(); }

Preferences::Preferences() : _file(Folders::Persistent() / "preferences.json")
{
    Engine::Get().onPause.Add(this, &Preferences::Write);
    try {
        if (!std::filesystem::exists(_file)) return;
        Json values = Json::Parse(Files::Read(_file));
        // Only an object replaces `_values`. After an error it stays the empty one from its
        // initializer, and the file is left alone until a change is written.
        if (!values.Is(Json::Kind::Object)) values.Fail("no object");
        _values = std::move(values);
    } catch (const std::exception& error) {
        Log::Error("The preferences are lost: " + std::string(error.what()));
    }
}

Preferences::~Preferences() { Write(); }
void Preferences::Flush() { Get().Write(); }

void Preferences::Write()
{
    // Clears the flag first; a failed write raises it again, so that the next call tries once
    // more.
    if (!std::exchange(_hasChanged, false)) return;
    try {
        Files::Write(_file, _values.WriteIndented());
    } catch (const std::exception& error) {
        _hasChanged = true;
        Log::Error("The preferences are not written: " + std::string(error.what()));
    }
}

/// `as` reads it as the wanted kind.
template <class Value, class As> static Value PreferenceOr(Value fallback, const Json* found, As as)
{
    try {
        // The conversion throws for a value of another kind, which thus counts as missing.
        return found ? Value((found->*as)()) : fallback;
    } catch (const JsonError&) {
        return fallback;
    }
}

std::string Preferences::GetText(std::string_view key, std::string_view fallback)
{
    return PreferenceOr(std::string(fallback), Get()._values.Find(key), &Json::AsText);
}

int Preferences::GetInt(std::string_view key, int fallback)
{
    return PreferenceOr(fallback, Get()._values.Find(key), &Json::AsInt);
}

bool Preferences::Has(std::string_view key) { return Get()._values.Find(key) != nullptr; }

void Preferences::Set(std::string_view key, Json value)
{
    Json& values = Get()._values;
    if (const Json* const old = values.Find(key); old && *old == value) return; // nothing for which to wait on the disk
    values.Set(key, std::move(value));
    Get()._hasChanged = true;
}

void Preferences::Remove(std::string_view key)
{
    if (Get()._values.Remove(key)) Get()._hasChanged = true;
}

void Preferences::RemoveAll()
{
    Get()._values = Json::Object();
    Get()._hasChanged = true;
}
