/*
 * Makes the first manager to wake the shared one and lists the elements below it; another that
 * wakes meanwhile destroys its own object.
 */
#include "ui/UIManager.hpp"
#include "engine/canvas/Canvas.hpp"
#include "engine/object/Live.hpp"

DESCRIBE(UIManager) { FIELDS(mainCanvas, mainCanvasRect); }

Ref<UIManager> UIManager::GetInstance() { return Live<UIManager>(); }

void UIManager::OnWake()
{
    if (GetInstance()) return Owner().DestroyNow();
    Live<UIManager>() = this;
    for (UIElement* element : Owner().GetComponentsInChildren<UIElement>(SceneObject::Search::All))
        AddElement(*element);
}
