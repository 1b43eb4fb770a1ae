/*
 * Answers from the node's present state at each check; an empty reference gives false, so the node
 * is not asked when there is none.
 */
#include "engine/behaviour/Task.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "resources/nodes/ExtractableResource.hpp"

/// Asks whether a node can be broken now.
class IsExtractResourceAvailable final : public ConditionTask<CharacterInventory> {
public:
    DESCRIBED(IsExtractResourceAvailable);

protected:
    bool OnCheck() override { return Resource && Resource->IsResourceAvailable(); }

private:
    Required<Ref<ExtractableResource>> Resource;
};
DESCRIBE(IsExtractResourceAvailable) { FIELDS(Resource); }
