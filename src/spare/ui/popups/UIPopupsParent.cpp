/*
 * Queues the opening of popups and runs at most one opening a frame, and only while no popup is
 * active. Callers who wait for the end are held in an event until the queue is empty, no popup is
 * active and the expected time has run out.
 */
#include "spare/ui/popups/UIPopupsParent.hpp"
#include "engine/platform/Log.hpp"
#include "engine/time/Time.hpp"
#include <algorithm>

DESCRIBE(UIPopupsParent) {}

void UIPopupsParent::OnWake()
{
    for (const auto& child : Owner().GetChildren())
        if (UIElement* popup = child->GetComponent<UIElement>()) _popups.Add(*popup);
}

void UIPopupsParent::LogMissing(const std::type_info& type)
{
    Log::Error("not found popup " + TypeInfo::ReadableName(type));
}

void UIPopupsParent::OnAfterFrame()
{
    if (!_showCallbacks.empty() && !HasActivePopup()) {
        // Taken out of the queue before the call, so `show` itself may queue more popups.
        const std::function<void()> show = std::move(_showCallbacks.front());
        _showCallbacks.pop_front();
        show();
    }
    if (_expectedOpenPopupTime > 0) _expectedOpenPopupTime -= Time::Delta();
    // The exchange empties the event first: each callback is called once, and one that opens a
    // popup and waits again lands in the fresh event.
    if (CanCallWaitCallback()) std::exchange(onWaitForAllPopupsToCloseCallback, {}).RaiseGuarded();
}

bool UIPopupsParent::HasActivePopup() const
{
    const std::vector<UIElement*> popups = _popups.FindAll<UIElement>();
    return std::any_of(popups.begin(), popups.end(),
                       [](const UIElement* popup) { return popup->Owner().IsActiveInHierarchy(); });
}

bool UIPopupsParent::CanCallWaitCallback() const
{
    return _expectedOpenPopupTime <= 0 && _showCallbacks.empty() && !HasActivePopup();
}

void UIPopupsParent::ExpectedToOpenPopup(float expectedTime)
{
    // With 2 seconds left, an announcement of 1 second changes nothing.
    _expectedOpenPopupTime = std::max(_expectedOpenPopupTime, expectedTime);
}

void UIPopupsParent::WaitForAllPopupsToClose(const Object& waiting, std::function<void()> callback)
{
    if (CanCallWaitCallback())
        callback();
    else
        onWaitForAllPopupsToCloseCallback.Add(&waiting, std::move(callback));
}
