#pragma once
#include "ui/UIElement.hpp"

class DropDown;

/// The developer's window of many pages. It opens at the page that was open last.
class UiDebugBook final : public UIElement {
public:
    DESCRIBED(UiDebugBook);
    void CloseBook();

protected:
    void OnWake() override;
    void OnEnabled() override;

private:
    void CreatePage(int id);

    std::vector<Ref<SceneObject>> _pages; ///< templates
    Ref<DropDown> _dropdown;
    Ref<SceneObject> _pageParent;

    Ref<SceneObject> _instancedPage;
};
