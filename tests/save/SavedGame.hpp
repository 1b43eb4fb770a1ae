#pragma once
#include "engine/Engine.hpp"
#include "engine/platform/Log.hpp"
#include "save/SaveableExtension.hpp"
#include <filesystem>
#include <gtest/gtest.h>

/// A small game with saves. It has two scenes, "Preload" and "World"; a test fills them and starts it, again and again.
class SavedGame : public testing::Test {
protected:
    SavedGame();
    ~SavedGame() override;

    /// The objects of the world, and the keys of their records: { "@id": "key" }.
    void FillWorld(const std::string& objects, const std::string& keys) const;
    void WriteContent(const std::string& path, const std::string& text) const;
    /// Ends the running game first.
    void Start(std::string_view scene = "World");
    /// So many frames, in each of which the work of other threads arrives.
    void Run(int frames);

    void Save() const { SaveService::GetInstance()->Save(false); }
    /// The text of an entry in the save file; "none" when there is no such entry.
    std::string Saved(const std::string& scene, const std::string& key) const;
    static constexpr auto info = Log::Level::Info, warning = Log::Level::Warning, error = Log::Level::Error;
    int CountLogged(Log::Level level, std::string_view text) const;

    const std::filesystem::path folder, file;
    std::unique_ptr<Engine> engine;
    std::vector<Log::Message> log;
};

/// Remembers a number.
class TestCounter final : public Component, public ISaveable {
public:
    DESCRIBED(TestCounter);
    struct SaveData {
        int count = 0;
        DESCRIBED(SaveData);
    };
    SaveData data;
    bool asksForItsRecord = true;
    bool isExternal = false;
    std::string category = "default";
    int countAtTheEnd = 0; ///< saved when it ends; 0 = nothing is

    std::string Save() override { return WriteRecord(data); }
    SaveableKeySource Source() const override
    {
        return isExternal ? SaveableKeySource::ExternalSave : SaveableKeySource::SceneSave;
    }
    std::string Category() const override { return category; }

protected:
    void OnWake() override;
    void OnDestroyed() override;
};
