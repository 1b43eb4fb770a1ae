#pragma once
#include "kernel/services/DiNodeExternal.hpp"
#include "player/PlayerRoot.hpp"

/// Switched on or off; none in a scene without him.
template <class T> T* FindPartOfPlayer()
{
    const auto* const player = DiNodeExternal::TryGet<PlayerRoot>();
    return player ? player->Owner().GetComponentInChildren<T>(SceneObject::Search::All) : nullptr;
}
