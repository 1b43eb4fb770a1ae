#pragma once
#include <filesystem>

/// Keeps other copies of the game out of a data folder, where they would overwrite each other's saves. The system
/// releases the lock when the program ends, even by a crash.
class FolderLock {
public:
    /// Makes the folder. Throws when it is not writable, or another copy of the game uses it.
    explicit FolderLock(const std::filesystem::path& folder);
    ~FolderLock();
    FolderLock(const FolderLock&) = delete;

private:
    int _file;
};
