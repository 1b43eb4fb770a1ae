#pragma once
#include "engine/object/SceneObject.hpp"

class ConditionsGenerationConfig;
class GameAction;
class Text;

/// Lists the texts of scenes and quests, with and without a translation key. A key is new if the game's files of texts
/// lack it.
class LocalizationKeyFinder {
public:
    /// The steps of `FindLocalizationComponents`: forget earlier results, search quests, search labels. Combine with
    /// `|`.
    enum FindType { clearOnFind = 2, findQuests = 4, findLabel = 8, All = clearOnFind | findQuests | findLabel };
    struct LocalizationFindData {
        const Text* label = nullptr; ///< none if the text belongs to a quest
        std::string text, key;
        bool disableLocalization = false;
    };
    struct LocalizationKey {
        std::string key, text;
        std::vector<const Text*> label; ///< all labels that use a new key, but only the first one for a known key
    };

    /// Searches the objects and all their children, even those that are switched off, and the quest branches. Logs how
    /// many texts it has found. The objects must outlive this finder.
    void FindLocalizationComponents(const std::vector<const SceneObject*>& tops, int findSettings = All,
                                    const std::vector<ConditionsGenerationConfig*>& branches = {});
    void Clear() { *this = {}; }
    /// The four lists of texts and keys, each below a caption.
    std::string Report() const;
    // One key on each line, for copying. A new key is repeated for each text that uses it.
    const std::string& StringNewKeys() const { return _stringNewKeys; }
    const std::string& StringOldKeys() const { return _stringOldKeys; }
    /// Each new key once, in alphabetical order.
    const std::vector<LocalizationKey>& NewKeys() const { return _newKeys; }

    /// Whether the text has only digits and signs, so that there is nothing to translate.
    static bool IsNumbers(std::string text);

private:
    std::string Summary() const;
    void FindLabel(const SceneObject& top);
    void AddLabel(const Text& label);
    void FindQuests(const SceneObject& top);
    void FindQuests(const ConditionsGenerationConfig& branch);
    void AddQuest(const GameAction* action); ///< does nothing unless the action is a `ShowQuestPanel`
    void AddLocalizationKey(const LocalizationFindData& data);
    static bool IsLeftOut(const SceneObject& object);

    std::vector<LocalizationFindData> _hasLocalization, _notHasLocalization;
    std::vector<LocalizationKey> _newKeys, _oldKeys;
    std::string _stringNewKeys, _stringOldKeys;
};
