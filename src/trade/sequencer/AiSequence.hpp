#pragma once
#include "trade/sequencer/AiNode.hpp"
#include <vector>

/// Runs its nodes one after the other, and begins at most one node in each update. After the last node it does nothing
/// more, but never counts as complete.
class AiSequence final : public AiNode {
public:
    bool printLogs = false;

    AiSequence& Add(std::shared_ptr<AiNode> node);
    AiNode* currentNode() const; ///< none after the last node
    std::string currentNodeName() const;

protected:
    void Init() override;
    void Update(float deltaTime) override;

private:
    std::vector<std::shared_ptr<AiNode>> _nodes;
    std::size_t _current = 0;
    bool _needEnableNode = true;
};
