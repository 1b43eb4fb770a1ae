#include "player/interaction/PlayerStop.hpp"
#include "engine/time/Time.hpp"
#include "save/user/User.hpp"
#include "save/user/UserInput.hpp"

bool PlayerStop::Lasts(bool isThere, float afterStanding)
{
    constexpr float releasedStick = 0.1f; // a stick pushed no further counts as released
    if (!isThere) *this = {};
    if (!isThere || _hasStopped) return _hasStopped;
    const bool isWalking = User::GetInput().JoystickDirection().Length() > releasedStick;
    _standing = isWalking ? 0 : _standing + Time::Delta();
    return _hasStopped = _standing >= afterStanding;
}
