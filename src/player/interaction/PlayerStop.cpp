/*
 * Adds up the time for which the joystick is released, starting again from zero at each movement,
 * and latches once the limit is reached.
 */
#include "player/interaction/PlayerStop.hpp"
#include "engine/time/Time.hpp"
#include "save/user/User.hpp"
#include "save/user/UserInput.hpp"

bool PlayerStop::Lasts(bool isThere, float afterStanding)
{
    if (!isThere) *this = {};
    if (!isThere || _hasStopped) return _hasStopped;
    _standing = User::GetInput().IsJoystickReleased() ? _standing + Time::Delta() : 0;
    return _hasStopped = _standing >= afterStanding;
}
