/*
 * Checks once, on the first frame, that no two villagers share an object name, and logs an error
 * for both of a pair.
 */
#include "engine/data/Scenes.hpp"
#include "engine/platform/Log.hpp"
#include "villagers/people/VillagerCollection.hpp"
#include <map>

/// Complains of villagers with the same name: the epidemic knows them by it.
class ValidationVillagerNames final : public Component {
public:
    DESCRIBED(ValidationVillagerNames);

protected:
    void OnFirstFrame() override
    {
        std::map<std::string, VillagerRoot*> byName;
        for (VillagerRoot* villager : Scenes::FindComponents<VillagerRoot>(Scenes::Search::All)) {
            // The first holder of a name stays in the map, so three villagers with one name give
            // four messages, two of them about the first.
            const auto [first, isNew] = byName.emplace(villager->Owner().name, villager);
            if (isNew) continue;
            for (const VillagerRoot* twin : {first->second, villager})
                Log::Error("Найдены жители с одинаковыми именами! " + first->first, twin);
        }
    }
};
DESCRIBE(ValidationVillagerNames) {}
