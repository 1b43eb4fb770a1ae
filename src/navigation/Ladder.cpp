/*
 * Switches off a ladder's helper objects at the first frame, and picks the ladder end nearer in
 * height to a position.
 */
#include "navigation/Ladder.hpp"
#include "engine/data/Layers.hpp"

DESCRIBE(Ladder) { FIELDS(_topPoint, _bottomPoint, _height, _navmeshObjects); }

void Ladder::OnFirstFrame()
{
    const int navigation = Layers::Find("Navigation");
    for (const auto& object : _navmeshObjects)
        if (object->layer != navigation) object->SetActive(false);
}

SceneObject& Ladder::GetClosestPoint(Vector3 position) const
{
    const auto gap = [&](const Ref<SceneObject>& end) { return std::abs(end->GetPosition().y - position.y); };
    // With ends at 0 and 3.5, height 2 gives gaps of 2 and 1.5, so the top wins.
    return gap(_topPoint) < gap(_bottomPoint) ? *_topPoint : *_bottomPoint;
}
