#include "engine/behaviour/Task.hpp"
#include "items/elements/CommonItem.hpp"
#include "resources/stock/ResourcesCargo.hpp"

/// Throws new things onto a stockpile, such as what he pays. What does not fit is lost.
class AddToCargo final : public ActionTask<> {
public:
    DESCRIBED(AddToCargo);

    struct ItemAmount {
        Ref<CommonItem> item;
        int amount = 0;
        DESCRIBED(ItemAmount);
    };

protected:
    void OnExecute() override { Cargo ? StartRoutine(Transfer()) : EndAction(false); }

private:
    Routine Transfer()
    {
        constexpr float flightTime = 0.5f;
        const std::vector<int> chunks = Cargo->GetListCountFromAmount(isCustom ? customValue.Get() : itemToAdd.amount);
        for (const int chunk : chunks) {
            if (Cargo) Cargo->AddResourceAndTween(*itemToAdd.item, Agent().GetPosition(), flightTime, chunk);
            if (delayDrop > 0) co_await Seconds{delayDrop};
        }
        EndAction(true);
    }

    Required<Ref<ResourcesCargo>> Cargo;
    ItemAmount itemToAdd;
    /// Seconds between two pieces; 0 = throws all in one frame, so that no save comes between.
    float delayDrop = 0.1f;
    bool isCustom = false; ///< throws `customValue` pieces, not the `amount` of `itemToAdd`
    Parameter<int> customValue;
};
DESCRIBE(AddToCargo::ItemAmount) { FIELDS(item, amount); }
DESCRIBE(AddToCargo) { FIELDS(Cargo, itemToAdd, delayDrop, isCustom, customValue); }
