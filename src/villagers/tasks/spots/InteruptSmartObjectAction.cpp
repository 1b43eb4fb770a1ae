#include "engine/behaviour/Task.hpp"
#include "spots/CharacterSmartActionSystem.hpp"

/// Breaks off what he does at his spot. Succeeds also where the spot does not allow that.
class InteruptSmartObjectAction final : public ActionTask<CharacterSmartActionSystem> {
public:
    DESCRIBED(InteruptSmartObjectAction);

protected:
    void OnExecute() override
    {
        Agent().InteruptCurrentAction();
        EndAction(true);
    }
};
DESCRIBE(InteruptSmartObjectAction) {}
