/*
 * Loops the cursor along a fixed closed curve, and puts it back at the start when the overlay is
 * disabled.
 */
#include "spare/ui/tutors/InfinityTutor.hpp"
#include "engine/canvas/Element.hpp"

DESCRIBE(InfinityTutor)
{
    FIELDS(infinityCursor);
    OPERATIONS(InfinityCursor);
}

static constexpr Vector2 startOfEight{52.2f, -56.5f};

void InfinityTutor::InfinityCursor()
{
    constexpr float speed = 200; // units a second
    // First and last point are the same, so a new round starts without a jump.
    std::vector<Vector3> eight{{}, {35, 35, 0}, {0, 60, 0}, {-90, 0, 0}, {-125, 35, 0}, {-90, 60, 0}, {}};
    for (Vector3& point : eight) point += {startOfEight.x, startOfEight.y, 0};
    Show();
    LoopAlong(*infinityCursor, eight, speed);
}

void InfinityTutor::OnDisabled()
{
    LoopingTutor::OnDisabled();
    if (infinityCursor) infinityCursor->SetAnchoredPosition(startOfEight);
}
