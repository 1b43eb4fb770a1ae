/*
 * Holds the visuals that are switched on and chooses what a drawing pass needs, by layer and by
 * whether their bounds meet a frustum. The collecting methods set the opacity or paint on the
 * queue first and then let each chosen visual add itself, so the visual need not know about
 * either. Before drawing, Look compares what the main camera sees with what each visual was last
 * told, and reports the differences.
 */
#include "engine/render/Scenery.hpp"
#include "engine/Engine.hpp"
#include "engine/render/Camera.hpp"
#include "engine/render/ClearView.hpp"
#include "engine/render/DrawQueue.hpp"
#include "engine/render/OutlineEffect.hpp"
#include "engine/render/particles/ParticleSystem.hpp"

// Before drawing, so that who comes into view can still prepare for it.
Scenery::Scenery() { Engine::Get().onLayout.Add(this, &Scenery::Look); }

void Scenery::Add(Visual& visual)
{
    // Each visual knows its index in the list, so that Remove needs no search.
    visual._place = _visuals.size();
    _visuals.push_back(&visual);
}

void Scenery::Remove(Visual& visual)
{
    // The last visual moves into the gap and takes over its index; this also works when the
    // removed one is itself the last. The order of the list may change, and the visual must be in
    // it.
    _visuals.back()->_place = visual._place;
    _visuals[visual._place] = _visuals.back();
    _visuals.pop_back();
}

static bool IsInView(const Visual& visual, const Frustum& view, LayerMask layers)
{
    return layers.Contains(visual.Owner().layer) && view.Intersects(visual.GetBounds());
}

bool Scenery::IsInMainView(const Visual& visual)
{
    const Camera* camera = Camera::Main();
    return camera && IsInView(visual, camera->GetFrustum(), camera->layers);
}

void Scenery::Look()
{
    const Camera* camera = Camera::Main();
    if (!camera) return;
    const Frustum view = camera->GetFrustum();
    std::vector<std::pair<Ref<Visual>, bool>> changes; // who hears of one may switch others off
    for (Visual* visual : _visuals) {
        // Without listeners the stored state is not kept up to date; Visual::IsSeen then works it
        // out when asked.
        if (!visual->onSeen.HasListeners()) continue;
        const bool isSeen = IsInView(*visual, view, camera->layers);
        if (isSeen != visual->_isSeen) changes.emplace_back(visual, isSeen);
    }
    for (const auto& [visual, isSeen] : changes)
        if (visual && visual->IsLive()) visual->SetSeen(isSeen);
}

void Scenery::Collect(const Frustum& view, LayerMask layers, DrawQueue& queue, const ClearView* clearView) const
{
    for (const Visual* visual : _visuals) {
        if (!IsInView(*visual, view, layers)) continue;
        // Set anew for each visual, or it would take over the opacity of the one before.
        queue.opacity = clearView ? clearView->GetOpacity(*visual) : 1;
        visual->AddTo(queue);
    }
}

void Scenery::CollectShadows(const Frustum& view, LayerMask layers, Vector3 toSun, DrawQueue& queue) const
{
    constexpr float drop = 1.5f;      // metres below a thing's foot that its shadow may reach
    constexpr float lowestSun = 0.1f; // or shadows would have no end
    const Frustum sunView(queue.GetView().worldToClip);
    for (const Visual* visual : _visuals) {
        // What lies outside the sun's view has no place in the shadow picture.
        if (!IsInView(*visual, sunView, layers)) continue;
        Bounds reach = visual->GetBounds();
        // The way from the thing to the far end of its shadow. For a height of 2 and toSun.y = 0.5
        // it is (2 + 1.5) / 0.5 = 7 times the sun's direction, backwards, which drops 3.5 metres.
        // At toSun.y = 0.05 the limit of 0.1 makes it 35 instead of 70.
        const Vector3 shadow = toSun * -((reach.Size().y + drop) / std::max(toSun.y, lowestSun));
        // The box now spans both thing and shadow, so that a thing outside the picture still
        // counts when its shadow falls into it.
        reach.Encapsulate(Bounds{reach.center + shadow, reach.extents});
        if (view.Intersects(reach)) visual->AddTo(queue);
    }
}

void Scenery::CollectOutlined(const Frustum& view, LayerMask layers, DrawQueue& queue) const
{
    for (const Ref<OutlineEffect>& outline : OutlineEffect::GetLive()) {
        // Must be set before the visuals add themselves, and again for each outline.
        queue.paint = outline->color;
        for (const Visual* visual : outline->Owner().GetComponentsInChildren<Visual>(SceneObject::Search::ActiveOnly)) {
            const bool isThrown = dynamic_cast<const ParticleSystem*>(visual);
            if (visual->IsLive() && !isThrown && IsInView(*visual, view, layers)) visual->AddTo(queue);
        }
    }
}
