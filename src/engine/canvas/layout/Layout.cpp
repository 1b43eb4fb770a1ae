/*
 * Collects layouts that need arranging and handles them together when the engine signals
 * `onLayout`, or at once through `ArrangeNow`. A layout enters the shared queue through
 * `ArrangeSoon`; the queue then calls its `Arrange`, which measures and places the children along
 * x and then y with the methods of the derived class. Whatever is queued meanwhile gets a further
 * round, up to a limit.
 */
#include "engine/canvas/layout/Layout.hpp"
#include "engine/Engine.hpp"
#include "engine/object/Guard.hpp"
#include <algorithm>

DESCRIBE(Padding) { FIELDS(left, right, top, bottom); }
DESCRIBE(Layout) { FIELDS(_padding, _horizontal, _vertical, _fitsWidth, _fitsHeight); }

/// The layouts that something has changed for.
class Layout::Queue final : public Object {
public:
    Queue()
    {
        Engine::Get().onLayout.Add(this, [this] { Run(Sleepers::Wait); });
    }
    void Add(Layout& layout) { _waiting.emplace_back(&layout); }

    enum class Sleepers { Wait, Run };
    void Run(Sleepers sleepers)
    {
        constexpr int mostRounds = 32; // each level of nesting takes one or two
        for (int round = 0; !_waiting.empty(); ++round) {
            // The list is taken away first, because arranging can call `ArrangeSoon`, which
            // appends to `_waiting` and would disturb the loop below.
            std::vector<Ref<Layout>> due = std::exchange(_waiting, {});
            std::erase_if(due, [](const Ref<Layout>& layout) { return !layout; });
            SortByDepth(due);
            for (const Ref<Layout>& layout : due) {
                const bool runs = sleepers == Sleepers::Run || layout->IsLive();
                // Rounds 0 to 31 arrange; round 32 only clears the flags, so that nothing new is
                // queued and the loop ends.
                if (runs && round < mostRounds) Guard(*layout, [&] { layout->Arrange(); });
                // Cleared only after arranging, so a layout that calls `ArrangeSoon` on itself
                // meanwhile is not queued again. Those skipped leave the queue as well;
                // `OnEnabled` brings them back.
                layout->_isWaiting = false;
            }
            if (round == mostRounds) Log::Error("These sizes never come to rest", due.front().Get());
        }
    }

private:
    /// The innermost first: those around them ask how large they have become.
    static void SortByDepth(std::vector<Ref<Layout>>& layouts)
    {
        std::vector<std::pair<int, Ref<Layout>>> byDepth;
        for (const Ref<Layout>& layout : layouts) {
            int depth = 0;
            // The owner counts too: an object without a parent has depth 1, its grandchild has 3
            // and goes first.
            for (const SceneObject* object = &layout->Owner(); object; object = object->GetParent()) ++depth;
            byDepth.emplace_back(depth, layout);
        }
        std::stable_sort(byDepth.begin(), byDepth.end(), [](auto& a, auto& b) { return a.first > b.first; });
        for (std::size_t i = 0; i < layouts.size(); ++i) layouts[i] = byDepth[i].second;
    }

    std::vector<Ref<Layout>> _waiting;
};

void Layout::SetPadding(const Padding& padding)
{
    if (padding == _padding) return;
    _padding = padding;
    ArrangeSoon();
}

void Layout::ArrangeSoon()
{
    if (std::exchange(_isWaiting, true)) return;
    Engine::Get().Shared<Queue>().Add(*this);
}

void Layout::ArrangeNow(const Element& element)
{
    for (Layout* layout : element.Owner().GetComponentsInChildren<Layout>(SceneObject::Search::All))
        layout->ArrangeSoon();
    // This empties the whole queue, so layouts that wait elsewhere are arranged now too.
    Engine::Get().Shared<Queue>().Run(Queue::Sleepers::Run);
}

void Layout::Arrange()
{
    Element& element = GetElement();
    const std::vector<Element*> children = GetChildren();
    Vector2 contentSize;
    for (Axis axis : {Axis::X, Axis::Y}) { // the height of a text follows from its width
        const float length = Along(axis, contentSize) = GetContentLength(axis, children);
        // The new size must be set before the children are placed, since `GetInnerLength` and
        // `Put` measure the element.
        if (axis == Axis::X ? _fitsWidth : _fitsHeight) {
            Vector2 size = element.GetSize();
            Along(axis, size) = length;
            element.SetSize(size);
        }
        Arrange(axis, children);
    }
    if (contentSize == _contentSize) return;
    _contentSize = contentSize;
    element.MarkContentChanged();
}

std::vector<Element*> Layout::GetChildren() const
{
    std::vector<Element*> children;
    for (const auto& object : Owner().GetChildren()) {
        Element* child = object->IsActive() ? object->GetComponent<Element>() : nullptr;
        if (child && child->IsInLayout()) children.push_back(child);
    }
    return children;
}

float Layout::GetPaddingAround(Axis axis) const
{
    return axis == Axis::X ? _padding.left + _padding.right : _padding.top + _padding.bottom;
}

float Layout::GetInnerLength(Axis axis) const
{
    return GetAlong(axis, GetElement().GetSize()) - GetPaddingAround(axis);
}

void Layout::Put(Element& child, Axis axis, float offset, float length) const
{
    const Rect rect = GetElement().GetRect();
    Rect place = child.GetRectInParent();
    // y points up, but offsets count from the upper edge: in a rect from 0 to 100, offset 10 and
    // length 30 put the child's lower edge at 60.
    Along(axis, place.position) = axis == Axis::X ? rect.position.x + offset : rect.Max().y - offset - length;
    Along(axis, place.size) = length;
    child.SetRectInParent(place);
}
