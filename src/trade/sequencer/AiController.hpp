#pragma once
#include <memory>

class AiData;
class AiNode;

/// Runs the root node of one character. Its owner updates it in every frame.
class AiController {
public:
    explicit AiController(AiData& aiData) : _aiData(aiData) {}

    void SetRootNode(std::shared_ptr<AiNode> node);
    void Update(float deltaTime);
    /// Disables the root node until the next update. An `AiSequence` then goes on where it was.
    void Disable();

private:
    AiData& _aiData;
    std::shared_ptr<AiNode> _rootNode;
    bool _rootNode_NeedEnable = false;
};
