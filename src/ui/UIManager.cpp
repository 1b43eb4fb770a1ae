#include "ui/UIManager.hpp"
#include "engine/Engine.hpp"

DESCRIBE(UIManager) {}

UIManager* UIManager::GetInstance() { return Engine::Get().Shared<Ref<UIManager>>().Get(); }
void UIManager::OnWake() { Engine::Get().Shared<Ref<UIManager>>() = this; }
