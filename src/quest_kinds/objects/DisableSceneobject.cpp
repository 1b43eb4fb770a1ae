#include "kernel/world/KeyReferenceObject.hpp"
#include "quests/actions/GameAction.hpp"
#include "resources/pickups/ExpeditionTreasureType.hpp"

/// Switches an object off when the step is passed, but only if a treasure has been found.
class DisableSceneobject final : public GameAction {
public:
    DESCRIBED(DisableSceneobject);

    void FireAction() override
    {
        if (_useKey && _goKey.Reference()) _go = _goKey.Reference();
        if (_go && _checkByThreasure && _threasure && _threasure->IsComplete()) _go->SetActive(false);
    }

private:
    bool _checkByThreasure = false;         ///< must be on, or nothing happens
    Ref<ExpeditionTreasureType> _threasure; ///< the treasure that must have been found
    Ref<SceneObject> _go;
    bool _useKey = false; ///< takes the object from `_goKey`, if the scene has it
    KeyReferenceObject<SceneObject> _goKey;
};
DESCRIBE(DisableSceneobject) { FIELDS(_checkByThreasure, _threasure, _go, _useKey, _goKey); }
