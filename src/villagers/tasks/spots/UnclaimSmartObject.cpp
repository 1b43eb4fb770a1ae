#include "villagers/spots/CharacterSmartActionSystem.hpp"
#include "engine/behaviour/Task.hpp"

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
DESCRIBE(UnclaimSmartObject) {  }
