/*
 * Registers the fields of the designers' table assets and of their version list.
 */
#include "config/tables/TableConfigBase.hpp"

DESCRIBE(VersionConfig) { FIELDS(_selectedVersion, _versions); }
DESCRIBE(ConfigBase) { FIELDS(_editorUpdateDataBehaviour, _serverUpdateDataBehaviour); }
DESCRIBE(TableDataConfig) { FIELDS(_table, _versionData, _versionConfig); }
