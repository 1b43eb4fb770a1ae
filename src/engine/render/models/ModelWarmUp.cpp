#include "engine/render/models/ModelWarmUp.hpp"
#include "engine/Engine.hpp"
#include "engine/data/Assets.hpp"
#include "engine/render/models/Model.hpp"
#include "engine/time/Stopwatch.hpp"

ModelWarmUp::ModelWarmUp()
{
    for (Model* model : Assets::FindAll<Model>()) _waiting.emplace_back(model);
    Engine::Get().onFrameEnd.Add(this, &ModelWarmUp::BuildSome);
}

void ModelWarmUp::BuildSome()
{
    constexpr double budget = 25; // milliseconds of a frame
    for (const Stopwatch watch; !_waiting.empty() && watch.Milliseconds() < budget;) {
        const Ref<Model> model = _waiting.back();
        _waiting.pop_back();
        model->GetMesh();
    }
}
