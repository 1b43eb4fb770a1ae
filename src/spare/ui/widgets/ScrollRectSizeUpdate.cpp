/*
 * Derives the height of scrolled content from the number of its slots, on waking and again
 * whenever that number changes. Each resize also resets the scroll position. Enabling the
 * component can additionally bring the first usable slot into view. Content and scroll view must
 * both be assigned, as they are used without a check.
 */
#include "engine/canvas/controls/ScrollView.hpp"
#include "engine/canvas/layout/Layout.hpp"
#include "kernel/canvas/ScrollRectExtension.hpp"
#include <algorithm>

/// Makes the content of a scroll view as high as its slots need.
class ScrollRectSizeUpdate final : public Component {
public:
    DESCRIBED(ScrollRectSizeUpdate);
    void UpdateSize()
    {
        _currentChildCount = GetCountSlots();
        // With the default values, 5 slots give 500 units, while 2 slots give 200 and are raised
        // to 340.3.
        const float height = std::max(_slotSize * float(_currentChildCount) + float(_addCountSlots), _minY);
        _scrollContent->SetSize({_scrollContent->GetSize().x, height});
        // The slots are arranged before the scroll position is set, so that it applies to content
        // that already has its new size.
        Layout::ArrangeNow(*_scrollContent);
        _scrollRect->SetVerticalPosition(1);
    }
    /// The first slot comes to the upper edge of the view.
    void SnapToFirst()
    {
        // Children that are inactive or have no `Element` are passed over; if none is left, the
        // view stays where it is.
        for (const auto& child : _scrollContent->Owner().GetChildren())
            if (const Element* slot = child->GetComponent<Element>(); slot && child->IsActive()) {
                ScrollRectExtension::SnapToY(*_scrollRect, *slot);
                return;
            }
    }
    int GetCountSlots() const
    {
        const auto& children = _scrollContent->Owner().GetChildren();
        return int(std::count_if(children.begin(), children.end(),
                                 [this](const auto& child) { return _includeDisableSlots || child->IsActive(); }));
    }

protected:
    void OnWake() override { UpdateSize(); }
    void OnEnabled() override
    {
        if (_snapToFirstElementOnEnable) SnapToFirst();
    }
    void OnFrame() override
    {
        // Only the count is watched: if one slot goes as another comes, neither size nor scroll
        // position changes.
        if (GetCountSlots() != _currentChildCount) UpdateSize();
    }

private:
    bool _includeDisableSlots = false;
    bool _snapToFirstElementOnEnable = true;
    float _slotSize = 100;  ///< units
    int _addCountSlots = 0; ///< units that come on top
    float _minY = 340.3f;   ///< units that it is high at least
    Ref<Element> _scrollContent;
    Ref<ScrollView> _scrollRect;

    int _currentChildCount = 0;
};
DESCRIBE(ScrollRectSizeUpdate)
{
    FIELDS(_includeDisableSlots, _snapToFirstElementOnEnable, _slotSize, _addCountSlots, _minY, _scrollContent,
           _scrollRect);
    OPERATIONS(UpdateSize, SnapToFirst);
}
