#pragma once
#include "engine/object/Describe.hpp"
#include "kernel/services/IService.hpp"
#include <unordered_set>

class PickUpResource;

/// Knows every pickup of the scene that is switched on, whether it lies, jumps or flies.
class AlivePickablesCollection final : public IService {
public:
    DESCRIBED(AlivePickablesCollection);

    /// Who switches pickups off while he goes through it takes a copy.
    const std::unordered_set<Ref<PickUpResource>>& AliveResources() const { return _aliveResources; }
    void Add(const Ref<PickUpResource>& pickUp) { _aliveResources.insert(pickUp); }
    void Remove(const Ref<PickUpResource>& pickUp) { _aliveResources.erase(pickUp); }

private:
    std::unordered_set<Ref<PickUpResource>> _aliveResources;
};
