/*
 * Gathers the objects that a designers' table is exchanged with. `FindCandidates` chooses by
 * `_source` between the home scene, templates or assets named by the content files of a folder,
 * and a fixed list. Results of a search then pass through `IsFilteredOut`, which applies the
 * exclusions and the class filters. `SearchObjects` in the header finally picks the interface it
 * needs from each candidate.
 */
#include "config/tables/TableSourceExporter.hpp"
#include "config/tables/TableDataRow.hpp"
#include "engine/data/Assets.hpp"
#include "engine/data/ContentReader.hpp"
#include "engine/data/Scenes.hpp"
#include "engine/data/Templates.hpp"
#include <algorithm>
#include <filesystem>

DESCRIBE(TableSourceSearch) { FIELDS(_source, _folder, _typeFilters, _exlude, _list); }

/// The exporter of all tables of texts.
class TableDataSourceExporter final : public TableSourceExporter<TableDataRow> {
public:
    DESCRIBED(TableDataSourceExporter);
};
DESCRIBE(TableDataSourceExporter) {}

std::vector<Object*> TableSourceSearch::FindCandidates()
{
    std::vector<Object*> found;
    // The list is taken as it stands: neither `_exlude` nor `_typeFilters` applies to it.
    if (_source == ExportSource::FromList) {
        for (const Ref<Object>& listed : _list) found.push_back(listed.Get());
        return found;
    }
    if (_source == ExportSource::FromScene) found = FindInScene();
    if (_source == ExportSource::TemplatesFromFolder) found = FindTemplates();
    if (_source == ExportSource::ConfigAssetFromFolder) found = FindAssets();
    std::erase_if(found, [this](const Object* candidate) { return IsFilteredOut(*candidate); });
    return found;
}

/// Reads the scene without opening it, so that no remote table and no save reaches its objects.
std::vector<Object*> TableSourceSearch::FindInScene()
{
    constexpr int home = 1; // the scene after the loading scene
    // Prepared at the first search and kept in the member, because the plain pointers returned
    // here are used after this method has ended.
    if (!_scene) _scene = Scenes::Prepare(Scenes::GetName(home));
    std::vector<Object*> found;
    for (const auto& top : _scene->Objects())
        top->VisitSubtree(SceneObject::Search::All, [&found](const SceneObject& object) {
            // The visitor receives constant objects, but `ImportToSource` has to change them.
            found.push_back(const_cast<SceneObject*>(&object));
            return false;
        });
    return found;
}

std::vector<Object*> TableSourceSearch::FindTemplates() const
{
    std::vector<Object*> found;
    // The file name without folder and extension is the name of the template: "units/Archer.json"
    // looks for "Archer". Files without such a template are passed over.
    for (const std::string& path : ContentFile::FindAll(_folder))
        if (SceneObject* const original = Templates::Find(std::filesystem::path(path).stem().string()))
            found.push_back(original);
    return found;
}

std::vector<Object*> TableSourceSearch::FindAssets() const
{
    std::vector<Object*> found;
    for (const std::string& path : ContentFile::FindAll(_folder))
        ContentFile(path).Read([&found](const Json& json) {
            for (const Json& item : json.Items()) {
                const ContentReader::Entry entry = ContentReader::ReadEntry(item, "name");
                for (Asset* asset : Assets::FindAll(entry.setting->AsText()))
                    if (&asset->GetType() == &entry.type) found.push_back(asset);
            }
        });
    return found;
}

bool TableSourceSearch::IsFilteredOut(const Object& candidate) const
{
    // An excluded object stays out even if its class is listed in the filters.
    if (std::ranges::count(_exlude, &candidate, &Ref<Object>::Get) > 0) return true;
    if (_typeFilters.empty()) return false;
    const auto isListed = [this](const auto& one) {
        return std::ranges::any_of(_typeFilters, [&one](const std::string& name) {
            const TypeInfo* const filter = TypeInfo::Find(name);
            // Without the exception, a misspelt class name would look like a filter that matches
            // nothing.
            if (!filter) throw std::invalid_argument("_typeFilters names no class: " + name);
            return one->GetType().IsA(*filter->type);
        });
    };
    const auto* const object = dynamic_cast<const SceneObject*>(&candidate);
    // A scene object passes if at least one of its components is of a listed class; any other
    // object is judged by its own class.
    return object ? std::ranges::none_of(object->GetComponents(), isListed) : !isListed(&candidate);
}
