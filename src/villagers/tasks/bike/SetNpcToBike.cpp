#include "engine/animation/Animator.hpp"
#include "engine/behaviour/Task.hpp"
#include "engine/navigation/NavigationAgent.hpp"
#include "kernel/objects/AnimatorExtensions.hpp"
#include "kernel/objects/TransformExtensions.hpp"
#include "player/character/Character_SyncPosition.hpp"
#include "resources/pickups/ExpeditionTreasureType.hpp"
#include "villagers/people/VillagerTreasure.hpp"
#include "villagers/village/BikeQueue.hpp"

/// A villager who stands at the bike gets on and stays there. If he counts as a treasure of the expedition, the player
/// has found it now.
class SetNpcToBike final : public ActionTask<> {
public:
    DESCRIBED(SetNpcToBike);

protected:
    void OnExecute() override { StartRoutine(GetOn()); }

private:
    Routine GetOn()
    {
        if (VillagerTreasure && VillagerTreasure->GetTreasure()) VillagerTreasure->GetTreasure()->SetComplete();
        co_await NextFrame{};
        co_await NextFrame{};
        co_await Seconds{1};

        if (BikeQueue) BikeQueue->PlayAnimation();
        for (auto* follower : Host->GetComponentsInChildren<Character_SyncPosition>(SceneObject::Search::ActiveOnly))
            follower->SetSync();
        Animator->CrossFade(AnimationKey.Get(), 0);
        while (AnimatorExtensions::IsAnimationPlaying(Animator.Get(), AnimationKey.Get())) co_await NextFrame{};

        Agent->SetEnabled(false);
        Host->SetParent(Parent.Get());
        TransformExtensions::ResetTransform(*Host, false);
        if (BikeQueue) {
            BikeQueue->SetIsVillagerEndPath(true);
            BikeQueue->SetIsVillagerEndPathToBike(true);
        }
        EndAction(true);
    }

    Parameter<Ref<::BikeQueue>> BikeQueue;
    Required<Ref<::Animator>> Animator;
    Required<Ref<SceneObject>> Parent, Host; ///< the seat; and the villager himself
    Required<Ref<NavigationAgent>> Agent;
    Parameter<Ref<::VillagerTreasure>> VillagerTreasure;
    /// The state of his animation graph in which he gets on; the graph must leave it by itself.
    Required<std::string> AnimationKey;
};
DESCRIBE(SetNpcToBike) { FIELDS(BikeQueue, Animator, Parent, Host, Agent, VillagerTreasure, AnimationKey); }
