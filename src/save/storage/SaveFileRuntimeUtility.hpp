#pragma once
#include "engine/data/Record.hpp"
#include <filesystem>
#include <optional>

/// Reads and writes text files in the folder of the player's saves.
class SaveFileRuntimeUtility {
public:
    static std::filesystem::path GetSavesFolder();
    /// `fileFormat`: an ending such as ".json"
    static std::filesystem::path GetFilePath(const std::string& key, const std::string& fileFormat);
    static void WriteFile(const std::string& name, std::string_view content, const std::string& fileFormat = "");
    /// None when there is no such file, or an empty one.
    static std::optional<std::string> TryReadFile(const std::string& name, const std::string& fileFormat = "");
    /// The record in the file; none when the file is missing, cannot be read or holds something else.
    template <class T>
    static std::optional<T> TryReadFileJson(const std::string& name, const std::string& fileFormat = ".json")
    try {
        const std::optional<std::string> text = TryReadFile(name, fileFormat);
        T record;
        return text && ReadRecord(record, *text) ? std::optional(std::move(record)) : std::nullopt;
    } catch (const std::system_error&) {
        return std::nullopt;
    }
};
