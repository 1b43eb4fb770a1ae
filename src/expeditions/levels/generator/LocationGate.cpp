/*
 * Copies a randomly drawn template of the given layout below its own object; a layout without an
 * entry, or an empty draw, leaves the place bare.
 */
#include "expeditions/levels/generator/LocationGate.hpp"
#include "kernel/collections/CollectionsExtensions.hpp"

DESCRIBE(LocationGate::LevelGateInfo) { FIELDS(GateTemplates); }
DESCRIBE(LocationGate) { FIELDS(_levelGates); }

void LocationGate::Generate(int level)
{
    if (level < 0 || level >= int(_levelGates.size())) return;
    const Ref<SceneObject>* const drawn = CollectionsExtensions::PickRandom(_levelGates[level].GateTemplates);
    if (drawn && *drawn) (*drawn)->Copy(&Owner()).SetLocalPosition({});
}
