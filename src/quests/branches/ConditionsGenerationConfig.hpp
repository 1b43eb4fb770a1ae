#pragma once

#include "quests/branches/IGenerateConfig.hpp"
#include "save/scenes/SceneReference.hpp"

/// A list of steps that a `ConditionsGenerator` or a branch builds. The steps find objects of the scene by key.
class ConditionsGenerationConfig final : public Asset {
public:
    DESCRIBED(ConditionsGenerationConfig);

    /// When the steps start. `Default`: each as soon as it is built. `Sequence`: one after the other. `Serial`, despite
    /// its name: all together, once all are built.
    enum class SequenceType : int { Default, Sequence, Serial };
    enum class ConfigType : int { Element, SO };

    class ElementConfigSlot {
    public:
        DESCRIBED(ElementConfigSlot);

        /// The name of the step's object, and the end of its save key.
        const std::string& Name() const { return _uniqueName; }
        const IGenerateConfig& Config() const;

        // Only branches use these two
        /// The scenes in which the step is played.
        const std::vector<SceneReference>& GetUseScenes() const { return _useScenesList; }
        /// The scene that the step's hint shows on the world map; may be empty.
        const SceneReference& MapSMH() const { return _mapSMH; }

    private:
        std::string _uniqueName;
        ConfigType _type = ConfigType::Element; ///< `Element`: the step is `_element`; `SO`: it is `_config`
        ConditionGenerateElement _element;
        Ref<ConditionGenerateConfig> _config;
        std::vector<SceneReference> _useScenesList;
        SceneReference _mapSMH;
    };

    SequenceType SequenceT() const { return _sequenceType; }
    const std::vector<ElementConfigSlot>& Elements() const { return _elements; }
    /// True: each step lists the scenes in which it is played. False: the branch of each scene lists the steps that are
    /// played there.
    bool UseScenesReference() const { return _useScenesReference; }

private:
    void OnAfterRead() const; ///< throws when two steps have the same name: they would share a record

    bool _useScenesReference = false;
    SequenceType _sequenceType = SequenceType::Default;
    std::vector<ElementConfigSlot> _elements;
};
ENUM_NAMES(ConditionsGenerationConfig::SequenceType, Default, Sequence, Serial)
ENUM_NAMES(ConditionsGenerationConfig::ConfigType, Element, SO)
