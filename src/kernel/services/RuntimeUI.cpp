/*
 * While one live marker exists, later ones do not replace it as the parent.
 */
#include "kernel/services/RuntimeUI.hpp"
#include "engine/object/Live.hpp"

DESCRIBE(RuntimeUI) {}

SceneObject* RuntimeUI::GetParent() { return Live<RuntimeUI>() ? &Live<RuntimeUI>()->Owner() : nullptr; }

void RuntimeUI::OnWake()
{
    if (!Live<RuntimeUI>()) Live<RuntimeUI>() = this;
}
