#pragma once
#include "engine/object/Event.hpp"
#include "engine/time/Tween.hpp"
#include "kernel/states/Action.hpp"
#include "trade/sequencer/AiNode.hpp"

class Animator;
class Buyer;
class CommonItem;
class ExtractableResource;
class NavigationAgent;
class ShopBase;

/// What the people of the trading post do.
struct NpcActions {
    static constexpr float fadeTime = 0.25f; ///< seconds from one animation to the next

    /// Turns the agent to the point, on the spot. While the tween runs, walking does not turn the agent.
    static Tween TurnTowards(NavigationAgent& agent, Vector3 point);

    /// What the player sees of somebody at work: his tools, and their strikes.
    class INpcView {
    public:
        enum class Tool : int { defaultTool, FishRod };
        virtual ~INpcView() = default;
        virtual void PlayHitFx(ExtractableResource& resource) = 0;
        virtual Ref<SceneObject> GetTool(Tool tool) const = 0;
        Event<> onVoxelExtraction; ///< raised when his tool strikes
    };

    /// A customer walks to a place.
    class MoveToNode final : public AiNode {
    public:
        explicit MoveToNode(Ref<SceneObject> place) : target(std::move(place)) {}

    protected:
        void OnEnable() override;
        void Update(float) override;

    private:
        Ref<SceneObject> target;
        Ref<NavigationAgent> _navMeshAgent;
        Ref<Animator> _animator;
    };

    /// A customer queues, buys, and waits until he has paid all coins.
    class EnterShopQueueNode final : public AiNode {
    public:
        explicit EnterShopQueueNode(Ref<ShopBase> shop) : _shop(std::move(shop)) {}

    protected:
        void OnEnable() override;
        void Update(float) override;
        void OnDisable() override;

    private:
        bool WalkToPlaceInLine();
        void FaceSeller();
        void Buy();
        void OnTradeIsFinished();

        Ref<ShopBase> _shop;
        Ref<NavigationAgent> _navMeshAgent;
        Ref<Animator> _animator;
        Ref<Buyer> _buyer;
        bool _buying = false;
        bool _stay = false; ///< true once he stands at his place and has turned to the seller
        Tween _turn;
    };

    /// Despite the name, it is the seller who mines a node. Nothing falls to the ground: `onDrop` gets the goods.
    class BuyerMineResourceAction final : public Kernel::Action {
    public:
        struct NpcMineResourceParameters {
            std::function<Ref<ExtractableResource>()> resourcesFunc;
            std::function<float()> damageFunc;
            std::function<void(CommonItem&, int count)> onDrop;
            std::string mineAnimationKey = "mine", movementAnimationKey = "movement";
        };
        explicit BuyerMineResourceAction(NpcMineResourceParameters parameters) : _parameters(std::move(parameters)) {}
        float MineEndTime() const { return _mineEndTime; } ///< seconds since the node has fallen or disappeared

        void Awake(Ref<IDiNode> node) override;
        void Enter() override;
        void Update() override;
        void Exit() override;

    private:
        void Hit();
        void ShowTool(bool isShown) const;

        NpcMineResourceParameters _parameters;
        Ref<NavigationAgent> _agent;
        Ref<INpcView> _view;
        Ref<Animator> _animator;
        Ref<ExtractableResource> _targetResource;
        float _mineEndTime = 0;
        Tween _turn;
    };
};
