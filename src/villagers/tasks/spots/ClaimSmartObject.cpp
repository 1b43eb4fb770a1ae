#include "engine/behaviour/Task.hpp"
#include "spots/CharacterSmartActionSystem.hpp"
#include "spots/SmartActionObject.hpp"

/// Keeps a spot for him. Fails when somebody else has it.
class ClaimSmartObject final : public ActionTask<CharacterSmartActionSystem> {
public:
    DESCRIBED(ClaimSmartObject);

protected:
    void OnExecute() override { EndAction(SmartObject && Agent().ClaimSmartObject(*SmartObject)); }

private:
    Required<Ref<SmartActionObject>> SmartObject;
};
DESCRIBE(ClaimSmartObject) { FIELDS(SmartObject); }
