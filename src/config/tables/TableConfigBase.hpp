#pragma once
#include "config/tables/EditorTableUpdater.hpp"
#include "config/tables/ServerTableUpdater.hpp"
#include "config/tables/TableData.hpp"
#include "engine/object/Asset.hpp"
#include "engine/platform/Log.hpp"

/// Lists the versions of the remote settings, and says which of them the designers are working on.
class VersionConfig final : public Asset {
public:
    DESCRIBED(VersionConfig);
    const std::string& selectedVersion() const { return _selectedVersion; }
    const std::vector<std::string>& availableVersions() const { return _versions; }

private:
    std::string _selectedVersion;
    std::vector<std::string> _versions;
};

class ITableVersionMigration {
public:
    virtual ~ITableVersionMigration() = default;
    /// Does nothing unless both versions have a copy of the table.
    virtual void CopyConfigFromTo(const std::string& fromVersion, const std::string& toVersion) = 0;
};

/// A balance table for designers, whatever the class of its rows.
class ConfigBase : public Asset {
public:
    DESCRIBED(ConfigBase);
    virtual ITable& GetTable() = 0;
    virtual std::string Version() const = 0;

    std::shared_ptr<EditorTableUpdater> _editorUpdateDataBehaviour;
    std::shared_ptr<ServerTableUpdater> _serverUpdateDataBehaviour;
};

/// For designers; the game does not read it. Holds a balance table, and a copy of it for each version of the remote
/// settings.
template <class T> class TableConfigBase : public ConfigBase, public ITableVersionMigration {
public:
    ITable& GetTable() override { return _table; }
    std::string Version() const override { return _versionConfig ? _versionConfig->selectedVersion() : ""; }
    void CopyConfigFromTo(const std::string& fromVersion, const std::string& toVersion) override
    {
        const T* const from = _versionData.Find(fromVersion);
        T* const to = _versionData.Find(toVersion);
        if (!from || !to) return;
        *to = T(*from);
        Log::Info("Copy " + name + " data from " + fromVersion + " to " + toVersion);
    }

protected:
    T _table;
    EngineSerializedDictionary<std::string, T> _versionData;
    Ref<VersionConfig> _versionConfig;
};

class TableDataConfig final : public TableConfigBase<TableData> {
public:
    DESCRIBED(TableDataConfig);
};
