#include "engine/platform/FolderLock.hpp"
#include "engine/platform/Files.hpp"
#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

FolderLock::FolderLock(const std::filesystem::path& folder)
{
    Files::RequireWritable(folder);
    _file = open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    // Where the file system knows no locks, the game runs without one.
    if (flock(_file, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK) return;
    close(_file);
    throw std::runtime_error("The game is running already on the data folder " + folder.string());
}

FolderLock::~FolderLock() { close(_file); }
