/*
 * Connects a customer's decisions to his body: the nodes passed to `SetAI` are updated each frame
 * and find the agent, the animator and this component in `_aiData`. `SetAI` must come before
 * `SetSpeed` or `EnableBuyAnimation`, because it looks up the agent and animator that those use.
 */
#include "trade/post/Buyer.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/navigation/NavigationAgent.hpp"
#include "engine/time/Time.hpp"
#include "kernel/services/IDiNode.hpp"
#include "trade/post/CustomerBubbles.hpp"
#include "trade/post/NpcActions.hpp"

DESCRIBE(Buyer) { FIELDS(_startSpeed, _mineAnimationKey, _velocityAnimationKey, _items, _uiEmotions, _uiBuyProcess); }

void Buyer::SetAI(std::shared_ptr<AiNode> root)
{
    const IDiNode& node = IDiNode::Of(Owner());
    _navMeshAgent = node.Get<NavigationAgent>();
    _animator = node.Get<Animator>();
    // Refilled before the root node is set, so that the nodes find everything from their first
    // use.
    _aiData = {};
    _aiData.Add(Owner());
    _aiData.Add(*_navMeshAgent);
    _aiData.Add(*_animator);
    _aiData.Add(*this);
    _aiController.SetRootNode(std::move(root));
    SetSpeed(_startSpeed, _velocityAnimationKey);
}

void Buyer::OnFrame() { _aiController.Update(Time::Delta()); }

void Buyer::SetSpeed(float speed, const std::string& key)
{
    // The speed goes to the agent and to the variable named `key`, so nodes can read it there.
    _aiData.GetVar<float>(key).value = speed;
    _navMeshAgent->speed = speed;
}

void Buyer::EnableBuyAnimation(bool on)
{
    _usingBuyAnimation = on;
    _animator->CrossFade(on ? _mineAnimationKey : "movement", NpcActions::fadeTime);
    _items->SetActive(on);
}

void Buyer::ShowProcessBuy(const Ref<Sprite>& sprite, int count, float time)
{
    _uiEmotions->Hide();
    _uiBuyProcess->Show(sprite, count, time);
}

void Buyer::ShowEmotion(float time)
{
    _uiEmotions->Show(time);
    _uiBuyProcess->Hide();
}
