/*
 * Turns world positions into points on the canvas once, then lets the cursor loop along them; a
 * camera that moves later does not change the path.
 */
#include "spare/ui/tutors/FingerPathTutor.hpp"
#include "engine/canvas/Group.hpp"
#include "engine/render/Camera.hpp"
#include "kernel/canvas/UIUtilities.hpp"

DESCRIBE(FingerPathTutor) { FIELDS(pathCursorCanvas, pathCursor); }

void FingerPathTutor::ShowFingerPath(std::vector<Vector3> worldPositions, std::function<void()> onUpdate,
                                     std::function<void()> onStepComplete)
{
    constexpr float speed = 150; // units a second
    if (worldPositions.empty()) return;
    // `Show` has to find this group already in place, since it is what fades in.
    if (pathCursorCanvas) canvas = pathCursorCanvas;
    Show();
    for (Vector3& point : worldPositions) {
        const Vector2 shown = UIUtilities::WorldToCanvasPoint(*pathCursor->GetParent(), point, *Ref(Camera::Main()));
        point = {shown.x, shown.y, 0};
    }
    Tween& loop = LoopAlong(*pathCursor, worldPositions, speed);
    if (onUpdate) loop.OnUpdate(std::move(onUpdate));
    if (onStepComplete) loop.OnPass(std::move(onStepComplete));
}
