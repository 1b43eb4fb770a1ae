#include "config/tables/RuntimeMoravixTableImporter.hpp"
#include "config/tables/TableData.hpp"

/// The importer of all tables of texts.
class TableDataMoravixImporter final : public RuntimeMoravixTableImporter<TableData, TableDataRow> {
public:
    DESCRIBED(TableDataMoravixImporter);
};
DESCRIBE(TableDataMoravixImporter) {}
