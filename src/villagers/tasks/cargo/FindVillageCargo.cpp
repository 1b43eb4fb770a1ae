#include "engine/behaviour/Task.hpp"
#include "resources/stock/ResourcesCargo.hpp"
#include "villagers/village/VillageMarkers.hpp"
#include "world/World.hpp"

/// Finds the scene's first stockpile of one kind, on or off. Succeeds also when there is none.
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
