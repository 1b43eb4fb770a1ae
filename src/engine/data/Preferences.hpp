#pragma once
#include "engine/data/Json.hpp"
#include "engine/object/Object.hpp"
#include <filesystem>

/// Small values that belong to the device and not to the save, in a file of their own. They are written when the game
/// pauses and when it ends.
class Preferences final : public Object {
public:
    // These return the fallback when the value is missing or of another kind.
    static std::string GetText(std::string_view key, std::string_view fallback = {});
    static int GetInt(std::string_view key, int fallback = 0);
    static bool Has(std::string_view key);

    static void SetText(std::string_view key, std::string_view value) { Set(key, value); }
    static void SetInt(std::string_view key, int value) { Set(key, value); }
    static void Remove(std::string_view key);
    static void RemoveAll();
    /// Writes the file now.
    static void Flush();

    Preferences();
    ~Preferences() override;
    std::string DebugName() const override { return "Preferences"; }

private:
    static Preferences& Get();
    static void Set(std::string_view key, Json value);
    void Write();

    const std::filesystem::path _file;
    Json _values = Json::Object();
    bool _hasChanged = false;
};
