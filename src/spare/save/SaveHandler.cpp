/*
 * Ties a handler to the save service and writes its record at each save.
 */
#include "spare/save/SaveHandler.hpp"
#include "kernel/services/DiNodeExternal.hpp"

DESCRIBE(SaveHandlerBase) { FIELDS(_needLoadSaves, _saveKey); }

SaveService* SaveHandlerBase::Subscribe()
{
    // Listens only once, however often it is called; without a service, the next call tries again.
    if (!_saveComponents) {
        _saveComponents = DiNodeExternal::Get<SaveService>();
        if (_saveComponents) _saveComponents->onSaveCallback.Add(this, &SaveHandlerBase::OnSaveCallback);
    }
    return _saveComponents.Get();
}

void SaveHandlerBase::OnSaveCallback()
{
    onSave();
    Write(*_saveComponents);
}
