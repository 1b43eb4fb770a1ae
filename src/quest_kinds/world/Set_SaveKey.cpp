#include "quest_kinds/world/OnFindSavedKey.hpp"
#include "quests/actions/GameAction.hpp"
#include "save/SaveServicePrefs.hpp"

/// Writes a value that all scenes share, for which an `OnFindSavedKey` may be waiting.
class Set_SaveKey final : public GameAction {
public:
    DESCRIBED(Set_SaveKey);
    void OnStartAction(SceneObject&) override { WriteAt(GameActionExecuteAt::Start); }
    void FireAction() override { WriteAt(GameActionExecuteAt::Complete); }

private:
    void WriteAt(GameActionExecuteAt moment) const
    {
        if (moment != _executeAt) return;
        SaveServicePrefs::SetString(_key, _value);
        OnFindSavedKey::OnSaveKey(_key, _value);
    }

    std::string _key, _value;
    GameActionExecuteAt _executeAt = GameActionExecuteAt::Start; ///< `Start` or `Complete`
};
DESCRIBE(Set_SaveKey) { FIELDS(_key, _value, _executeAt); }
