#include "engine/render/particles/Halo.hpp"
#include "engine/render/DrawQueue.hpp"
#include "engine/render/Sky.hpp"

DESCRIBE(Halo) { FIELDS(_color, _radius, _poolColor, _poolRadius, _height); }

Bounds Halo::GetLocalBounds() const
{
    const float reach = std::max(_radius, _poolRadius);
    return {{}, {reach, std::max(_radius, _height), reach}};
}

void Halo::AddTo(DrawQueue& queue) const
{
    constexpr float nightSun = 0.3f, daySun = 1.3f; // brightness of the sun between which lamps grow weaker
    constexpr float weakest = 0.16f;                // share of the glow that is left by day
    constexpr float smallestLamp = 0.5f;            // its scale: what is smaller still grows, and the shine with it
    if (queue.GetView().purpose != DrawQueue::Purpose::Picture) return;
    const float darkness = InverseLerp(daySun, nightSun, Sky::CurrentLight().sun.x);
    const auto dimmed = [](const Color& color, float strength) {
        return Color{color.r * strength, color.g * strength, color.b * strength, 0};
    };
    const Vector3 place = Owner().GetPosition();
    const float grown = Clamp01(Owner().GetScale().x / smallestLamp);
    queue.Add(Puff{.position = place, .radius = _radius * grown, .color = dimmed(_color, std::max(weakest, darkness))});
    if (_poolRadius > 0 && darkness > 0)
        queue.Add(Puff{.position = place - Vector3::up * (_height - 0.03f),
                       .radius = _poolRadius * grown,
                       .color = dimmed(_poolColor, darkness),
                       .liesOnGround = true});
}
