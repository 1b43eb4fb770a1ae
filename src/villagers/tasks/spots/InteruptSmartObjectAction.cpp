#include "engine/behaviour/Task.hpp"
#include "spots/CharacterSmartActionSystem.hpp"

/// Succeeds also when the spot refuses.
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
