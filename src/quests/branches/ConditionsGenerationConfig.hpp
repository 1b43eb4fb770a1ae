#pragma once

#include "quests/branches/IGenerateConfig.hpp"
#include "save/scenes/SceneReference.hpp"

/// A list of steps that a `ConditionsGenerator` or a branch builds. Its steps find the objects of a scene by their
/// keys.
class ConditionsGenerationConfig final : public Asset {
public:
    DESCRIBED(ConditionsGenerationConfig);

    /// How a generator runs them: all at once, one after the other, or all at once when all are built.
    enum class SequenceType : int { Default, Sequence, Serial };
    enum class ConfigType : int { Element, SO };

    class ElementConfigSlot {
    public:
        DESCRIBED(ElementConfigSlot);

        const std::string& Name() const { return _uniqueName; } ///< of the step's object; its save key ends with it
        const IGenerateConfig& Config() const;

        // For branches
        const std::vector<SceneReference>& GetUseScenes() const { return _useScenesList; } ///< where it is played
        const SceneReference& MapSMH() const { return _mapSMH; } ///< to which its hint points; may be empty

    private:
        std::string _uniqueName;
        ConfigType _type = ConfigType::Element; ///< which of the next two counts
        ConditionGenerateElement _element;
        Ref<ConditionGenerateConfig> _config;
        std::vector<SceneReference> _useScenesList;
        SceneReference _mapSMH;
    };

    SequenceType SequenceT() const { return _sequenceType; }
    const std::vector<ElementConfigSlot>& Elements() const { return _elements; }
    /// Each step says in which scenes it is played; otherwise each scene's branch lists those that it plays.
    bool UseScenesReference() const { return _useScenesReference; }

private:
    void OnAfterRead() const; ///< two steps of one name stop the start: they would share a record

    bool _useScenesReference = false;
    SequenceType _sequenceType = SequenceType::Default;
    std::vector<ElementConfigSlot> _elements;
};
ENUM_NAMES(ConditionsGenerationConfig::SequenceType, Default, Sequence, Serial)
ENUM_NAMES(ConditionsGenerationConfig::ConfigType, Element, SO)
