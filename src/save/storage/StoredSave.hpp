#pragma once
#include "save/document/GlobalSave.hpp"
#include <filesystem>

/// What a save file holds or, when that is missing or broken, its backup.
struct StoredSave {
    std::string text;
    std::optional<GlobalSave> document; ///< none when nothing can be read
    std::vector<std::string> problems;  ///< for the log

    /// Any thread may read it. A broken file is put aside as "<file>.broken", so that it never becomes the backup.
    static StoredSave Read(const std::filesystem::path& file);

private:
    bool TryRead(const std::filesystem::path& file);
};
