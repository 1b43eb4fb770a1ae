#pragma once
#include "ui/UIElements.hpp"

class Canvas;

/// Finds the parts of the scene's interface, which all lie below it in the hierarchy.
class UIManager final : public Component {
public:
    DESCRIBED(UIManager);
    static constexpr int order = -1000;

    static Ref<UIManager> GetInstance(); ///< returns none in a scene without an interface
    /// The first part of this class and name; an empty name fits all. May return none. The scene's own parts come
    /// before parts that were loaded later.
    template <class T> static Ref<T> GetModule(std::string_view moduleName = {})
    {
        const Ref manager = GetInstance();
        return manager ? manager->GetModuleDirect<T>(moduleName) : nullptr;
    }
    template <class T> T* GetModuleDirect(std::string_view moduleName = {}) const
    {
        return _modules.Find<T>(moduleName);
    }
    template <class T> std::vector<T*> GetModulesDirect() const { return _modules.FindAll<T>(); }

    void AddElement(UIElement& element) { _modules.Add(element); }
    void RemoveElement(const UIElement& element) { _modules.Remove(element); }

    // The canvas over the whole screen
    Ref<Canvas> mainCanvas;
    Ref<Element> mainCanvasRect;

protected:
    void OnWake() override;

private:
    UIElements _modules;
};
