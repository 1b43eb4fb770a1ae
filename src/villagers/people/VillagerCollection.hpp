#pragma once
#include "engine/object/Component.hpp"
#include "kernel/services/IService.hpp"

/// Marks the object of a villager. The village and its dorms refer to him by this component.
class VillagerRoot final : public Component {
public:
    DESCRIBED(VillagerRoot);
};

/// The active villagers who count as inhabitants, in the order in which they were added.
class VillagerCollection final : public IService {
public:
    DESCRIBED(VillagerCollection);
    Event<int> OnCountChanged;

    void Add(VillagerRoot& villager);
    void Remove(VillagerRoot& villager);

    int TotalCount() const { return int(_villagers.size()); }
    VillagerRoot* operator[](int index) const { return _villagers.at(std::size_t(index)).Get(); }
    auto begin() const { return _villagers.begin(); }
    auto end() const { return _villagers.end(); }

private:
    std::vector<Ref<VillagerRoot>> _villagers;
};
