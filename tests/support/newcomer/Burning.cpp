#include "engine/time/Time.hpp"
#include "obstacles/flamethrower/FlamethrowerController.hpp"
#include "obstacles/vines/VineGroup.hpp"
#include "support/newcomer/Looking.hpp"

bool Newcomer::CanBurn(const VineGroup& vines)
{
    return !vines.IsClear() && CanReach(vines.Owner().GetPosition()) &&
           Scenes::Require<FlamethrowerController>().GetLevelFlamethrower() >= vines.Level();
}

void Newcomer::Burn(const VineGroup& group)
{
    const Ref<const VineGroup> vines = &group;
    const auto nearestVine = [&] {
        return std::ranges::min(vines->GetHasPoints(), {}, [](Vector3 vine) { return FlatDistance(vine, Position()); });
    };
    WalkTo(nearestVine(), 4);
    const double latest = Time::Now() + 60;
    for (int idleLooks = 0; vines && !vines->IsClear();) {
        if (Time::Now() > latest) GiveUp(vines->DebugName() + " does not burn");
        const float burnt = vines->GetLostPercentHealth();
        Steer(idleLooks < 10 ? nearestVine() : NextCorner(nearestVine())); // something stands before that one
        _game.Run(0.2);
        idleLooks = vines && vines->GetLostPercentHealth() > burnt ? 0 : (idleLooks + 1) % 25;
    }
    _game.ReleaseStick();
    _game.Run(0.1);
}
