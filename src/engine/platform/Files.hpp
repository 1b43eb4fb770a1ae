#pragma once
#include <filesystem>
#include <string>

/// Reads and writes whole files. Errors are thrown as std::system_error with the file's name.
class Files {
public:
    /// Reads a file. Throws when it is too large to be a file of this game.
    static std::string Read(const std::filesystem::path& file);
    /// Makes the folder, and throws when no file can be written there.
    static void RequireWritable(const std::filesystem::path& folder);
    enum class OldText {
        Drop,
        KeepAsBackup ///< keeps it as "<file>.backup", in place of an older one; a failure is only logged
    };
    enum class Readers {
        All,
        Owner ///< no other user of this computer can read the file
    };
    /// Even after a crash, the file holds either its old text or the new one. Makes missing folders.
    static void Write(const std::filesystem::path& file, std::string_view text, OldText old = OldText::Drop,
                      Readers readers = Readers::All);
    /// Makes an existing file unreadable for all other users of this computer. Does nothing where files have no owners.
    static void HideFromOthers(const std::filesystem::path& file);

    // The steps of `Write`, in this order, for code that cannot wait for the disk. Only `FlushBeside` and `FlushName`
    // wait for the disk, so let another thread call these two.
    static void WriteBeside(const std::filesystem::path& file, std::string_view text, ///< writes "<file>.tmp"
                            Readers readers = Readers::All);
    static void FlushBeside(const std::filesystem::path& file);
    /// Puts "<file>.tmp" in the place of the file.
    static void TakeOver(const std::filesystem::path& file, OldText old = OldText::Drop);
    static void FlushName(const std::filesystem::path& file); ///< makes sure that no crash can undo `TakeOver`
};
