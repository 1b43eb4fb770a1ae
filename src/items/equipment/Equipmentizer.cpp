/*
 * Ties the joints of the model on this object to the same-named joints of a figure, either in the
 * first frame, if autoEquip is set, or when Equip is called.
 */
#include "items/equipment/Equipmentizer.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/platform/Log.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "engine/render/models/Model.hpp"

DESCRIBE(Equipmentizer) { FIELDS(autoEquip, _findMeshOnAnimator, _findName, autoTarget); }

void Equipmentizer::OnFirstFrame()
{
    if (!autoEquip) return;
    // With _findMeshOnAnimator set, autoTarget is no fallback: if no figure matches, nothing is
    // attached.
    if (ModelRenderer* const target = _findMeshOnAnimator ? FindOnAnimator() : autoTarget.Get()) Equip(*target);
}

ModelRenderer* Equipmentizer::FindOnAnimator() const
{
    const auto* const animator = Owner().GetComponentInParent<Animator>();
    if (!animator) return nullptr;
    for (auto* figure : animator->Owner().GetComponentsInChildren<ModelRenderer>(SceneObject::Search::ActiveOnly))
        if (figure->Owner().name == _findName) return figure;
    return nullptr;
}

void Equipmentizer::Equip(ModelRenderer& target)
{
    // Must be present together with its model, since both are used at once.
    const Ref worn = GetComponent<ModelRenderer>();
    for (const ModelJoint& joint : worn->GetModel()->GetJoints()) {
        SceneObject* const carrier = target.GetJoint(joint.name);
        if (!carrier) Log::Info("Unable to map bone \"" + joint.name + "\" to target skeleton.");
        // Runs for a missing joint too, with null as the carrier, and the loop goes on.
        worn->SetJoint(joint.name, carrier);
    }
}
