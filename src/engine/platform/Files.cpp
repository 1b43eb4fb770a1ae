/*
 * Reads and replaces whole files through plain system calls, with `OpenFile` closing each file and
 * turning failures into exceptions. A write never touches the old text: the new text goes to a
 * file beside it, is flushed, and then takes over the name by a rename, after which the folder is
 * flushed too. The steps share nothing but the name that `PathBeside` derives, so they can run on
 * different threads, but only in this order.
 */
#include "engine/platform/Files.hpp"
#include "engine/platform/Log.hpp"
#include <fcntl.h>
#include <sys/stat.h>
#include <system_error>
#include <unistd.h>

namespace {

/// Closes the file when it is done with.
class OpenFile {
public:
    OpenFile(const std::filesystem::path& path, int flags, mode_t mode = 0644)
        : _path(path), _file(open(path.c_str(), flags, mode))
    {
        // When this throws, the destructor does not run, so no invalid file is closed.
        Check(_file);
    }
    ~OpenFile() { close(_file); }
    OpenFile(const OpenFile&) = delete;

    std::string Read()
    {
        struct stat state;
        Check(fstat(_file, &state));
        constexpr off_t largest = 256 << 20; // bytes
        if (state.st_size > largest) throw std::system_error(EFBIG, std::generic_category(), _path.string());
        std::string text(state.st_size, '\0');
        // A read may bring less than asked for. The loop ends at the end of the file or when no
        // room is left: of 10 bytes, 6 and then 4 arrive, and the next read asks for 0. A file
        // that has shrunk meanwhile gives a shorter text.
        std::size_t length = 0;
        while (const ssize_t count = Check(read(_file, text.data() + length, text.size() - length))) length += count;
        text.resize(length);
        return text;
    }
    // The system may take only a part: after 5 of 8 bytes, the last 3 are offered again.
    void Write(std::string_view text)
    {
        while (!text.empty()) text.remove_prefix(Check(write(_file, text.data(), text.size())));
    }
    void Flush() { Check(fsync(_file)); }

private:
    template <class Result> Result Check(Result result) const
    {
        if (result < 0) throw std::system_error(errno, std::generic_category(), _path.string());
        return result;
    }
    // Only a reference, so the path must outlive this object. A temporary path does when both end
    // with the same statement.
    const std::filesystem::path& _path;
    const int _file;
};

}

/// A pipe in the file's place must not make the game wait.
std::string Files::Read(const std::filesystem::path& file) { return OpenFile(file, O_RDONLY | O_NONBLOCK).Read(); }

void Files::RequireWritable(const std::filesystem::path& folder)
try {
    std::filesystem::create_directories(folder);
    const std::filesystem::path probe = folder / ".probe";
    OpenFile{probe, O_WRONLY | O_CREAT};
    std::filesystem::remove(probe);
} catch (const std::system_error& error) {
    throw std::system_error(error.code(), "Cannot write to the folder " + folder.string());
}

void Files::Write(const std::filesystem::path& file, std::string_view text, OldText old, Readers readers)
{
    WriteBeside(file, text, readers);
    // Must come before `TakeOver`, or a crash could leave the file's name on a text that never
    // reached the disk.
    FlushBeside(file);
    TakeOver(file, old);
    FlushName(file);
}

void Files::HideFromOthers(const std::filesystem::path& file)
{
    using enum std::filesystem::perms;
    std::error_code unchanged;
    std::filesystem::permissions(file, owner_read | owner_write, unchanged);
}

static std::filesystem::path AddEnding(std::filesystem::path file, const char* ending) { return file += ending; }
static std::filesystem::path PathBeside(const std::filesystem::path& file) { return AddEnding(file, ".tmp"); }

void Files::WriteBeside(const std::filesystem::path& file, std::string_view text, Readers readers)
{
    std::filesystem::create_directories(file.parent_path());
    const std::filesystem::path beside = PathBeside(file);
    try {
        OpenFile(beside, O_WRONLY | O_CREAT | O_TRUNC, readers == Readers::Owner ? 0600 : 0644).Write(text);
    } catch (...) {
        std::error_code ignored;
        std::filesystem::remove(beside, ignored); // when the disk is full, its room is needed
        throw;
    }
}

// Opening the file anew is enough, as a flush covers all of its data, whoever wrote it.
void Files::FlushBeside(const std::filesystem::path& file) { OpenFile(PathBeside(file), O_RDONLY).Flush(); }

/// The older backup stays until the new one is there.
static void ReplaceBackup(const std::filesystem::path& file)
{
    const std::filesystem::path backup = AddEnding(file, ".backup"), beside = PathBeside(backup);
    std::error_code ignored, error;
    std::filesystem::remove(beside, ignored);
    // A second name for the old text costs no copying, and `TakeOver` then moves only the first
    // name away from it.
    std::filesystem::create_hard_link(file, beside, error);
    if (error) std::filesystem::copy_file(file, beside, error); // phones know no second names
    if (!error) std::filesystem::rename(beside, backup, error);
    // Also needed after success: if the backup is already the same file under another name, the
    // rename does nothing and leaves this name behind.
    std::filesystem::remove(beside, ignored);
    if (error) Log::Warning("No backup was made of " + file.string() + ": " + error.message());
}

void Files::TakeOver(const std::filesystem::path& file, OldText old)
{
    std::error_code noFile;
    // At the first write there is no old text to keep.
    if (old == OldText::KeepAsBackup && std::filesystem::is_regular_file(file, noFile)) ReplaceBackup(file);
    std::filesystem::rename(PathBeside(file), file);
}

/// The new name, too, must survive a crash. Some file systems, as in networks, have no way to flush a folder.
void Files::FlushName(const std::filesystem::path& file)
try {
    OpenFile(file.parent_path(), O_RDONLY | O_DIRECTORY).Flush();
} catch (const std::system_error& error) {
    const bool hasNoWay = error.code() == std::errc::invalid_argument;
    if (!hasNoWay) throw;
}
