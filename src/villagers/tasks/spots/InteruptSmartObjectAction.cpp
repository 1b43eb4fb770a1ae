#include "villagers/spots/CharacterSmartActionSystem.hpp"
#include "engine/behaviour/Task.hpp"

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
DESCRIBE(InteruptSmartObjectAction) {  }
