/*
 * Lets drawing code swap a model by place: `OnWake` publishes this component through the engine,
 * and the static `Choose` finds it there, returning the model unchanged if there is none.
 */
#include "engine/render/ground/WateredLooks.hpp"
#include "engine/Engine.hpp"
#include "engine/render/ground/Ground.hpp"
#include "engine/render/models/Model.hpp"
#include "engine/render/models/ModelWarmUp.hpp"

DESCRIBE(WateredLooks::Look) { FIELDS(dry, green); }
DESCRIBE(WateredLooks) { FIELDS(_looks); }

void WateredLooks::OnAfterRead() const
{
    // Named early, since `Choose` may need a green model only once watering has spread.
    for (const Look& look : _looks)
        if (look.green) ModelWarmUp::onModelNamed(*look.green);
}

void WateredLooks::OnWake()
{
    _ground = Owner().GetComponent<Ground>();
    Engine::Get().Shared<Ref<WateredLooks>>() = this;
}

const Model& WateredLooks::Choose(const Model& model, Vector3 place)
{
    const WateredLooks* const current = Engine::Get().Shared<Ref<WateredLooks>>().Get();
    if (!current || !current->_ground) return model;
    const Ground::Watering& watering = current->_ground->GetWatering();
    // A radius of 0 turns nothing green, as no distance is below it.
    if (Distance(Vector2{place.x, place.z}, watering.center) >= watering.greenRadius) return model;
    // The first look with this dry model wins.
    for (const Look& look : current->_looks)
        if (look.dry.Get() == &model) return *look.green;
    return model;
}
