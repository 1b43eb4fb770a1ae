/*
 * Each time it is switched on, a routine waits two frames and then snaps the view to the first
 * usable row. Switching off stops a routine that is still waiting.
 */
#include "engine/canvas/Element.hpp"
#include "engine/canvas/controls/ScrollView.hpp"
#include "kernel/canvas/ScrollRectExtension.hpp"

/// A list is back at its first row whenever it is switched on.
class ScrollRectPositionResetter final : public Component {
public:
    DESCRIBED(ScrollRectPositionResetter);

protected:
    void OnEnabled() override
    {
        if (_resetOnEnable) StartRoutine(ResetOnceLaidOut());
    }
    void OnDisabled() override { StopAllRoutines(); }

private:
    Routine ResetOnceLaidOut()
    {
        // The rows need their places from the layout before one of them can be snapped to.
        co_await NextFrame{};
        co_await NextFrame{};
        // Inactive children and those without an `Element` are passed over.
        for (const auto& child : _scrollRect->GetContent()->Owner().GetChildren())
            if (const auto* const row = child->GetComponent<Element>(); row && child->IsActive()) {
                ScrollRectExtension::SnapToY(*_scrollRect, *row);
                break;
            }
    }

    bool _resetOnEnable = true;
    Ref<ScrollView> _scrollRect;
};
DESCRIBE(ScrollRectPositionResetter) { FIELDS(_resetOnEnable, _scrollRect); }
