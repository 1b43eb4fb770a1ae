/*
 * Keeps one world matrix for each vine and queues the vines band by band, as the group has sorted
 * them by health. ResetMatrix has to run after planting, before anything is drawn. Burning moves
 * vines between bands but keeps their ids, so the matrices stay valid without another call.
 */
#include "obstacles/vines/VineDrawMesh.hpp"
#include "engine/render/DrawQueue.hpp"
#include "engine/render/MaterialAsset.hpp"
#include "engine/render/models/FixedRandom.hpp"
#include "engine/render/models/Model.hpp"
#include "engine/render/models/ModelWarmUp.hpp"

DESCRIBE(VineDrawMesh) { FIELDS(_vineGroup, _meshVariants); }

void VineDrawMesh::OnAfterRead() const
{
    if (_meshVariants.empty()) throw std::invalid_argument("VineDrawMesh needs its _meshVariants");
    for (const Ref<Model>& model : _meshVariants) ModelWarmUp::onModelNamed(*model);
}

int VineDrawMesh::GetRandomIdMesh(FixedRandom& random) const
{
    // A draw that lands on the upper end wraps to 0: with 3 variants, 2.7 gives 2 and 3.0 gives 0.
    // OnAfterRead rules out an empty list, by which the modulo would divide by zero.
    return int(random.Between(0, float(CountMeshVariants()))) % CountMeshVariants();
}

void VineDrawMesh::ResetMatrix()
{
    matrix.clear();
    _localBounds = {};
    for (const VineGroup::VineDataState& band : _vineGroup->DataStates())
        for (const auto& [idMesh, vines] : band.vineDataMeshState)
            for (const VineData& vine : vines) {
                // Vines come sorted by band and variant, so their ids may arrive in any order.
                if (vine.id >= std::ssize(matrix)) matrix.resize(vine.id + 1);
                matrix[vine.id] = Matrix4::Pose(vine.position, Quaternion::Euler(vine.eulerAngles), vine.scale);
                const Bounds& model = _meshVariants[idMesh]->GetBounds();
                // Half the model's diagonal serves as reach on every axis, so the box holds the
                // model however it is turned: extents of 1, 2 and 2 give 3.
                _localBounds.Encapsulate({Owner().ToLocal(matrix[vine.id].TransformPoint(model.center)),
                                          vine.scale * model.extents.Length()});
            }
    ResizeBounds();
}

void VineDrawMesh::AddTo(DrawQueue& queue) const
{
    // The shade on the ground is drawn too seldom to follow a fire.
    if (!_vineGroup || queue.GetView().purpose == DrawQueue::Purpose::GroundShade) return;
    for (const VineGroup::VineDataState& band : _vineGroup->DataStates()) DrawStage(queue, band);
}

void VineDrawMesh::DrawStage(DrawQueue& queue, const VineGroup::VineDataState& band) const
{
    // Vines in a band without a material are not drawn.
    if (!band.material) return;
    Material stage = band.material->Get();
    // The stronger value wins: a blink of 0.6 covers a stage at 0.2, while one of 0.1 leaves the
    // stage's own look.
    if (const float blink = material.GetFloat("_Lerp"); blink > stage.GetFloat("_Lerp")) {
        stage.Set("_Lerp", blink);
        stage.Set("_ColorLerp", material.GetColor("_ColorLerp"));
    }
    const Material::Change look = stage.GetChange();
    for (const auto& [idMesh, vines] : band.vineDataMeshState) {
        const Model& model = band.model ? *band.model : *_meshVariants[idMesh];
        for (const VineData& vine : vines) queue.Add(model, matrix[vine.id], look);
    }
}
