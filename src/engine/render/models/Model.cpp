/*
 * Makes what a model needs at first use and keeps it in two stages. The form, with joints and
 * bounds, needs the layout and the surfaces but no mesh and no shade; the meshes need all of it. A
 * model from `Make` has both from the start and is never laid out.
 */
#include "engine/render/models/Model.hpp"
#include "engine/Engine.hpp"
#include "engine/render/models/MeshBuilder.hpp"

DESCRIBE(ModelJoint) { FIELDS(name, parent, pivot); }
DESCRIBE(Model) { FIELDS(_parts, _joints, _standsOnGround, _shadeReach); }

Model& Model::Make(Mesh mesh)
{
    // The list holds pointers, so the returned reference stays valid when the list grows.
    Model& model = *Engine::Get().Shared<std::vector<std::unique_ptr<Model>>>().emplace_back(std::make_unique<Model>());
    // Must come before the next line, which moves the mesh away.
    model._form = std::make_unique<Form>(Form{{}, mesh.bounds});
    model._meshes = std::make_unique<Meshes>(Meshes{std::move(mesh), {}});
    return model;
}

const Model::Form& Model::GetForm() const
{
    if (!_form) {
        const Assembly assembly(*this);
        _form =
            std::make_unique<Form>(assembly.joints, MeshBuilder(assembly, _shadeReach, _standsOnGround).GetBounds());
    }
    return *_form;
}

int Model::FindJoint(std::string_view joint) const
{
    const auto& joints = GetJoints();
    const auto found = std::ranges::find(joints, joint, &ModelJoint::name);
    return found == joints.end() ? -1 : int(found - joints.begin());
}

const Model::Meshes& Model::GetMeshes() const
{
    if (!_meshes) {
        const Assembly assembly(*this);
        const MeshBuilder builder(assembly, _shadeReach, _standsOnGround);
        constexpr auto cores = MeshBuilder::Cores::All;
        _meshes = std::make_unique<Meshes>(builder.Build(Detail::Full, cores), builder.Build(Detail::Coarse, cores));
        // An existing form stays, as callers may hold references to its joints or bounds.
        if (!_form) _form = std::make_unique<Form>(assembly.joints, builder.GetBounds());
    }
    return *_meshes;
}
