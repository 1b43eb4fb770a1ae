/*
 * Pairs a name with the C++ type of the value for each further kind of blackboard variable. The
 * type must match that of the task parameter it feeds: NodesVariable, for example, holds the same
 * vector that IsExtractableObjectBroken takes.
 */
#include "engine/behaviour/Variable.hpp"
#include "resources/nodes/ExtractableResource.hpp"
#include "villagers/people/VillagerState.hpp"
#include "villagers/village/VillageEnter.hpp"
#include "villagers/village/VillageMarkers.hpp"
#include "villagers/walking/WalkPoint.hpp"

// What the blackboards of villagers can hold beside numbers, texts, points and objects.
VARIABLE_KIND(SmartObjectTagVariable, SmartObjectTag);
VARIABLE_KIND(SmartObjectTagsVariable, SmartObjectTags);
VARIABLE_KIND(ActionTypeVariable, VillagerState::ActionType);
VARIABLE_KIND(EnterTypeVariable, EnterType);
VARIABLE_KIND(CargoTypeVariable, TypeVillageCargo);
VARIABLE_KIND(ResourceTypeVariable, ResourceType);
VARIABLE_KIND(NodesVariable, std::vector<Ref<ExtractableResource>>);
VARIABLE_KIND(WalkPointsVariable, std::vector<Ref<WalkPoint>>);
