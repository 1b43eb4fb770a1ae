#include "engine/object/Routines.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "navigation/DisableCollidersIfPlayerInside.hpp"
#include "resources/nodes/ExtractableResource.hpp"

/// Below a resource node: shows one of its models at a time, the next with each step that breaks. The node's events
/// call it.
class EnableChildMesh final : public Component {
public:
    DESCRIBED(EnableChildMesh);

    void OnStepDestructed(SceneObject* step) { ShowAfter(step->Require<ExtractableResource_Step>().GetIndex() + 1); }
    void DisableColliders() { SetCollidersEnabled(false); }

    void OnReset()
    {
        constexpr float seconds = 0.35f;
        Owner().SetActive(true);
        Tween::Scale(Owner(), 1, seconds).From(0.0f);
        ShowOnly(0);
        SetCollidersEnabled(true);
        using Solid = DisableCollidersIfPlayerInside; // somebody who stands there would be walled in
        ::StartRoutine(*this, Solid::LetPlayerOut(Solid::FindSolidColliders(Owner(), SceneObject::Search::All)));
    }

protected:
    void OnWake() override
    {
        const auto found = Owner().GetComponentsInChildren<ModelRenderer>(SceneObject::Search::All);
        _renderers.assign(found.begin(), found.end());
        for (const auto& renderer : _renderers) renderer->Owner().SetActive(true);
        ShowOnly(0);
    }

    /// The node above it has read its record by now.
    void OnFirstFrame() override
    {
        const auto* const node = Owner().GetComponentInParent<ExtractableResource>();
        if (!node) return;
        const ExtractableResource_Step* const next = node->GetFirstAliveStep();
        ShowAfter(next ? next->GetIndex() : node->StepsParentChildsCount());
    }

private:
    void ShowAfter(int brokenSteps)
    {
        const int last = int(_renderers.size()) - 1;
        ShowOnly(_dontDisableLast ? std::min(brokenSteps, last) : brokenSteps);
    }

    void ShowOnly(int index)
    {
        for (int i = 0; i < int(_renderers.size()); ++i) _renderers[i]->SetEnabled(i == index);
    }

    void SetCollidersEnabled(bool isEnabled)
    {
        if (!_disableCollider) return;
        for (Collider* collider : Owner().GetComponentsInChildren<Collider>(SceneObject::Search::All))
            collider->SetEnabled(isEnabled);
    }

    // Authored
    bool _dontDisableLast = false; ///< the last model also stays when the node is felled
    bool _disableCollider = false; ///< whether `DisableColliders` does, until the node is back

    std::vector<Ref<ModelRenderer>> _renderers;
};

DESCRIBE(EnableChildMesh)
{
    FIELDS(_dontDisableLast, _disableCollider);
    OPERATIONS(OnStepDestructed, DisableColliders, OnReset);
}
