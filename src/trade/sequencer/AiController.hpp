#pragma once
#include <memory>

class AiData;
class AiNode;

/// Lets one simple character act: runs his root node. The owner calls `Update` in every frame.
class AiController {
public:
    explicit AiController(AiData& aiData) : _aiData(aiData) {}

    void SetRootNode(std::shared_ptr<AiNode> node);
    void Update(float deltaTime);
    /// Interrupts the character. The next `Update` lets him go on; an `AiSequence` does not begin anew.
    void Disable();

private:
    AiData& _aiData;
    std::shared_ptr<AiNode> _rootNode;
    bool _rootNode_NeedEnable = false;
};
