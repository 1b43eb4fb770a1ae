/*
 * Moves balance values between a designers' table and the objects that use them. `Export` collects
 * values from the objects into the table, and `ImportToSource` writes the table back to them. Both
 * search twice, first for objects that take a single row and then for those that take a whole
 * table, so an object offering both interfaces is handled in both steps.
 */
#pragma once
#include "config/tables/EditorTableUpdater.hpp"
#include "config/tables/ITableDataSource.hpp"
#include "config/tables/ITableRowSource.hpp"
#include "config/tables/RuntimeMoravixTableImporter.hpp"
#include "engine/object/SceneObject.hpp"

class PreparedScene;

enum class ExportSource : int {
    FromScene, ///< the home scene as it is authored, including objects that are switched off
    TemplatesFromFolder,
    ConfigAssetFromFolder,
    FromList
};
ENUM_NAMES(ExportSource, FromScene, TemplatesFromFolder, ConfigAssetFromFolder, FromList)

/// Finds the objects that a table configures.
class TableSourceSearch : public EditorTableUpdater {
public:
    DESCRIBED(TableSourceSearch);

protected:
    /// `Source`: the interface that the objects must have.
    template <class Source> std::vector<Source*> SearchObjects()
    {
        std::vector<Source*> found;
        // Candidates without the interface are passed over.
        for (Object* candidate : FindCandidates())
            if (Source* const source = FindIn<Source>(candidate)) found.push_back(source);
        return found;
    }

private:
    std::vector<Object*> FindCandidates();
    std::vector<Object*> FindInScene();
    std::vector<Object*> FindTemplates() const;
    std::vector<Object*> FindAssets() const;
    bool IsFilteredOut(const Object& candidate) const;

    ExportSource _source = ExportSource::FromScene;
    // Read only when searching for templates or assets.
    std::string _folder;                   ///< below "content/"
    std::vector<std::string> _typeFilters; ///< classes of assets or components; empty = all
    std::vector<Ref<Object>> _exlude;
    std::vector<Ref<Object>> _list;

    // Empty until the first search with `FromScene`.
    std::shared_ptr<PreparedScene> _scene;
};

/// R: the class of the table's rows.
template <class R> class TableSourceExporter : public TableSourceSearch {
public:
    void Export(ITable& table, InsertType type) override
    {
        // Throws std::bad_cast if the rows of the table are not of class R.
        auto& data = dynamic_cast<ITableData<R>&>(table);
        // When two objects export the same key, `AddOnly` keeps the row of the first, while
        // `AddOrUpdate` lets the later one write over it.
        for (const auto* source : SearchObjects<ITableRowSource<R>>()) data.InsertRow(source->Export(), type);
        for (const auto* source : SearchObjects<ITableDataSource<R>>()) source->Export(data, type);
    }
    void ImportToSource(const ITable& table) override
    {
        const auto& data = dynamic_cast<const ITableData<R>&>(table);
        // Objects without a row keep their values. The check with `HasRow` is needed because
        // `GetRow` answers an unknown key with an empty row instead of an error.
        for (auto* source : SearchObjects<ITableRowSource<R>>())
            if (const std::string& key = MoravixTableImporter::GetName(dynamic_cast<Object&>(*source));
                data.HasRow(key))
                ImportRow(*source, key, data.GetRow(key));
        for (auto* source : SearchObjects<ITableDataSource<R>>()) source->Import(data);
    }

private:
    static void ImportRow(ITableRowSource<R>& source, const std::string& key, const R& row)
    {
        try {
            source.Import(row);
        } catch (const std::exception& error) {
            // Adds the key, so that the message names the row at fault. The exception ends the
            // import here, whereas `MoravixTableImporter::Try` reports an error and goes on.
            throw std::invalid_argument(key + ": " + error.what());
        }
    }
};
