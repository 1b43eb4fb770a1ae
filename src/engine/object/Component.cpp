#include "engine/object/Component.hpp"
#include "engine/Engine.hpp"
#include "engine/object/Lifecycle.hpp"
#include "engine/object/Routines.hpp"

DESCRIBE(Component) { OPERATIONS(SetEnabled); }

std::string Component::DebugName() const
{
    return _owner ? _owner->GetPath() + ":" + _type->name : Object::DebugName();
}

void Component::SetEnabled(bool value)
{
    if (_isEnabled == value) return;
    _isEnabled = value;
    if (_isAwake) Engine::Get().lifecycle.Switch(*this);
}

void Component::DestroyNow() { Engine::Get().lifecycle.End(*this); }

RoutineId Component::StartRoutine(Routine routine)
{
    if (_isEnded || !_owner->IsActiveInHierarchy()) return 0;
    return Engine::Get().routines.Start(*this, _owner, std::move(routine));
}

static Routine CallLater(float seconds, std::shared_ptr<std::function<void()>> action)
{
    co_await Seconds{seconds};
    if (*action) (*action)();
}

RoutineId Component::DelayCall(float seconds, std::function<void()> action)
{
    return StartRoutine(CallLater(seconds, std::make_shared<std::function<void()>>(std::move(action))));
}

void Component::StopRoutine(RoutineId routine) { Engine::Get().routines.Stop(routine); }
void Component::StopAllRoutines() { Engine::Get().routines.StopAllOf(*this); }
