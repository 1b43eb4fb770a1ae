#include "save/storage/PersistantFolderSave.hpp"
#include "engine/platform/Files.hpp"
#include "engine/platform/Folders.hpp"
#include "engine/platform/Log.hpp"
#include "engine/time/Jobs.hpp"
#include "engine/time/Stopwatch.hpp"

DESCRIBE(PersistantFolderSave) { FIELDS(_enableAsync); }

std::filesystem::path PersistantFolderSave::GetSavesFolder() { return Folders::Persistent() / "Saves"; }
std::filesystem::path PersistantFolderSave::GetSaveFilePath() const
{
    return GetSavesFolder() / (_globalKey + ".json");
}

// ---- Reading

/// What the file holds or, when that is missing or broken, its backup. Another thread may read it.
class StoredSave {
public:
    explicit StoredSave(const std::string& file)
    {
        if (TryRead(file)) return;
        std::error_code missing;
        std::filesystem::rename(file, file + ".broken", missing); // it must never become the backup
        TryRead(file + ".backup");
    }
    std::optional<GlobalSave> Take()
    {
        for (const std::string& problem : _problems) Log::Error(problem);
        return std::move(_document);
    }

private:
    bool TryRead(const std::string& file)
    {
        try {
            if (std::filesystem::exists(file)) _document = GlobalSave::Read(Files::Read(file));
        } catch (const std::exception& error) {
            _problems.push_back("The save " + file + " cannot be read: " + error.what());
        }
        return _document.has_value();
    }

    std::optional<GlobalSave> _document;
    std::vector<std::string> _problems;
};

std::optional<GlobalSave> PersistantFolderSave::Read() { return StoredSave(GetSaveFilePath()).Take(); }

RoutineOf<std::optional<GlobalSave>> PersistantFolderSave::InitAsync()
{
    const Stopwatch stopwatch;
    const auto reading = Jobs::Start([file = GetSaveFilePath()] { return StoredSave(file); });
    StoredSave stored = co_await reading.Result();
    Log::Info("Async save load completed, time ms: " + std::to_string(int(stopwatch.Milliseconds())));
    co_return stored.Take();
}

// ---- Writing

void PersistantFolderSave::Write(const GlobalSave& document)
{
    Files::Write(GetSaveFilePath(), document.Write(), Files::OldText::KeepAsBackup);
}

Routine PersistantFolderSave::SaveAsync(GlobalSave& document, std::string_view sceneKey, Cancellation cancellation)
{
    StampVersion(document, sceneKey);
    return WriteAsync(document, std::move(cancellation));
}

/// A save at once may come between any two steps; then this one is called off.
Routine PersistantFolderSave::WriteAsync(GlobalSave document, Cancellation cancellation)
{
    const Stopwatch stopwatch;
    const std::filesystem::path file = GetSaveFilePath();
    const auto encoding = Jobs::Start([document = std::move(document)] { return document.Write(); }, cancellation);
    const std::string text = co_await encoding.Result();
    if (cancellation.IsCancelled()) throw Cancelled();
    Files::WriteBeside(file, text);
    const auto flushing = Jobs::Start([file] { Files::FlushBeside(file); }, cancellation);
    co_await flushing.Result();
    if (cancellation.IsCancelled()) throw Cancelled();
    Files::TakeOver(file, Files::OldText::KeepAsBackup);
    Log::Info("Async save completed, time ms: " + std::to_string(int(stopwatch.Milliseconds())));
}

void PersistantFolderSave::ClearAllSaves() { std::filesystem::remove_all(GetSavesFolder()); }
