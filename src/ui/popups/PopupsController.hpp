#pragma once
#include "ui/UIElement.hpp"
#include "ui/popups/PopupExtensions.hpp"

/// Shows the popups that float over the game, as copies of its templates. `T` is always the exact class of a popup, not
/// a base class.
class PopupsController final : public UIElement {
public:
    DESCRIBED(PopupsController);

    /// Shows a copy of the first template of this class. `popupName`: only a template with this name.
    template <class T> PopupExtensions<T> RunPopup(float duration, Vector2 scale)
    {
        return RunPopup<T>("", duration, scale);
    }
    template <class T> PopupExtensions<T> RunPopup(std::string_view popupName, float duration, Vector2 scale)
    {
        const Popup* pattern = FindTemplate(typeid(T), popupName);
        return pattern ? RunPopup(duration, scale, static_cast<T&>(GetPopup(*pattern))) : nullptr;
    }
    /// Shows a popup that exists already.
    template <class T> PopupExtensions<T> RunPopup(float duration, Vector2 scale, T& popup)
    {
        Run(popup, duration, scale);
        return &popup;
    }
    /// Shows again the first popup of `reuseList` that meets the condition. If none does, calls `RunPopup`.
    template <class T, class Condition>
    PopupExtensions<T> RunWithReuse(float duration, Vector2 scale, const std::vector<Ref<T>>& reuseList,
                                    const Condition& reuseCondition)
    {
        for (const Ref<T>& popup : reuseList) {
            if (!popup || !reuseCondition(*popup)) continue;
            popup->ClearAllTweens();
            return RunPopup(duration, scale, *popup);
        }
        return RunPopup<T>(duration, scale);
    }

    template <class T> bool isPopupRunning() const { return !FindRunning(typeid(T)).empty(); }
    // These let popups of the class `T` fade.
    template <class T> void ClosePopup() ///< closes only the oldest popup
    {
        if (const auto running = FindRunning(typeid(T)); !running.empty()) ClosePopup(*running.front());
    }
    template <class T> void CloseAllPopups()
    {
        for (Popup* popup : FindRunning(typeid(T))) ClosePopup(*popup);
    }
    void ClosePopup(Popup& popup, bool instantly = false);

    // The pool
    Popup& GetPopup(const Popup& pattern);
    void CatchPopup(Popup* popup);

private:
    const Popup* FindTemplate(const std::type_info& type, std::string_view name) const;
    std::vector<Popup*> FindRunning(const std::type_info& type) const;
    void Run(Popup& popup, float duration, Vector2 scale);

    std::vector<Ref<Popup>> availablePopups; ///< the templates
    std::vector<Ref<Popup>> activePopups, catchedPopups;
};
