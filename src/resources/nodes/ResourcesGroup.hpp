#pragma once
#include "engine/object/Component.hpp"

class ExtractableResource;
class ExtractableResourceSpawn;

/// Watches the nodes and spawns below it, and tells when all of them are felled.
class ResourcesGroup final : public Component {
public:
    DESCRIBED(ResourcesGroup);
    static constexpr int order = -3;

    /// Raised in the first frame. Passes whether all nodes are felled; if they are, `OnGroupCompleted` follows. A node
    /// without a spawn counts as standing here, even if the save has it as felled: it reads its record only later in
    /// this frame.
    SceneEvent<bool> OnGroupInit;
    SceneEvent<> OnGroupCompleted; ///< raised each time that the last standing node falls

protected:
    void OnFirstFrame() override;

private:
    void OnResourceExtracted();
    bool IsDone() const;

    std::vector<Ref<ExtractableResource>> _resources;
    std::vector<Ref<ExtractableResourceSpawn>> _spawns;
};
