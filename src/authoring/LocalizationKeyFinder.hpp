#pragma once
#include "engine/object/SceneObject.hpp"

class LocalizationComponent;
class Text;

/// Sorts authored texts into those with and without a key, and their keys into known and new ones.
class LocalizationKeyFinder {
public:
    struct LocalizationFindData {
        const Text* label = nullptr; ///< none for a quest
        std::string text, key;
        bool disableLocalization = false;
    };
    struct LocalizationKey {
        std::string key, text;
        std::vector<const Text*> label; ///< of a new key all that use it
    };

    /// Adds the labels and quests at and below the object, switched on or off. They must outlive this finder.
    void FindLocalizationComponents(const SceneObject& top);
    /// Four captions, each with its list.
    std::string Report() const;
    std::string Summary() const;
    bool HasNewKeys() const { return !_newKeys.empty(); }

    /// Only digits and signs, so that there is nothing to translate.
    static bool IsNumbers(std::string text);

private:
    void AddLabel(const Text& label);
    void FindQuests(const SceneObject& top);
    void AddLocalizationKey(const LocalizationFindData& data);
    static bool IsLeftOut(const SceneObject& object);

    std::vector<LocalizationFindData> _hasLocalization, _notHasLocalization;
    std::vector<LocalizationKey> _newKeys, _oldKeys;
};
