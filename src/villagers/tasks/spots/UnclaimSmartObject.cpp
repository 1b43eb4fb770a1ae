/*
 * Has the agent's `CharacterSmartActionSystem` release his current spot, and succeeds without
 * asking whether he had one.
 */
#include "engine/behaviour/Task.hpp"
#include "spots/CharacterSmartActionSystem.hpp"

/// Gives his spot back.
class UnclaimSmartObject final : public ActionTask<CharacterSmartActionSystem> {
public:
    DESCRIBED(UnclaimSmartObject);

protected:
    void OnExecute() override
    {
        Agent().UnclaimCurrentObjectVoid();
        EndAction(true);
    }
};
DESCRIBE(UnclaimSmartObject) {}
