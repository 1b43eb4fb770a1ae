#pragma once
#include "save/storage/SaveMethod.hpp"
#include <filesystem>

/// Keeps the save document in a file, and the previous document as a backup.
class PersistantFolderSave final : public SaveMethod {
public:
    DESCRIBED(PersistantFolderSave);
    static std::filesystem::path GetSavesFolder();

    /// Deletes the whole folder, also files that do not belong to the save document.
    void ClearAllSaves() override;
    void RequireWritable() const override;
    void KeepBackup() const override; ///< names the copies "<file>.kept-1", "<file>.kept-2"...
    void KeepReplaced(const std::string& text) const override { PutAside(".replaced-", text); }
    void KeepIfNewer(GlobalSave& document, const std::string& text) const override; ///< the same with ".newer-1"

    bool SupportAsync() const override { return _enableAsync; }
    RoutineOf<std::optional<GlobalSave>> InitAsync() override;
    Routine SaveAsync(GlobalSave& document, std::string_view sceneKey, Cancellation cancellation) override;

protected:
    std::optional<GlobalSave> Read() override;
    void Write(const GlobalSave& document) override;

private:
    std::filesystem::path GetSaveFilePath() const;
    void PutAside(const char* ending, const std::string& text) const;
    Routine WriteAsync(GlobalSave document, Cancellation cancellation);

    bool _enableAsync = true;
};
