#pragma once
#include "engine/object/Component.hpp"
#include "engine/render/Material.hpp"

class CommonItem;
class Visual;

/// One breakable part of a resource node: a bough, a lid, a lump of stone.
class ExtractableResource_Step final : public Component {
public:
    DESCRIBED(ExtractableResource_Step);

    Ref<CommonItem> OverriddenDrop() const { return _overriddenDrop; }
    const std::string& DestructionFxName() const { return _destructionFxName; }
    int ReqLevel() const { return _reqLevel; }
    int GetIndex() const { return _index; } ///< its place in the order in which the node's steps break
    void SetIndex(int index) { _index = index; }

    bool IsDestructed() const { return _destructProgress >= 1; }
    /// Sets how far the step is broken: 0 = whole, 1 = broken.
    void Blow(float progress) { _destructProgress = progress; }
    void HealthReset() { Blow(0); }

    /// Gives all models of the step this material, until `SetMaterialDefault` is called.
    void SetMaterial(const Material& material);
    void SetMaterialDefault();

private:
    // Authored
    Ref<CommonItem> _overriddenDrop; ///< none = the node's item
    std::string _destructionFxName;  ///< effect that plays when the step breaks; empty = none
    int _reqLevel = -1;              ///< tool level needed to break this step; -1 = that of the node

    int _index = 0;
    float _destructProgress = 1; ///< 0 = whole, 1 = broken; the node sets it to 0 when it wakes
    std::vector<std::pair<Ref<Visual>, Material>> _cacheMaterials;
};
