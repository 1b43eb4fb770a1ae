#pragma once
#include "engine/Engine.hpp"

/// The reference to the only object of a class. The object sets it when it wakes; once the object has ended, the
/// reference reads as none:
///     Ref<Gate> Gate::Instance() { return Live<Gate>(); }
///     void Gate::OnWake() { Live<Gate>() = this; }
template <class T> Ref<T>& Live() { return Engine::Get().Shared<Ref<T>>(); }

/// The list of all live objects of a class. Each object has to add and remove itself.
template <class T> std::vector<Ref<T>>& AllLive() { return Engine::Get().Shared<std::vector<Ref<T>>>(); }
