#include "engine/render/models/ModelWarmUp.hpp"
#include "engine/canvas/drawing/Icon.hpp"
#include "engine/data/Assets.hpp"
#include "engine/data/Scenes.hpp"
#include "engine/object/Routines.hpp"
#include "engine/render/models/MeshBuilder.hpp"
#include "engine/time/Jobs.hpp"

ModelWarmUp::ModelWarmUp()
{
    onModelNamed.Add(this, &ModelWarmUp::Add);
    Scenes::OnLoaded().Add(this, [this](const std::string& scene) {
        const bool isLoadingScreen = scene == Scenes::GetName(0);
        if (!isLoadingScreen) StartRoutine(*this, BuildIcons());
    });
}

/// The workers read the shapes of the models, which end with the game.
ModelWarmUp::~ModelWarmUp() { Jobs::WaitForAll(); }

void ModelWarmUp::Add(const Model& model)
{
    constexpr int mostBuilders = 16; // each takes a model a frame; a save must not queue behind hundreds
    if (!_known.insert(&model).second) return;
    _waiting.emplace_back(&model);
    if (_builders < mostBuilders) StartRoutine(*this, BuildWhatWaits());
}

Routine ModelWarmUp::BuildWhatWaits()
{
    ++_builders;
    co_await NextFrame{}; // a template that an asset names is read before the parts of its models are
    while (!_waiting.empty()) {
        const Ref<const Model> model = _waiting.front();
        _waiting.pop_front();
        co_await Build(model);
    }
    --_builders;
}

Routine ModelWarmUp::BuildIcons()
{
    co_await Seconds{1}; // the first pictures of a scene need all cores
    for (const Icon* icon : Assets::FindAll<Icon>()) co_await Build(icon->model);
}

Routine ModelWarmUp::Build(Ref<const Model> model)
{
    if (!model || model->_meshes) co_return;
    const auto building = Jobs::Start([assembly = std::make_shared<const Assembly>(*model), reach = model->_shadeReach,
                                       stands = model->_standsOnGround] {
        constexpr auto cores = MeshBuilder::Cores::This;
        const MeshBuilder builder(*assembly, reach, stands);
        return std::make_unique<const Model::Meshes>(builder.Build(Detail::Full, cores),
                                                     builder.Build(Detail::Coarse, cores));
    });
    auto meshes = co_await building.Result();
    if (model && !model->_meshes) model->_meshes = std::move(meshes); // unless it came into view meanwhile
}
