#pragma once
#include "engine/object/Describe.hpp"
#include "kernel/services/IService.hpp"
#include <vector>

class PickUpResource;

/// Knows every pickup of the scene that is switched on, whether it lies, jumps or flies.
class AlivePickablesCollection final : public IService {
public:
    DESCRIBED(AlivePickablesCollection);

    /// Switching a pickup off removes it from this list. A loop that does so must run over a copy.
    const std::vector<Ref<PickUpResource>>& AliveResources() const { return _aliveResources; }
    void Add(const Ref<PickUpResource>& pickUp) { _aliveResources.push_back(pickUp); }
    void Remove(const Ref<PickUpResource>& pickUp) { std::erase(_aliveResources, pickUp); }

private:
    std::vector<Ref<PickUpResource>> _aliveResources; ///< in the order in which they were switched on
};
