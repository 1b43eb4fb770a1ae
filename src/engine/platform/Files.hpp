#pragma once
#include <filesystem>
#include <string>

/// Whole files. All of it throws std::system_error with the file's name.
class Files {
public:
    /// Reads a file. Refuses one that is larger than any file of the game can be.
    static std::string Read(const std::filesystem::path& file);
    /// Makes the folder, and throws when no file can be written there.
    static void RequireWritable(const std::filesystem::path& folder);
    enum class OldText {
        Drop,
        KeepAsBackup ///< in "<file>.backup", in place of an older one; when that fails, the log says so
    };
    enum class Readers {
        All,
        Owner ///< no other user of this computer
    };
    /// Whatever happens meanwhile, the file holds either its old text or the new one. Makes missing folders.
    static void Write(const std::filesystem::path& file, std::string_view text, OldText old = OldText::Drop,
                      Readers readers = Readers::All);
    /// Makes an existing file unreadable for all other users of this computer. Does nothing where files have no owners.
    static void HideFromOthers(const std::filesystem::path& file);

    // The steps of `Write`, for code that cannot wait for the disk.
    static void WriteBeside(const std::filesystem::path& file, std::string_view text, ///< as "<file>.tmp"
                            Readers readers = Readers::All);
    static void FlushBeside(const std::filesystem::path& file); ///< takes longest; another thread may do it
    static void TakeOver(const std::filesystem::path& file, OldText old = OldText::Drop);
    static void FlushName(const std::filesystem::path& file); ///< another thread may do this, too
};
