/*
 * Keeps the loader's own list and that of the UIManager in step, and takes a window out of both
 * before its object is destroyed.
 */
#include "ui/UIElementLoader.hpp"
#include "ui/UIManager.hpp"

DESCRIBE(UIElementLoader) { FIELDS(_templateElements); }

void UIElementLoader::Unload(UIElement& instance, bool hide)
{
    const auto end = [this, &instance] {
        Remove(instance);
        instance.Owner().Destroy();
    };
    if (!hide) return end();
    instance.Hide();
    instance.onScreenClose.Add(this, end);
}

void UIElementLoader::Add(UIElement& element)
{
    _instanced.Add(element);
    // Without a manager in the scene, only the loader's own list knows the element.
    if (const Ref manager = UIManager::GetInstance()) manager->AddElement(element);
}

void UIElementLoader::Remove(const UIElement& element)
{
    _instanced.Remove(element);
    if (const Ref manager = UIManager::GetInstance()) manager->RemoveElement(element);
}
