#pragma once
#include "ui/UIElements.hpp"
#include <deque>

/// Lets the popups directly below its object open one after the other.
class UIPopupsParent final : public Component {
public:
    DESCRIBED(UIPopupsParent);

    /// Waits until all earlier popups have closed. Then gives the popup of class T to `action`, which has to show it.
    template <class T> void Show(std::function<void(T&)> action)
    {
        T* const popup = _popups.Find<T>();
        if (!popup) return LogMissing(typeid(T));
        _showCallbacks.push_back([popup = Ref<T>(popup), action = std::move(action)] {
            if (popup && action) action(*popup);
        });
    }
    bool HasActivePopup() const;
    /// Whether no popup is open, waiting or expected.
    bool CanCallWaitCallback() const;
    /// Announces that a popup will open within `expectedTime` seconds.
    void ExpectedToOpenPopup(float expectedTime = 1);
    /// Calls `callback` at once if `CanCallWaitCallback` is true, otherwise after the last popup has closed.
    void WaitForAllPopupsToClose(const Object& waiting, std::function<void()> callback);

protected:
    void OnWake() override;
    void OnAfterFrame() override;

private:
    static void LogMissing(const std::type_info& type);

    UIElements _popups;
    std::deque<std::function<void()>> _showCallbacks;
    Event<> onWaitForAllPopupsToCloseCallback;
    float _expectedOpenPopupTime = 0; ///< seconds left
};
