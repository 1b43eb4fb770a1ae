#include "ui/UIManager.hpp"
#include "engine/Engine.hpp"
#include "engine/canvas/Canvas.hpp"

DESCRIBE(UIManager) { FIELDS(mainCanvas, mainCanvasRect); }

static Ref<UIManager>& LiveUIManager() { return Engine::Get().Shared<Ref<UIManager>>(); }
UIManager* UIManager::GetInstance() { return LiveUIManager().Get(); }

void UIManager::OnWake()
{
    if (GetInstance()) return Owner().DestroyNow();
    LiveUIManager() = this;
    for (UIElement* element : Owner().GetComponentsInChildren<UIElement>(SceneObject::Search::All))
        AddElement(*element);
}
