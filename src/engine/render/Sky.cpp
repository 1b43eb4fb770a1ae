/*
 * Keeps the lights of all skies that are switched on in one shared list, whose last entry lights
 * the world. When that sky goes, the one before it takes over again.
 */
#include "engine/render/Sky.hpp"
#include "engine/Engine.hpp"

DESCRIBE(Sky) { FIELDS(_light); }

namespace {
struct LiveSkies {
    std::vector<Ref<Light>> lights; ///< in the order of switching on
    Light morning;
};
}

void Sky::OnEnabled() { Engine::Get().Shared<LiveSkies>().lights.push_back(_light); }

void Sky::OnDisabled()
{
    auto& lights = Engine::Get().Shared<LiveSkies>().lights;
    // Searches from the end, so that of two skies with the same light the later entry goes.
    const auto own = std::find(lights.rbegin(), lights.rend(), _light);
    // The base of a reverse iterator points one element further on, hence the step before
    // converting.
    if (own != lights.rend()) lights.erase(std::next(own).base());
}

const Light& Sky::CurrentLight()
{
    const LiveSkies& skies = Engine::Get().Shared<LiveSkies>();
    // A last sky without a light gives the morning light, even when earlier skies have one.
    return skies.lights.empty() || !skies.lights.back() ? skies.morning : *skies.lights.back();
}
