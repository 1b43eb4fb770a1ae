#include "engine/behaviour/Task.hpp"
#include "spots/CharacterSmartActionSystem.hpp"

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
