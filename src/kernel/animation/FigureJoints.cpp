/*
 * Searches in two passes: the models are asked for a joint first, and only if none has it are the
 * children of the visited objects compared by name.
 */
#include "kernel/animation/FigureJoints.hpp"
#include "engine/render/ModelRenderer.hpp"

SceneObject* FindFigureJoint(const SceneObject& figure, std::string_view name)
{
    for (ModelRenderer* model : figure.GetComponentsInChildren<ModelRenderer>(SceneObject::Search::ActiveOnly))
        if (SceneObject* joint = model->GetJoint(name)) return joint;
    SceneObject* found = nullptr;
    figure.VisitSubtree(SceneObject::Search::ActiveOnly, [&](const SceneObject& object) {
        found = object.FindChild(name);
        return found && found->IsActive();
    });
    // Each visit overwrites `found`, so the last one may have left an inactive object in it.
    return found && found->IsActive() ? found : nullptr;
}
