#pragma once
#include "ui/UIElements.hpp"

/// Makes windows from their templates when they are needed, and destroys them afterwards. Found through
/// `DiNodeExternal`.
class UIElementLoader final : public Component {
public:
    DESCRIBED(UIElementLoader);
    Event<UIElement*> OnLoadElement;

    /// Each call makes a new instance. Returns none when there is no such template.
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
    /// `name`: the name of the template, followed by "(Clone)".
    template <class T> T* FindInstanced(std::string_view name = {}) const { return _instanced.Find<T>(name); }

    /// Destroys a window at once or, with `hide`, after hiding it.
    void Unload(UIElement& instance, bool hide = true);
    template <class T> void Unload(std::string_view name = {}, bool hide = true)
    {
        for (T* instance : _instanced.FindAll<T>(name)) Unload(*instance, hide);
    }

    // After `Add`, the `UIManager` finds the element, too. After `Remove`, it no longer does.
    void Add(UIElement& element);
    void Remove(const UIElement& element);

private:
    std::vector<Ref<UIElement>> _templateElements;
    UIElements _instanced;
};
