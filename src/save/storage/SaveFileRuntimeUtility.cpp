/*
 * Turns a key and an ending into a path in the saves folder, and reads or writes whole text files
 * there. Both directions build the path with `GetFilePath`, so a text is found again only under
 * the same name and ending.
 */
#include "save/storage/SaveFileRuntimeUtility.hpp"
#include "engine/platform/Files.hpp"
#include "save/storage/PersistantFolderSave.hpp"

std::filesystem::path SaveFileRuntimeUtility::GetSavesFolder() { return PersistantFolderSave::GetSavesFolder(); }

std::filesystem::path SaveFileRuntimeUtility::GetFilePath(const std::string& key, const std::string& fileFormat)
{
    // The ending is appended as it stands, dot included: "slot" and ".json" give "slot.json".
    return GetSavesFolder() / (key + fileFormat);
}

void SaveFileRuntimeUtility::WriteFile(const std::string& name, std::string_view content, const std::string& fileFormat)
{
    Files::Write(GetFilePath(name, fileFormat), content);
}

std::optional<std::string> SaveFileRuntimeUtility::TryReadFile(const std::string& name, const std::string& fileFormat)
{
    const std::filesystem::path file = GetFilePath(name, fileFormat);
    std::string text = std::filesystem::exists(file) ? Files::Read(file) : "";
    return text.empty() ? std::nullopt : std::optional(std::move(text));
}
