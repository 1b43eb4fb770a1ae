#include "engine/behaviour/Task.hpp"
#include "resources/stock/ResourcesCargo.hpp"
#include "villagers/village/VillageMarkers.hpp"
#include "world/World.hpp"

/// The first one of that kind in the scene, on or off. When there is none it succeeds all the same.
class FindVillageCargo final : public ActionTask<> {
public:
    DESCRIBED(FindVillageCargo);

protected:
    void OnExecute() override
    {
        const auto& all = Ref(World::GetActualWorld())->All<VillageCargo>();
        const auto found = std::ranges::find_if(
            all, [this](const auto& each) { return each && each->GetTypeVillageCargo() == type.Get(); });
        if (found != all.end()) Cargo.Set((*found)->Cargo());
        EndAction(true);
    }

private:
    Required<TypeVillageCargo> type;
    Required<Ref<ResourcesCargo>> Cargo;
};
DESCRIBE(FindVillageCargo)
{
    type.AddField("type", &FindVillageCargo::type);
    FIELDS(Cargo);
}
