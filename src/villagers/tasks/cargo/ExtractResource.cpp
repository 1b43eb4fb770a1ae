/*
 * Hands the node to the villager's extraction system, starts the strikes, and then checks every
 * update whether the node is used up. The strikes are stopped in OnStop.
 */
#include "engine/behaviour/Task.hpp"
#include "villagers/people/CharacterExtractionSystem.hpp"

/// Strikes a node until there is nothing more to get of it.
class ExtractResource final : public ActionTask<CharacterExtractionSystem> {
public:
    DESCRIBED(ExtractResource);

protected:
    void OnExecute() override
    {
        Agent().SetTarget(Resource.Get());
        Agent().PlayExtract();
    }
    void OnUpdate() override
    {
        // Asks the system for its current node, not the parameter; a node that has vanished also
        // counts as success.
        if (!Agent().Resource() || !Agent().Resource()->IsResourceAvailable()) EndAction(true);
    }
    void OnStop(bool) override { Agent().StopExtract(); }

private:
    Required<Ref<ExtractableResource>> Resource;
};
DESCRIBE(ExtractResource) { FIELDS(Resource); }
