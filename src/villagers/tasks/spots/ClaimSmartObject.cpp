#include "engine/behaviour/Task.hpp"
#include "villagers/spots/CharacterSmartActionSystem.hpp"
#include "villagers/spots/SmartActionObject.hpp"

class ClaimSmartObject final : public ActionTask<CharacterSmartActionSystem> {
public:
    DESCRIBED(ClaimSmartObject);

protected:
    void OnExecute() override { EndAction(SmartObject && Agent().ClaimSmartObject(*SmartObject)); }

private:
    Required<Ref<SmartActionObject>> SmartObject;
};
DESCRIBE(ClaimSmartObject) { FIELDS(SmartObject); }
