#pragma once
#include "engine/object/Component.hpp"

class SandPlane;

/// Lists the patches of sand whose walls are near this object. Updated three times a second.
class SandPlaneClosestTrigger final : public Component {
public:
    DESCRIBED(SandPlaneClosestTrigger);
    const std::vector<Ref<SandPlane>>& sandPlanes() const { return _list; }

protected:
    void OnEnabled() override { _process = StartRoutine(Process()); }
    void OnDisabled() override { StopRoutine(_process); }

private:
    Routine Process();

    float _radius = 0.7f; ///< metres

    std::vector<Ref<SandPlane>> _list;
    RoutineId _process = 0;
};
