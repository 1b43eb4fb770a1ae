#include "engine/render/particles/ParticleSystem.hpp"

/// Stands beside a figure's animator and raises dust at each step of its run.
class FootstepDust final : public Component {
public:
    DESCRIBED(FootstepDust);

private:
    void PlayFootstepRun() { _dust->Emit(_puffs); }

    Ref<ParticleSystem> _dust;
    int _puffs = 2;
};
DESCRIBE(FootstepDust)
{
    FIELDS(_dust, _puffs);
    OPERATIONS(PlayFootstepRun);
}
