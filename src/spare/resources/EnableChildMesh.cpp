#include "engine/physics/Collider.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "resources/nodes/ExtractableResource.hpp"

/// Below a resource node: shows one of its models at a time, the next with each step that breaks. The node's events
/// call it.
class EnableChildMesh final : public Component {
public:
    DESCRIBED(EnableChildMesh);

    void OnStepDestructed(SceneObject* step) { ShowOnly(step->GetSiblingIndex() + 1); }

    void DisableColliders()
    {
        if (!_disableCollider) return;
        for (Collider* collider : Owner().GetComponentsInChildren<Collider>(SceneObject::Search::All))
            collider->SetEnabled(false);
    }

    void OnReset()
    {
        constexpr float seconds = 0.35f;
        Owner().SetActive(true);
        Tween::Scale(Owner(), 1, seconds).From(0.0f);
        ShowOnly(0);
    }

protected:
    void OnWake() override
    {
        const auto found = Owner().GetComponentsInChildren<ModelRenderer>(SceneObject::Search::All);
        _renderers.assign(found.begin(), found.end());
        for (const auto& renderer : _renderers) renderer->Owner().SetActive(true);
        ShowOnly(_dontDisableLast ? -1 : 0);
    }

    void OnFirstFrame() override
    {
        constexpr float secondsUntilLoaded = 0.5f;
        if (!_dontDisableLast || _renderers.empty()) return;
        Tween::Call(*this, secondsUntilLoaded, [this] {
            const auto* const resource = Owner().GetComponentInParent<ExtractableResource>();
            (resource && resource->IsFelled() ? _renderers.back() : _renderers.front())->SetEnabled(true);
        }).Unscaled();
    }

private:
    void ShowOnly(int index)
    {
        for (int i = 0; i < int(_renderers.size()); ++i) _renderers[i]->SetEnabled(i == index);
    }

    // Authored
    bool _dontDisableLast = false; ///< the last model is that of the felled node, and shows when it loads so
    bool _disableCollider = false; ///< whether `DisableColliders` does

    std::vector<Ref<ModelRenderer>> _renderers;
};

DESCRIBE(EnableChildMesh)
{
    FIELDS(_dontDisableLast, _disableCollider);
    OPERATIONS(OnStepDestructed, DisableColliders, OnReset);
}
