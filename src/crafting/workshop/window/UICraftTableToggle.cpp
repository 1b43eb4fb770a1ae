/*
 * Runs a tab over the list of recipes: a tap goes to `OnClickToggle` of the workshop, which calls
 * `SetEnable` back on each tab, with true for the chosen one.
 */
#include "crafting/workshop/window/UICraftTableToggle.hpp"
#include "crafting/shared/CraftViews.hpp"
#include "crafting/workshop/UICraftTable.hpp"
#include "engine/canvas/Group.hpp"
#include "engine/canvas/Image.hpp"

DESCRIBE(UICraftTableToggle)
{
    FIELDS(_typeToggle, _content, _back, _enableSprite, _disableSprite, _canvasGroup);
    OPERATIONS(OnClickSelect);
}

void UICraftTableToggle::Init(UICraftTable& table) { _uiCraftTable = &table; }

void UICraftTableToggle::OnClickSelect() { _uiCraftTable->OnClickToggle(*this); }

// Changes only the look; `SetEnableInteract` decides whether the tab answers to touches.
void UICraftTableToggle::SetEnable(bool selected)
{
    constexpr float raised = 3.9f;
    _back->SetSprite(selected ? _enableSprite : _disableSprite);
    CraftViews::ShowTab(Owner(), *_content, selected, selected ? raised : 0);
}

void UICraftTableToggle::SetEnableInteract(bool enable) { _canvasGroup->SetInteractive(enable); }
