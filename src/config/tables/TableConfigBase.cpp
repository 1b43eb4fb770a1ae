#include "config/tables/TableConfigBase.hpp"

DESCRIBE(VersionConfig) { FIELDS(_selectedVersion, _versions); }
DESCRIBE(TableDataConfig) { FIELDS(_table, _versionData, _versionConfig); }
