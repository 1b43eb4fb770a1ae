/*
 * Builds a customer's whole errand once, when he wakes, as a single sequence that the `Buyer` on
 * the same object then runs.
 */
#include "trade/post/Buyer.hpp"
#include "trade/post/NpcActions.hpp"
#include "trade/post/ShopBase.hpp"
#include "trade/sequencer/AiSequence.hpp"
#include <ranges>

/// Beside a `Buyer`: he walks to the stall, buys, walks back the same way and is gone.
class BuyerAI final : public Component {
public:
    DESCRIBED(BuyerAI);

protected:
    void OnWake() override
    {
        const auto errand = MakeOwned<AiSequence>();
        for (const auto& point : _waypointsToShop) errand->Add(MakeOwned<NpcActions::MoveToNode>(point));
        errand->Add(MakeOwned<NpcActions::EnterShopQueueNode>(_shop));
        // With waypoints A and B the errand is A, B, queue, B, A, removal. Without waypoints it is
        // just the queue and the removal.
        for (const auto& point : _waypointsToShop | std::views::reverse)
            errand->Add(MakeOwned<NpcActions::MoveToNode>(point));
        errand->Add(MakeOwned<DestroyNode>());
        Require<Buyer>().SetAI(errand);
    }

private:
    class DestroyNode final : public AiNode {
        void OnEnable() override
        {
            constexpr float shrinkTime = 0.25f; // seconds
            SceneObject& customer = aiData().Get<SceneObject>();
            Tween::Scale(customer, 0, shrinkTime).Ease(InBack);
            // The same time as the shrinking, so the object lives until the tween has taken it to
            // nothing.
            customer.DestroyAfter(shrinkTime);
        }
    };

    Ref<ShopBase> _shop;
    std::vector<Ref<SceneObject>> _waypointsToShop;
};
DESCRIBE(BuyerAI) { FIELDS(_shop, _waypointsToShop); }
