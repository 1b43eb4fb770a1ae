/*
 * Keeps the outline effects that are switched on in one list shared through the engine. GetLive
 * hands out the list itself, so no effect may be switched on or off during a loop over it.
 */
#include "engine/render/OutlineEffect.hpp"
#include "engine/Engine.hpp"

DESCRIBE(OutlineEffect) { FIELDS(color); }

namespace {
struct LiveOutlines {
    std::vector<Ref<OutlineEffect>> all;
};
}

void OutlineEffect::OnEnabled() { Engine::Get().Shared<LiveOutlines>().all.push_back(this); }
void OutlineEffect::OnDisabled() { std::erase(Engine::Get().Shared<LiveOutlines>().all, this); }
const std::vector<Ref<OutlineEffect>>& OutlineEffect::GetLive() { return Engine::Get().Shared<LiveOutlines>().all; }
