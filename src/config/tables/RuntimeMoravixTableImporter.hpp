#pragma once
#include "config/tables/ITableDataSource.hpp"
#include "config/tables/ITableRowSource.hpp"
#include "config/tables/RuntimeConfigImporter.hpp"
#include "engine/data/Assets.hpp"
#include "engine/data/Scenes.hpp"
#include <algorithm>
#include <unordered_map>

/// Where an importer looks for objects that its table configures, besides those on its own list.
enum class ImportTarget : int {
    ToScene, ///< active objects of the scene, even if they have not woken yet
    ToTemplates,
    /// All assets that take a single row, but only if the importer's list is empty.
    ToConfigAssets,
    ToListObjects
};
ENUM_NAMES(ImportTarget, ToScene, ToTemplates, ToConfigAssets, ToListObjects)

/// Reads a balance table from the remote game configuration. Each row goes to the object whose name is the key of the
/// row. Objects that take a whole table get all rows. Wrong values are reported and left out.
class MoravixTableImporter : public RuntimeConfigImporter {
public:
    DESCRIBED(MoravixTableImporter);
    const std::string& DisplayName() const override { return _moravixFieldName; }
    std::string Import(const std::string& overrideConfig) override;
    /// The key of the row that belongs to an asset or a component.
    static const std::string& GetName(const Object& target);

    // These throw at a wrong value, and then nothing has changed. R: the class of the rows, T: that of the table.
    template <class R> static void ImportWhole(ITableRowSource<R>& target, const R& row)
    {
        ImportOrRestore(target, row, target.Export());
    }
    template <class R, class T> static void ImportWhole(ITableDataSource<R>& target, const T& table)
    {
        if (target.KeepsHalfATable()) return target.Import(table);
        T before;
        target.Export(before, InsertType::AddOnly);
        ImportOrRestore(target, table, before);
    }

protected:
    virtual void ImportTable(const std::string& json) = 0;

    /// All objects that the table configures, each once. Source: the interface of these objects.
    template <class Source> std::vector<Source*> GetTargets() const
    {
        std::vector<Source*> targets;
        const auto add = [&targets](Source* target) {
            if (target && std::ranges::count(targets, target) == 0) targets.push_back(target);
        };
        for (const auto& listed : _targetsList) add(FindIn<Source>(listed.Get()));
        if (_importTarget == ImportTarget::ToScene)
            for (Source* target : Scenes::FindComponents<Source>())
                if (const SceneObject& object = dynamic_cast<Component&>(*target).Owner();
                    object.GetComponent<Source>() == target && IsSearched(object))
                    add(target);
        return targets;
    }
    bool SearchesAssets() const { return _importTarget == ImportTarget::ToConfigAssets && _targetsList.empty(); }
    void LogImport(std::size_t targetCount, const std::string& json) const;
    /// Runs the action. An error is reported and does not stop the import.
    template <class Action> void Try(const std::string& rowKey, const Action& action) const
    {
        try {
            action();
        } catch (const std::exception& error) {
            ReportError(rowKey, error);
        }
    }

private:
    template <class Target, class Values>
    static void ImportOrRestore(Target& target, const Values& values, const Values& before)
    {
        try {
            target.Import(values);
        } catch (const std::exception&) {
            target.Import(before);
            throw;
        }
    }
    bool IsSearched(const SceneObject& object) const;
    void ReportError(const std::string& rowKey, const std::exception& error) const;

    std::string _moravixFieldName; ///< name of the table's field in the remote game configuration
    ImportTarget _importTarget = ImportTarget::ToConfigAssets;
    std::vector<std::string> _importTargetTypeFilters; ///< only objects with one of these components; empty = all
    std::vector<Ref<Object>> _targetsList;
    bool _debugLogJson = false;
};

/// T: the class of the table, R: that of its rows.
template <class T, class R> class RuntimeMoravixTableImporter : public MoravixTableImporter {
protected:
    void ImportTable(const std::string& json) override
    {
        T table;
        table.ImportJSON(json);
        const auto rowTargets =
            SearchesAssets() ? Assets::FindAll<ITableRowSource<R>>() : GetTargets<ITableRowSource<R>>();
        const auto tableTargets = GetTargets<ITableDataSource<R>>();
        LogImport(rowTargets.size() + tableTargets.size(), json);

        std::unordered_map<std::string_view, ITableRowSource<R>*> targetsByName;
        for (auto* target : rowTargets) targetsByName.emplace(GetName(dynamic_cast<Object&>(*target)), target);
        for (const R& row : table.GetRows())
            if (const auto found = targetsByName.find(row.RowKey()); found != targetsByName.end())
                Try(row.RowKey(), [&] { ImportWhole(*found->second, row); });
        for (auto* target : tableTargets) Try("", [&] { ImportWhole(*target, table); });
    }
};
