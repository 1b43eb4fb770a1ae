#include "engine/behaviour/Task.hpp"
#include "villagers/village/VillageMarkers.hpp"

/// Writes the next of `sequenceTypes` at each run. After the last comes the first again.
class SwitchVillageCargoType final : public ActionTask<> {
public:
    DESCRIBED(SwitchVillageCargoType);

protected:
    void OnExecute() override
    {
        if (sequenceTypes.empty()) return EndAction(false);
        setTypeVillageCargo.Set(sequenceTypes[_index]);
        _index = (_index + 1) % sequenceTypes.size();
        EndAction(true);
    }

private:
    std::vector<TypeVillageCargo> sequenceTypes;
    Required<TypeVillageCargo> setTypeVillageCargo;

    std::size_t _index = 0;
};
DESCRIBE(SwitchVillageCargoType) { FIELDS(sequenceTypes, setTypeVillageCargo); }
