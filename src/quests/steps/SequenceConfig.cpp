/*
 * Exchanges a sequence's switch, order numbers and disable flags with a table, one row per element
 * under its name. Both directions must use the same row and column names.
 */
#include "quests/steps/SequenceConfig.hpp"

DESCRIBE(SequenceConfig::SequenceElement) { FIELDS(Name, OrderID, Disable); }
DESCRIBE(SequenceConfig) { FIELDS(Enabled, _sequence); }

void SequenceConfig::Import(const ITableData<TableDataRow>& data)
{
    // Here and below, the current value is passed as the fallback, so that a missing cell leaves
    // the setting as it is.
    Enabled = data.GetRow("Enabled").TryGetValue("Value", Enabled);
    for (SequenceElement& element : _sequence) {
        const TableDataRow row = data.GetRow(element.Name);
        element.OrderID = row.TryGetValue("Order ID", element.OrderID);
        element.Disable = row.TryGetValue("Disable", element.Disable);
    }
}

void SequenceConfig::Export(ITableData<TableDataRow>& data, InsertType type) const
{
    TableDataRow enabled("Enabled");
    enabled.AddColumn("Value", Enabled);
    data.InsertRow(enabled, type);
    for (const SequenceElement& element : _sequence) {
        TableDataRow row(element.Name);
        row.AddColumn("Order ID", element.OrderID);
        row.AddColumn("Disable", element.Disable);
        data.InsertRow(row, type);
    }
}
