#include "save/storage/PersistantFolderSave.hpp"
#include "engine/platform/Files.hpp"
#include "engine/platform/Folders.hpp"
#include "engine/platform/Log.hpp"
#include "engine/time/Jobs.hpp"
#include "engine/time/Stopwatch.hpp"
#include "save/storage/StoredSave.hpp"

DESCRIBE(PersistantFolderSave) { FIELDS(_enableAsync); }

std::filesystem::path PersistantFolderSave::GetSavesFolder() { return Folders::Persistent() / "Saves"; }
std::filesystem::path PersistantFolderSave::GetSaveFilePath() const
{
    return GetSavesFolder() / (_globalKey + ".json");
}

// ---- Reading

static StoredSave ReportProblems(StoredSave stored)
{
    for (const std::string& problem : stored.problems) Log::Error(problem);
    return stored;
}

std::optional<GlobalSave> PersistantFolderSave::Read()
{
    return ReportProblems(StoredSave::Read(GetSaveFilePath())).document;
}

std::optional<std::string> PersistantFolderSave::TryRetriveRawSave()
{
    StoredSave stored = ReportProblems(StoredSave::Read(GetSaveFilePath()));
    return stored.document ? std::optional(std::move(stored.text)) : std::nullopt;
}

RoutineOf<std::optional<GlobalSave>> PersistantFolderSave::InitAsync()
{
    const Stopwatch stopwatch;
    const auto reading = Jobs::Start([file = GetSaveFilePath()] { return StoredSave::Read(file); });
    StoredSave stored = ReportProblems(co_await reading.Result());
    Log::Info("Async save load completed, time ms: " + std::to_string(int(stopwatch.Milliseconds())));
    co_return std::move(stored.document);
}

// ---- Writing

void PersistantFolderSave::SetRawData(const std::string& text)
{
    Files::Write(GetSaveFilePath(), text, Files::OldText::KeepAsBackup);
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
