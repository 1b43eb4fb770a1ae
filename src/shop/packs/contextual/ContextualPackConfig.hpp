#pragma once
#include "engine/math/Vector3.hpp"
#include "kernel/collections/EngineSerializedDictionary.hpp"
#include "save/scenes/SceneReference.hpp"
#include "shop/packs/PackSequence.hpp"

class SceneObject;

/// The kinds of small packs. Saves know them by their numbers.
enum class ContextualPackType : int { GoldenChest, FirstAidKit, Gasoline, Cardholder, Extinguisher, Aloe, Hay };
ENUM_NAMES(ContextualPackType, GoldenChest, FirstAidKit, Gasoline, Cardholder, Extinguisher, Aloe, Hay)

/// A small pack that stands in the world, at places where the player needs its items.
class ContextualPackConfig final : public PackConfig {
public:
    DESCRIBED(ContextualPackConfig);
    struct ObjectPlacementData {
        std::string _displayName; ///< a note for designers
        SceneReference _scene;
        Vector3 _position, _rotation, _scale = Vector3::one;
        DESCRIBED(ObjectPlacementData);
    };

    ContextualPackType PackType() const { return _packType; }
    std::vector<ObjectPlacementData> GetActivePlacements() const; ///< returns only the places in the current scene

private:
    ContextualPackType _packType = ContextualPackType::GoldenChest;
    std::vector<ObjectPlacementData> _placements;
};

class ContextualPackSequenceConfig final : public PackSequence {
public:
    DESCRIBED(ContextualPackSequenceConfig);
    /// Tables write it as "True|34|45;2|3600": the `PackOffer`, then the two numbers below.
    struct SequenceData : PackOffer {
        Ref<ContextualPackConfig> Config;
        int MaxPurchasesCount = 1; ///< after this many purchases this kind of pack goes away for a while
        float CooldownTime = 0;    ///< seconds until the pack is back; 0 = it never goes away
        DESCRIBED(SequenceData);

        void Read(const std::string& cell);
        std::string Write() const;
    };

    bool IsEnabled() const { return _isEnabled; }
    const SequenceData& GetEntry(int index) const { return _sequenceData.at(index); }
    /// The indices of the packs that are on offer at this quest.
    std::vector<int> GetActualPacks(int questId) const;

    /// A row with a mistake changes nothing.
    void Import(const TableDataRow& row) override;
    TableDataRow Export() const override;

private:
    bool _isEnabled = true;
    std::vector<SequenceData> _sequenceData;
};

/// What each kind of pack looks like.
class ContextualPackTemplatesList final : public Asset {
public:
    DESCRIBED(ContextualPackTemplatesList);

    SceneObject* TryGetTemplate(ContextualPackType type) const;

private:
    EngineSerializedDictionary<ContextualPackType, Ref<SceneObject>> _templates;
};
