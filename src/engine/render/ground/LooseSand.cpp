/*
 * Holds a grid of sand heights and the thickness they scale to, refits its bounds when either is
 * set, and queues itself for pictures and shadows only.
 */
#include "engine/render/ground/LooseSand.hpp"
#include "engine/render/DrawQueue.hpp"

DESCRIBE(LooseSand) {}

void LooseSand::SetHeights(int columns, int rows, std::vector<std::uint8_t> heights)
{
    if (heights.size() != std::size_t(columns) * std::size_t(rows))
        throw std::invalid_argument("The heights of loose sand don't fill its area");
    _columns = columns;
    _rows = rows;
    _heights = std::move(heights);
    // Raised only here: a new thickness leaves the heights, and so their version, as they are.
    ++_version;
    ResizeBounds();
}

void LooseSand::SetThickness(float thickness)
{
    _thickness = thickness;
    ResizeBounds();
}

Bounds LooseSand::GetLocalBounds() const
{
    // At 4 samples per metre, 8 columns are 2 m wide.
    return Bounds::FromCorners({}, {float(_columns) / samplesPerMetre, _thickness, float(_rows) / samplesPerMetre});
}

void LooseSand::AddTo(DrawQueue& queue) const
{
    using enum DrawQueue::Purpose;
    const DrawQueue::Purpose purpose = queue.GetView().purpose;
    if ((purpose == Picture || purpose == Shadow) && _columns > 1 && _rows > 1) queue.Add(*this);
}
