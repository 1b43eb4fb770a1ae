/*
 * A world object standing for the workshop window: on waking it looks the window up and registers
 * itself there, then passes on requests to open and questions about progress.
 */
#include "crafting/workshop/CraftTable.hpp"
#include "crafting/workshop/UICraftTable.hpp"
#include "resources/nodes/ResourceFinder.hpp"
#include "ui/UIManager.hpp"

DESCRIBE(CraftTable)
{
    FIELDS(_resourceFinder);
    OPERATIONS(Show);
}

void CraftTable::OnWake()
{
    _uiCraftTable = UIManager::GetModule<UICraftTable>();
    if (_uiCraftTable) _uiCraftTable->AddCraftTable(*this);
}

void CraftTable::Show() { _uiCraftTable->Show(); }

ResourceFinder& CraftTable::Finder() const { return *_resourceFinder; }

bool CraftTable::InProgress() const { return _uiCraftTable && _uiCraftTable->CountProcessCraft() > 0; }
