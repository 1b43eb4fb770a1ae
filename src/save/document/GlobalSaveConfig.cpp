/*
 * Copies the document along with the asset's name, and describes the record form as the field
 * "Save".
 */
#include "save/document/GlobalSaveConfig.hpp"

DESCRIBE(GlobalSaveConfig) { type.AddField("Save", &GlobalSaveConfig::_record); }

std::shared_ptr<GlobalSaveConfig> GlobalSaveConfig::Copy() const
{
    const auto copy = MakeOwned<GlobalSaveConfig>();
    copy->name = name;
    copy->Save = Save;
    return copy;
}
