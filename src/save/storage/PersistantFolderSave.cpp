/*
 * Keeps the save document as a JSON file in the folder "Saves". For reading, StoredSave tries the
 * file and then its backup, possibly in a job, and Take hands over the result afterwards. Write
 * replaces the file at once, while WriteAsync prepares the new text beside it and swaps it in at
 * the end. PutAside keeps numbered copies of texts that later saves would otherwise replace.
 */
#include "save/storage/PersistantFolderSave.hpp"
#include "engine/data/Json.hpp"
#include "engine/platform/Files.hpp"
#include "engine/platform/Folders.hpp"
#include "engine/platform/Log.hpp"
#include "engine/time/Jobs.hpp"
#include "engine/time/Stopwatch.hpp"
#include "save/document/SaveVersion.hpp"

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
        // The backup is tried when the file is missing or broken. An exception from the first
        // TryRead skips it, so a disk that does not answer never brings back an older save.
        if (!TryRead(file)) TryRead(file + ".backup");
        for (const std::string& broken : _broken) { // they must never become the backup, nor be lost
            // An earlier ".broken" has to go first, since a rename cannot replace a folder that
            // has files in it.
            std::filesystem::remove_all(broken + ".broken");
            std::filesystem::rename(broken, broken + ".broken");
        }
    }
    std::optional<GlobalSave> Take(const PersistantFolderSave& method)
    {
        // The log and the copy of a newer save wait until here, because the constructor may run in
        // a job.
        for (const std::string& problem : _problems) Log::Error(problem);
        if (_document) method.KeepIfNewer(*_document, _text);
        return std::move(_document);
    }

private:
    /// Throws when the disk does not answer, since the file may well be sound.
    bool TryRead(const std::string& file)
    {
        std::error_code error;
        const std::filesystem::file_type type = std::filesystem::status(file, error).type();
        if (type == std::filesystem::file_type::not_found) return false;
        // A loop of symbolic links passes this line and counts as broken on the next one, since
        // the disk did answer.
        if (error && error != std::errc::too_many_symbolic_link_levels) throw std::system_error(error, file);
        if (type != std::filesystem::file_type::regular) return NoteBroken(file, "it is no file");
        try {
            _text = Files::Read(file);
            _document = GlobalSave::Read(_text);
            return true;
        } catch (const JsonError& problem) {
            // Only a JsonError marks the file as broken; other exceptions go on to the caller.
            return NoteBroken(file, problem.what());
        }
    }
    bool NoteBroken(const std::string& file, const std::string& problem)
    {
        _broken.push_back(file);
        _problems.push_back("The save " + file + " is broken: " + problem);
        return false;
    }

    std::string _text;
    std::optional<GlobalSave> _document;
    std::vector<std::string> _broken, _problems;
};

std::optional<GlobalSave> PersistantFolderSave::Read() { return StoredSave(GetSaveFilePath()).Take(*this); }

RoutineOf<std::optional<GlobalSave>> PersistantFolderSave::InitAsync()
{
    const Stopwatch stopwatch;
    // The job gets its own copy of the path and does not touch this object.
    const auto reading = Jobs::Start([file = GetSaveFilePath()] { return StoredSave(file); });
    StoredSave stored = co_await reading.Result();
    Log::Info("Async save load completed, time ms: " + std::to_string(int(stopwatch.Milliseconds())));
    co_return stored.Take(*this);
}

// ---- Writing

void PersistantFolderSave::Write(const GlobalSave& document)
{
    Files::Write(GetSaveFilePath(), document.Write(), Files::OldText::KeepAsBackup);
}

Routine PersistantFolderSave::SaveAsync(GlobalSave& document, std::string_view sceneKey, Cancellation cancellation)
{
    // Has to come before WriteAsync, which takes the document by value: the stamp is then in the
    // copy, and later changes in the game do not disturb the encoding.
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
    // The save may have been called off during the wait. Without this check, older text could
    // replace that of a newer save.
    if (cancellation.IsCancelled()) throw Cancelled();
    Files::WriteBeside(file, text);
    // The text is flushed before it takes over the name. The other way round, a crash could leave
    // the name on a text that has not fully reached the disk.
    const auto flushing = Jobs::Start([file] { Files::FlushBeside(file); }, cancellation);
    co_await flushing.Result();
    // There is no wait between this check and TakeOver, so the routine does not give way in
    // between.
    if (cancellation.IsCancelled()) throw Cancelled();
    Files::TakeOver(file, Files::OldText::KeepAsBackup);
    // Nobody waits for this job: the save counts as completed without it.
    Jobs::Start([file] { Files::FlushName(file); });
    Log::Info("Async save completed, time ms: " + std::to_string(int(stopwatch.Milliseconds())));
}

// ---- The folder

void PersistantFolderSave::RequireWritable() const
{
    // A missing folder passes, as before the first save. symlink_status does not follow links, so
    // a link to a missing target still gets tested.
    if (std::filesystem::exists(std::filesystem::symlink_status(GetSavesFolder())))
        Files::RequireWritable(GetSavesFolder());
}

void PersistantFolderSave::KeepBackup() const
{
    const std::string backup = GetSaveFilePath().string() + ".backup";
    if (std::filesystem::is_regular_file(backup)) PutAside(".kept-", Files::Read(backup));
}

void PersistantFolderSave::KeepIfNewer(GlobalSave& document, const std::string& text) const
{
    const std::string version = SaveVersion::Of(document);
    if (!SaveVersion::IsNewer(version)) return;
    // Keeps the text as it was read, before the next line adds an entry to the document.
    PutAside(".newer-", text);
    document.ExternalSaves().saveDatas[SaveVersion::UntoldKey] = version;
}

/// Uses the first free place, unless an earlier one holds the same.
void PersistantFolderSave::PutAside(const char* ending, const std::string& text) const
{
    constexpr int mostKept = 20; // damage that no save mends must not fill the disk: the last place is used again
    // If ".kept-1" and ".kept-2" exist and the text equals the second, nothing is written; if it
    // equals neither, it becomes ".kept-3". With all 20 places taken by other texts, number 20 is
    // overwritten and 1 to 19 stay. The loop needs no condition, since it returns at 20 at the
    // latest.
    for (int number = 1;; ++number) {
        const std::string place = GetSaveFilePath().string() + ending + std::to_string(number);
        const bool isFree = !std::filesystem::exists(place);
        if (!isFree && Files::Read(place) == text) return;
        if (isFree || number == mostKept) return Files::Write(place, text);
    }
}

void PersistantFolderSave::ClearAllSaves() { std::filesystem::remove_all(GetSavesFolder()); }
