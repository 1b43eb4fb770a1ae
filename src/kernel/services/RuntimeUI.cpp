#include "kernel/services/RuntimeUI.hpp"
#include "engine/Engine.hpp"

DESCRIBE(RuntimeUI) {}

static Ref<RuntimeUI>& First() { return Engine::Get().Shared<Ref<RuntimeUI>>(); }

SceneObject* RuntimeUI::GetParent() { return First() ? &First()->Owner() : nullptr; }

void RuntimeUI::OnWake()
{
    if (!First()) First() = this;
}
