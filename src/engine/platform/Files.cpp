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
        Flush();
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

void Files::Write(const std::filesystem::path& file, std::string_view text)
{
    std::filesystem::create_directories(file.parent_path());
    std::filesystem::path unfinished = file;
    unfinished += ".tmp";
    OpenFile(unfinished, O_WRONLY | O_CREAT | O_TRUNC).Write(text);
    std::filesystem::rename(unfinished, file);
    OpenFile(file.parent_path(), O_RDONLY | O_DIRECTORY).Flush(); // the new name, too, must survive a crash
}
