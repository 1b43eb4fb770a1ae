#pragma once
#include "ui/UIElements.hpp"

/// Makes windows of their templates when they are needed, and ends them again. The scene registers it in the locator.
class UIElementLoader final : public Component {
public:
    DESCRIBED(UIElementLoader);
    Event<UIElement*> OnLoadElement;

    /// Makes another instance each time; none when there is no such template.
    template <class T> T* Load(std::string_view name = {}, bool show = true)
    {
        const T* pattern = UIElements(_templateElements).Find<T>(name);
        if (!pattern) return nullptr;
        T* const instance = pattern->Owner().Copy(&Owner()).template GetComponent<T>();
        if (show) instance->Show();
        Add(*instance);
        OnLoadElement(instance);
        return instance;
    }
    /// Its name is that of its template and "(Clone)".
    template <class T> T* FindInstanced(std::string_view name = {}) const { return _instanced.Find<T>(name); }

    /// Ends a window: with `hide` when it closes, else at once.
    void Unload(UIElement& instance, bool hide = true);
    template <class T> void Unload(std::string_view name = {}, bool hide = true)
    {
        for (T* instance : _instanced.FindAll<T>(name)) Unload(*instance, hide);
    }

    // Keep the manager's list in step
    void Add(UIElement& element);
    void Remove(const UIElement& element);

private:
    std::vector<Ref<UIElement>> _templateElements;
    UIElements _instanced;
};
