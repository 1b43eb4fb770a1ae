#pragma once
#include "engine/Engine.hpp"

/// The one object of a class that the game asks for by that class. It enters itself, and reads as none once it has
/// ended:
///     Gate* Gate::Instance() { return Live<Gate>().Get(); }
///     void Gate::OnWake() { Live<Gate>() = this; }
template <class T> Ref<T>& Live() { return Engine::Get().Shared<Ref<T>>(); }

/// The list of all live objects of a class of which there are many. They enter and leave it by themselves.
template <class T> std::vector<Ref<T>>& AllLive() { return Engine::Get().Shared<std::vector<Ref<T>>>(); }
