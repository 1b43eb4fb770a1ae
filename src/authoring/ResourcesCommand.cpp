/*
 * Collects objects from every scene and prints, for each item, how much of it
 * `SceneResourceFinder` finds below them and from how many nodes.
 */
#include "authoring/Commands.hpp"
#include "engine/data/Scenes.hpp"
#include "items/elements/InventoryElement.hpp"
#include "resources/drops/SceneResourceFinder.hpp"
#include <algorithm>
#include <ostream>

void Commands::SurveyResources(Words objects, std::ostream& out)
{
    // `roots` holds plain pointers into the scenes, so these must stay alive until the survey is
    // printed.
    std::vector<std::shared_ptr<PreparedScene>> scenes;
    std::vector<const SceneObject*> roots;
    for (int number = 0; number < Scenes::Count(); ++number)
        for (const auto& top : scenes.emplace_back(Scenes::Prepare(Scenes::GetName(number)))->Objects()) {
            // Without names the whole scene is surveyed; with names, objects whose name matches
            // exactly, at any depth.
            if (objects.empty()) roots.push_back(top.get());
            top->VisitSubtree(SceneObject::Search::All, [&](const SceneObject& object) {
                if (std::ranges::count(objects, object.name) > 0) roots.push_back(&object);
                return false;
            });
        }
    if (roots.empty()) throw std::invalid_argument("No scene has such an object; try --help");
    for (const auto& [item, count, nodes] : SceneResourceFinder::GetAllResources(roots))
        out << item->name << ": " << count << " from " << nodes.size() << '\n';
}
