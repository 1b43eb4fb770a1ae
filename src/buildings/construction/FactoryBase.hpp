#pragma once
#include "config/tables/ITableRowSource.hpp"
#include "config/tables/TableDataRow.hpp"
#include "engine/object/Component.hpp"
#include "items/inventory/IPaymentPlace.hpp"

class Building;
class ResourcesFactory;

/// Starts a machine once its building stands. The name of its object is its row in the balance table.
class FactoryBase final : public Component, public ITableRowSource<TableDataRow>, public IPaymentPlace {
public:
    DESCRIBED(FactoryBase);
    /// Wakes after the machine. That hides its stockpiles as it wakes, and this component shows them again.
    static constexpr int order = 10;

    void ActivateFactory();

    /// If the row has no "Craft Per Second", the machine's present speed, with all multipliers, becomes its base speed.
    /// From then on the multipliers apply twice.
    void Import(const TableDataRow& row) override;
    TableDataRow Export() const override;

protected:
    void OnWake() override;

private:
    void OnBuilt();

    Ref<ResourcesFactory> _resourcesFactory;
    Ref<Building> _building;     ///< none = the machine runs from the start
    Ref<SceneObject> _helpArrow; ///< shown once the machine runs; may be missing
    std::string _clipKey;        ///< name of the sound that plays when the building has been built
};
