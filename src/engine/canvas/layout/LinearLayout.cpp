/*
 * Measures and places children in a row or column. Along `_direction` their lengths and the gaps
 * add up; across it the longest child counts and each one is aligned by itself. Measuring and
 * placing share `GetLength`, except that children which fill the room are placed with a length
 * taken from the element.
 */
#include "engine/canvas/layout/LinearLayout.hpp"
#include <algorithm>
#include <numeric>

DESCRIBE(LinearLayout) { FIELDS(_spacing, _childWidth, _childHeight); }
DESCRIBE(HorizontalLayout) {}
DESCRIBE(VerticalLayout) {}

void LinearLayout::SetSpacing(float spacing)
{
    if (std::exchange(_spacing, spacing) != spacing) ArrangeSoon();
}

float LinearLayout::GetLength(const Element& child, Axis axis) const
{
    // `Fill` is measured like `Fit`, so the content length tells how much room is needed, not how
    // much there is.
    return GetChildSize(axis) == ChildSize::Keep ? GetAlong(axis, child.GetSize()) : child.GetNeededLength(axis);
}

float LinearLayout::GetContentLength(Axis axis, const std::vector<Element*>& children) const
{
    float length = 0;
    for (const Element* child : children)
        length = axis == _direction ? length + GetLength(*child, axis) : std::max(length, GetLength(*child, axis));
    if (axis == _direction && !children.empty()) length += _spacing * float(children.size() - 1);
    return length + GetPaddingAround(axis);
}

void LinearLayout::Arrange(Axis axis, const std::vector<Element*>& children)
{
    const bool fills = GetChildSize(axis) == ChildSize::Fill;
    const float inner = GetInnerLength(axis);
    if (axis != _direction) {
        for (Element* child : children) {
            const float length = fills ? inner : GetLength(*child, axis);
            Put(*child, axis, GetPaddingBefore(axis) + (inner - length) * GetAlignment(axis), length);
        }
        return;
    }
    const float gaps = _spacing * float(children.size() - 1);
    // With 320 units, 3 children and gaps of 10, each child gets (320 - 20) / 3 = 100.
    const float share = std::max(0.f, (inner - gaps) / float(children.size()));
    std::vector<float> lengths;
    for (const Element* child : children) lengths.push_back(fills ? share : GetLength(*child, axis));
    const float free = inner - gaps - std::accumulate(lengths.begin(), lengths.end(), 0.f);
    // `free` falls below 0 when the children need too much: 140 units centred in 100 begin 20
    // before the padding's inner edge.
    float offset = GetPaddingBefore(axis) + free * GetAlignment(axis);
    for (std::size_t i = 0; i < children.size(); ++i) {
        Put(*children[i], axis, offset, lengths[i]);
        offset += lengths[i] + _spacing;
    }
}
