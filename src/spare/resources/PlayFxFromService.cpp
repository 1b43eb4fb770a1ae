#include "kernel/effects/FxService.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "resources/nodes/ExtractableResource.hpp"

/// Below a resource node: plays an effect in the node's middle when one of its events calls.
class PlayFxFromService final : public Component {
public:
    DESCRIBED(PlayFxFromService);

    void PlayFX()
    {
        if (_fxService) _fxService->PlayInstantiate(_resource->GetBounds().center, _fxKey);
    }

protected:
    void OnWake() override
    {
        _resource = Owner().GetComponentInParent<ExtractableResource>();
        _fxService = DiNodeExternal::Get<FxService>();
    }

private:
    std::string _fxKey;

    Ref<ExtractableResource> _resource;
    Ref<FxService> _fxService;
};

DESCRIBE(PlayFxFromService)
{
    FIELDS(_fxKey);
    OPERATIONS(PlayFX);
}
