/*
 * Ties the flamethrower's visibility to a repeated search for colliders around this object. The
 * search is set up on waking and driven from OnFrame; its result goes through a callback to the
 * controller, which shows the equipment when something is found and puts it away when nothing is.
 */
#include "obstacles/flamethrower/FindMeshColliders.hpp"
#include "obstacles/flamethrower/FlamethrowerController.hpp"

/// Takes the flamethrower out while vines are near, whatever their level.
class FlamethrowerShowInteract final : public Component {
public:
    DESCRIBED(FlamethrowerShowInteract);

protected:
    void OnWake() override
    {
        // Built here and not with the object, because the search takes its radius, angle, delay
        // and mask from the described fields and needs the controller. The callback points back to
        // this component, which owns the search.
        _findColliders.emplace(FindMeshColliders::FindParameters{.delay = _delay,
                                                                 .radius = _radius,
                                                                 .angle = _angle,
                                                                 .layerMask = _layerMask,
                                                                 .center = &Owner(),
                                                                 .onFind = [this](bool isFound) { SetShow(isFound); }},
                               *_controller);
    }
    void OnFrame() override
    {
        // The optional is empty until OnWake has run.
        if (_findColliders) _findColliders->Update();
    }

private:
    void SetShow(bool isShow) { _controller->SetShowEquipment(isShow); }

    float _radius = 3;   ///< metres
    float _angle = 360;  ///< degrees to each side
    float _delay = 0.2f; ///< seconds between two searches
    LayerMask _layerMask;
    Ref<FlamethrowerController> _controller;

    std::optional<FindMeshColliders> _findColliders;
};
DESCRIBE(FlamethrowerShowInteract) { FIELDS(_radius, _angle, _delay, _layerMask, _controller); }
