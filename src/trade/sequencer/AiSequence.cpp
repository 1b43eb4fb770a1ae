/*
 * Steps through a list of nodes: each Update drives the current one and, once that is complete,
 * disables it and moves on, so its successor is enabled an update later. Nodes belong in the list
 * before Init runs, because Init hands the shared data to those present at that moment.
 */
#include "trade/sequencer/AiSequence.hpp"
#include "engine/object/Type.hpp"
#include "engine/platform/Log.hpp"
#include "kernel/utilities/InvariantNumber.hpp"
#include <utility>

AiSequence& AiSequence::Add(std::shared_ptr<AiNode> node)
{
    _nodes.push_back(std::move(node));
    return *this;
}

void AiSequence::Init()
{
    for (const auto& node : _nodes) node->InitInternal(aiData());
}

void AiSequence::Update(float deltaTime)
{
    AiNode* const node = currentNode();
    if (!node) return;
    // Enabling and the first update share one call, so a node that completes in OnEnable, as
    // Callback does, takes a single update.
    if (std::exchange(_needEnableNode, false)) {
        node->EnableInternal();
        if (printLogs)
            Log::Info("enable node n:" + currentNodeName() + " runTime:" + InvariantNumber::Write(node->runTime()));
    }
    node->UpdateInternal(deltaTime);
    if (!node->isComplete()) return;
    node->DisableInternal();
    _needEnableNode = true;
    ++_current;
}

AiNode* AiSequence::currentNode() const { return _current < _nodes.size() ? _nodes[_current].get() : nullptr; }

std::string AiSequence::currentNodeName() const
{
    const AiNode* const node = currentNode();
    return node ? TypeInfo::ReadableName(typeid(*node)) : "null";
}
