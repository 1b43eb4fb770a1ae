#include "spots/SmartActionObject.hpp"
#include "support/newcomer/Looking.hpp"

void Newcomer::Use(const SmartActionObject& spot)
{
    if (!spot.IsRunning()) WalkTo(spot.Owner().GetPosition(), 0.5f);
    _game.RunUntil([&] { return spot.IsRunning(); }, 2); // unless it was done by somebody else while he came
    // Most work never ends by itself.
    _game.RunUntil([used = Ref(&spot)] { return !used || !used->IsRunning() || !HasTask(); }, 20);
}
