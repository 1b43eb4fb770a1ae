/*
 * Reads a save file and falls back to its backup, collecting the problems of both tries instead of
 * throwing on a broken document.
 */
#include "save/storage/StoredSave.hpp"
#include "engine/platform/Files.hpp"

StoredSave StoredSave::Read(const std::filesystem::path& file)
{
    StoredSave stored;
    if (stored.TryRead(file)) return stored;
    std::filesystem::path broken = file, backup = file;
    std::error_code ignored;
    // With `ignored` a failed rename does not throw, for example when the file is missing, and the
    // backup is tried regardless.
    std::filesystem::rename(file, broken += ".broken", ignored);
    stored.TryRead(backup += ".backup");
    return stored;
}

bool StoredSave::TryRead(const std::filesystem::path& file)
{
    if (!std::filesystem::exists(file)) return false;
    try {
        // Set before parsing, so `text` can be filled while `document` is none.
        text = Files::Read(file);
        document = GlobalSave::Read(text);
        return true;
    } catch (const std::exception& error) {
        problems.push_back("The save " + file.string() + " cannot be read: " + error.what());
        return false;
    }
}
