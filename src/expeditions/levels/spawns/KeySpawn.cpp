/*
 * Chooses the template that belongs to the wanted kind, and puts a copy of it at this place.
 */
#include "expeditions/levels/spawns/KeySpawn.hpp"
#include "engine/platform/Log.hpp"
#include "expeditions/levels/spawns/ActiveInWorld.hpp"

DESCRIBE(KeySpawn) { FIELDS(KeyTemplate, ExtinguisherTemplate, GasolineTemplate); }

std::vector<KeySpawn*> KeySpawn::FindActive() { return ActiveInWorld<KeySpawn>(); }

void KeySpawn::Spawn(KeyType kind)
{
    if (kind == KeyType::None) return;
    // Whatever is neither a key nor an extinguisher ends up as gasoline, so a new kind needs a
    // branch here.
    const Ref<SceneObject>& original = kind == KeyType::Key            ? KeyTemplate
                                       : kind == KeyType::Extinguisher ? ExtinguisherTemplate
                                                                       : GasolineTemplate;
    if (!original) return Log::Error("It has no template for this kind of key", this);
    Place(*original);
}
