#pragma once
#include "engine/object/Component.hpp"

class ExtractableResource;
class ExtractableResourceSpawn;

/// Watches the nodes and spawns below it, and tells when all of them are felled.
class ResourcesGroup final : public Component {
public:
    DESCRIBED(ResourcesGroup);
    static constexpr int order = -3;

    /// Raised in the first frame. Passes true if no node is left; then `OnGroupCompleted` follows. A felled node that
    /// is still there counts as standing, as it has not read its record yet: `OnGroupCompleted` comes a moment later.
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
