/*
 * Builds one box collider at the first frame, as a new child object that encloses the bounds of
 * the visuals found. Active visuals below come first; only if there are none are those of its
 * ancestors used, and without any no box is made.
 */
#include "engine/physics/BoxCollider.hpp"
#include "engine/render/Visual.hpp"

/// Puts a solid box around what is shown below it, or else above it.
class CreateColliderFromBounds final : public Component {
public:
    DESCRIBED(CreateColliderFromBounds);

protected:
    void OnFirstFrame() override
    {
        constexpr float thinnest = 0.1f;
        const std::vector<Visual*> visuals = FindVisuals();
        if (visuals.empty()) return;
        // Starts from a real visual's box, so that no unrelated point, such as the origin, is
        // enclosed.
        Bounds bounds = visuals.front()->GetBounds();
        for (const Visual* visual : visuals) bounds.Encapsulate(visual->GetBounds());

        SceneObject& box = SceneObject::Create("colliderObj");
        // Raising the centre by half the added height keeps the bottom in place: 2 metres plus 1
        // give a box 3 high, with its centre 0.5 higher.
        box.SetPosition(bounds.center + Vector3::up * _addSizeY / 2);
        box.SetParent(&Owner());
        const Vector3 size = bounds.extents * 2 * Vector3{_horizontalSizeMultiplier, 1, _horizontalSizeMultiplier};
        // A flat visual, such as a plane, still gets a box 0.1 metres thick.
        box.AddComponent<BoxCollider>().SetBox({}, Max(size + Vector3::up * _addSizeY, Vector3::one * thinnest));
    }

private:
    std::vector<Visual*> FindVisuals() const
    {
        std::vector<Visual*> visuals = Owner().GetComponentsInChildren<Visual>(SceneObject::Search::ActiveOnly);
        if (!visuals.empty()) return visuals;
        // Climbs to the root and gathers from each ancestor, without stopping at the first that
        // has visuals.
        for (const SceneObject* above = Owner().GetParent(); above; above = above->GetParent())
            std::ranges::copy(above->GetComponents<Visual>(), std::back_inserter(visuals));
        return visuals;
    }

    float _addSizeY = 0; ///< metres, upwards
    float _horizontalSizeMultiplier = 1;
};
DESCRIBE(CreateColliderFromBounds) { FIELDS(_addSizeY, _horizontalSizeMultiplier); }
