#include "ui/UIManager.hpp"
#include "engine/Engine.hpp"
#include "engine/canvas/Canvas.hpp"

DESCRIBE(UIManager) { FIELDS(mainCanvas, mainCanvasRect); }

static Ref<UIManager>& LiveManager() { return Engine::Get().Shared<Ref<UIManager>>(); }
UIManager* UIManager::GetInstance() { return LiveManager().Get(); }

void UIManager::OnWake()
{
    if (GetInstance()) return Owner().DestroyNow();
    LiveManager() = this;
    for (UIElement* element : Owner().GetComponentsInChildren<UIElement>(SceneObject::Search::All))
        AddElement(*element);
}
