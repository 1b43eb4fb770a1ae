#include "engine/behaviour/Task.hpp"
#include "engine/object/Copier.hpp"
#include "engine/platform/Log.hpp"
#include "spots/CharacterSmartActionSystem.hpp"
#include "spots/SmartActionObject.hpp"
#include "spots/SmartActionObjectBehaviour.hpp"

/// Lets him do what is done at his spot. He goes on with it when the task is stopped.
class StartActionSmartObject final : public ActionTask<CharacterSmartActionSystem> {
public:
    DESCRIBED(StartActionSmartObject);

protected:
    void OnExecute() override
    {
        _spot = SmartObject.Get();
        if (CustomBehaviour && CustomBehaviour->Behaviour && !_custom)
            _custom = Copier().CopyOwned(*CustomBehaviour->Behaviour);
        if (!_spot || !Agent().StartAction(*_spot, _custom.get())) return EndAction(false);
        if (!WaitToEndAction || _spot->IsComplete()) return EndAction(true);
        _spot->OnComplete.Add(this, &StartActionSmartObject::OnComplete);
    }

    void OnUpdate() override
    {
        if (_spot && _spot->Actor() == Agent().ActorRoot() && _spot->Owner().IsActiveInHierarchy()) return;
        Log::Info("not complete", this);
        EndAction(false);
    }

    void OnStop(bool) override
    {
        if (_spot) _spot->OnComplete.Remove(this, &StartActionSmartObject::OnComplete);
    }

private:
    void OnComplete() { EndAction(true); }

    Required<Ref<SmartActionObject>> SmartObject;
    Ref<SmartActionObjectBehaviourConfig> CustomBehaviour; ///< what he does there; none = what the spot says
    bool WaitToEndAction = false;                          ///< lasts until he has finished there; false: ends at once

    Ref<SmartActionObject> _spot;
    std::shared_ptr<SmartActionObjectBehaviour> _custom; ///< his own copy, as others may do the same meanwhile
};
DESCRIBE(StartActionSmartObject) { FIELDS(SmartObject, CustomBehaviour, WaitToEndAction); }
