#pragma once
#include "engine/math/Vector3.hpp"
#include "kernel/collections/EngineSerializedDictionary.hpp"
#include "save/scenes/SceneReference.hpp"
#include "shop/packs/PackSequence.hpp"

class SceneObject;

/// The kinds of small packs. Saves know them by their numbers.
enum class ContextualPackType : int { GoldenChest, FirstAidKit, Gasoline, Cardholder, Extinguisher, Aloe, Hay };
ENUM_NAMES(ContextualPackType, GoldenChest, FirstAidKit, Gasoline, Cardholder, Extinguisher, Aloe, Hay)

/// A small pack that stands in the world, where the player needs what it holds.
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
    std::vector<ObjectPlacementData> GetActivePlacements() const; ///< those of the present scene

private:
    ContextualPackType _packType = ContextualPackType::GoldenChest;
    std::vector<ObjectPlacementData> _placements;
};

class ContextualPackSequenceConfig final : public PackSequence {
public:
    DESCRIBED(ContextualPackSequenceConfig);
    /// In tables "True|34|45;2|3600".
    struct SequenceData : PackOffer {
        Ref<ContextualPackConfig> Config;
        int MaxPurchasesCount = 1; ///< of its kind; then it is gone for a while
        float CooldownTime = 0;    ///< seconds; 0 = it stays
        DESCRIBED(SequenceData);

        void Read(const std::string& cell);
        std::string Write() const;
    };

    bool IsEnabled() const { return _isEnabled; }
    const SequenceData& GetEntry(int index) const { return _sequenceData.at(index); }
    /// The indices of the entries that are on offer at this quest.
    std::vector<int> GetActualPacks(int questId) const;

    /// A row that is wrong changes nothing.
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
