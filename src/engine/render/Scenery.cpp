#include "engine/render/Scenery.hpp"
#include "engine/Engine.hpp"
#include "engine/render/Camera.hpp"

// Before drawing, so that who comes into view can still prepare for it.
Scenery::Scenery() { Engine::Get().onLayout.Add(this, &Scenery::Look); }

void Scenery::Add(Visual& visual)
{
    visual._place = _visuals.size();
    _visuals.push_back(&visual);
}

void Scenery::Remove(Visual& visual)
{
    _visuals.back()->_place = visual._place;
    _visuals[visual._place] = _visuals.back();
    _visuals.pop_back();
}

void Scenery::Look()
{
    const Camera* camera = Camera::Main();
    if (!camera) return;
    const Frustum view = camera->GetFrustum();
    std::vector<std::pair<Ref<Visual>, bool>> changes; // who hears of one may switch others off
    for (Visual* visual : _visuals) {
        const bool isSeen = camera->layers.Contains(visual->Owner().layer) && view.Intersects(visual->GetBounds());
        if (isSeen != visual->_isSeen) changes.emplace_back(visual, isSeen);
    }
    for (const auto& [visual, isSeen] : changes)
        if (visual && visual->IsLive()) visual->SetSeen(isSeen);
}

void Scenery::Collect(const Frustum& view, LayerMask layers, DrawQueue& queue) const
{
    for (const Visual* visual : _visuals)
        if (layers.Contains(visual->Owner().layer) && view.Intersects(visual->GetBounds())) visual->AddTo(queue);
}
