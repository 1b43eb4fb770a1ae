/*
 * Passes a root node through its initialising, enabling, updating and disabling; enabling waits
 * for the next Update, so a node that was replaced or interrupted between frames starts or resumes
 * there.
 */
#include "trade/sequencer/AiController.hpp"
#include "trade/sequencer/AiNode.hpp"
#include <utility>

void AiController::SetRootNode(std::shared_ptr<AiNode> node)
{
    Disable();
    _rootNode = std::move(node);
    _rootNode->InitInternal(_aiData);
    _rootNode_NeedEnable = true;
}

void AiController::Update(float deltaTime)
{
    if (!_rootNode) return;
    if (std::exchange(_rootNode_NeedEnable, false)) _rootNode->EnableInternal();
    _rootNode->UpdateInternal(deltaTime);
}

void AiController::Disable()
{
    if (!_rootNode) return;
    _rootNode->DisableInternal();
    _rootNode_NeedEnable = true;
}
