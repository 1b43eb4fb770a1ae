#include "engine/platform/Files.hpp"
#include <fcntl.h>
#include <sys/stat.h>
#include <system_error>
#include <unistd.h>
#include <utility>

namespace {

/// Closes the file when it is done with.
class OpenFile {
public:
    OpenFile(const std::filesystem::path& path, int flags) : _path(path), _file(open(path.c_str(), flags, 0644))
    {
        Check(_file);
    }
    ~OpenFile() { close(_file); }
    OpenFile(const OpenFile&) = delete;

    std::string Read()
    {
        struct stat state;
        Check(fstat(_file, &state));
        std::string text(state.st_size, '\0');
        std::size_t length = 0;
        while (const ssize_t count = Check(read(_file, text.data() + length, text.size() - length))) length += count;
        text.resize(length);
        return text;
    }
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
    const std::filesystem::path& _path;
    const int _file;
};

}

std::string Files::Read(const std::filesystem::path& file) { return OpenFile(file, O_RDONLY).Read(); }

void Files::Write(const std::filesystem::path& file, std::string_view text, OldText old)
{
    WriteBeside(file, text);
    FlushBeside(file);
    TakeOver(file, old);
    OpenFile(file.parent_path(), O_RDONLY | O_DIRECTORY).Flush(); // the new name, too, must survive a crash
}

static std::filesystem::path AddEnding(std::filesystem::path file, const char* ending) { return file += ending; }
static std::filesystem::path PathBeside(const std::filesystem::path& file) { return AddEnding(file, ".tmp"); }

void Files::WriteBeside(const std::filesystem::path& file, std::string_view text)
{
    std::filesystem::create_directories(file.parent_path());
    const std::filesystem::path beside = PathBeside(file);
    try {
        OpenFile(beside, O_WRONLY | O_CREAT | O_TRUNC).Write(text);
    } catch (...) {
        std::error_code ignored;
        std::filesystem::remove(beside, ignored); // when the disk is full, its room is needed
        throw;
    }
}

void Files::FlushBeside(const std::filesystem::path& file) { OpenFile(PathBeside(file), O_RDONLY).Flush(); }

void Files::TakeOver(const std::filesystem::path& file, OldText old)
{
    if (old == OldText::KeepAsBackup && std::filesystem::is_regular_file(file)) {
        const std::filesystem::path backup = AddEnding(file, ".backup");
        std::filesystem::remove(backup);
        std::error_code refused;
        std::filesystem::create_hard_link(file, backup, refused);
        if (refused) std::filesystem::copy_file(file, backup); // phones know no second names
    }
    std::filesystem::rename(PathBeside(file), file);
}
