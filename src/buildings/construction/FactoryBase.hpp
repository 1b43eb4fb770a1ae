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
    static constexpr int order = 10; ///< the machine has hidden its parts by then

    void ActivateFactory();

    /// Without "Craft Per Second" the present speed, with all multipliers, becomes the base.
    void Import(const TableDataRow& row) override;
    TableDataRow Export() const override;

protected:
    void OnWake() override;

private:
    void OnBuilt();

    Ref<ResourcesFactory> _resourcesFactory;
    Ref<Building> _building;     ///< none = it runs at once
    Ref<SceneObject> _helpArrow; ///< shown once it runs; may be missing
    std::string _clipKey;        ///< sound for the moment at which it is built
};
