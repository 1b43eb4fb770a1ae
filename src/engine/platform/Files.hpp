#pragma once
#include <filesystem>
#include <string>

/// Whole files. All of it throws std::system_error with the file's name.
class Files {
public:
    static std::string Read(const std::filesystem::path& file);
    /// Whatever happens meanwhile, the file holds either its old text or the new one. Makes missing folders.
    static void Write(const std::filesystem::path& file, std::string_view text);
};
