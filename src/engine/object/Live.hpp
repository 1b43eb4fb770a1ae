#pragma once
#include "engine/Engine.hpp"

/// For a class of which the game has one object: refers to that object. The object enters itself when it wakes;
/// once it has ended, this reads as none:
///     Gate* Gate::Instance() { return Live<Gate>().Get(); }
///     void Gate::OnWake() { Live<Gate>() = this; }
template <class T> Ref<T>& Live() { return Engine::Get().Shared<Ref<T>>(); }

/// For a class of which the game has many objects: the list of those that are live. Each object adds and removes
/// itself.
template <class T> std::vector<Ref<T>>& AllLive() { return Engine::Get().Shared<std::vector<Ref<T>>>(); }
