#pragma once
#include "engine/object/Describe.hpp"
#include "engine/object/Ref.hpp"

class Visual;

/// Changes how the things in a zone look while the zone is locked.
class GameplayZoneFadeAction : public Object {
public:
    using Visuals = std::vector<Ref<Visual>>;
    virtual void Apply(Visuals renderers) = 0;
    virtual void Revert(Visuals renderers, float seconds) = 0;
};
