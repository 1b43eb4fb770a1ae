/*
 * Keeps the start of a wait from lying in the future, both when it is set and in every frame
 * after.
 */
#include "kernel/time/WaitStart.hpp"
#include "kernel/time/TickService.hpp"
#include "kernel/utilities/InvariantNumber.hpp"

WaitStart::WaitStart()
{
    TickService::PersistantInstance().onUpdate.Add(this, [this] { Timestamps::Correct(_moment); });
}

void WaitStart::operator=(double moment)
{
    _moment = moment;
    Timestamps::Correct(_moment);
}

// Unreadable text counts as 0, so there is no wait.
void WaitStart::Read(std::string_view text) { *this = InvariantNumber::Read(text).value_or(0); }
std::string WaitStart::Write() const { return _moment == 0 ? "" : InvariantNumber::Write(_moment); }
