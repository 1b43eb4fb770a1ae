/*
 * Ties the general table templates to the rows of skills. The data type is built on the row type,
 * the config on the data type, and the importer on both, while the exporter needs just the row.
 * These classes add no behaviour of their own.
 */
#include "config/tables/RuntimeMoravixTableImporter.hpp"
#include "config/tables/TableConfigBase.hpp"
#include "config/tables/TableCustomData.hpp"
#include "config/tables/TableSourceExporter.hpp"
#include "items/skills/CharacterSkill.hpp"

/// The levels of all skills.
class TableDataSkillType final : public TableCustomData<SkillsRowData> {
public:
    DESCRIBED(TableDataSkillType);
};
DESCRIBE(TableDataSkillType) { FIELDS(_list); }

class TableSkillsDataConfig final : public TableConfigBase<TableDataSkillType> {
public:
    DESCRIBED(TableSkillsDataConfig);
};
// These fields are inherited, like `_list` above, so renaming one in a base template means
// changing it here too.
DESCRIBE(TableSkillsDataConfig) { FIELDS(_table, _versionData, _versionConfig); }

// The two arguments have to fit together: the row type must be the one `TableDataSkillType` is
// built on.
class TableSkillsMoravixImporter final : public RuntimeMoravixTableImporter<TableDataSkillType, SkillsRowData> {
public:
    DESCRIBED(TableSkillsMoravixImporter);
};
DESCRIBE(TableSkillsMoravixImporter) {}

class TableSkillsSourceExporter final : public TableSourceExporter<SkillsRowData> {
public:
    DESCRIBED(TableSkillsSourceExporter);
};
DESCRIBE(TableSkillsSourceExporter) {}
