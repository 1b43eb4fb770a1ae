/*
 * Brings a node's data pointer and run time up to date before calling its hooks.
 */
#include "trade/sequencer/AiNode.hpp"

void AiNode::InitInternal(AiData& data)
{
    _aiData = &data;
    Init();
}

void AiNode::EnableInternal()
{
    _runTime = 0;
    OnEnable();
}

void AiNode::UpdateInternal(float deltaTime)
{
    _runTime += deltaTime;
    Update(deltaTime);
}
