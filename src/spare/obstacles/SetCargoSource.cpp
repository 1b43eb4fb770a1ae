#include "resources/stock/ResourcesCargo.hpp"

/// What is taken from these stockpiles is reported as coming from its object.
class SetCargoSource final : public Component {
public:
    DESCRIBED(SetCargoSource);

protected:
    void OnWake() override
    {
        for (const Ref<ResourcesCargo>& cargo : _cargos) cargo->SetSource(Owner().name);
    }

private:
    std::vector<Ref<ResourcesCargo>> _cargos;
};
DESCRIBE(SetCargoSource) { FIELDS(_cargos); }
