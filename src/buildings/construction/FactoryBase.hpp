#pragma once
#include "config/tables/ITableRowSource.hpp"
#include "config/tables/TableDataRow.hpp"
#include "engine/object/Component.hpp"
#include "items/inventory/IPaymentPlace.hpp"

class Building;
class ResourcesFactory;

/// Starts a machine once its building stands. The object has the name of its row in the balance table.
class FactoryBase final : public Component, public ITableRowSource<TableDataRow>, public IPaymentPlace {
public:
    DESCRIBED(FactoryBase);
    /// The machine hides its stockpiles when it wakes. This component wakes later and shows them again.
    static constexpr int order = 10;

    void ActivateFactory();

    /// Always give the row a "Craft Per Second". Without it, the multipliers of the machine's speed apply twice from
    /// now on.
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
