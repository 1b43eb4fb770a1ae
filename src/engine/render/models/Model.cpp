#include "engine/render/models/Model.hpp"
#include "engine/render/models/MeshBuilder.hpp"

DESCRIBE(ModelJoint) { FIELDS(name, parent, pivot); }
DESCRIBE(Model) { FIELDS(_parts, _joints, _standsOnGround, _shadeReach); }

const Mesh& Model::GetMesh() const { return GetLook().mesh; }
const Mesh& Model::GetCoarseMesh() const { return GetLook().coarseMesh; }

const Model::Look& Model::GetLook() const
{
    if (!_look) {
        const Assembly assembly(*this);
        const MeshBuilder builder(assembly, _shadeReach, _standsOnGround);
        _look = std::make_unique<Look>(builder.Build(Detail::Full), builder.Build(Detail::Coarse), assembly.joints);
    }
    return *_look;
}

void Model::Build(const std::vector<const Model*>& models)
{
    for (const Model* model : models) model->GetLook();
}

const std::vector<ModelJoint>& Model::GetJoints() const { return GetLook().joints; }

int Model::FindJoint(std::string_view name) const
{
    const auto& joints = GetJoints();
    const auto found = std::ranges::find(joints, name, &ModelJoint::name);
    return found == joints.end() ? -1 : int(found - joints.begin());
}
