#pragma once
#include "quests/conditions/Condition.hpp"

/// Waits until a saved value, which all scenes share, has a certain text. The action `Set_SaveKey` writes such values.
class OnFindSavedKey final : public Condition {
public:
    DESCRIBED(OnFindSavedKey);
    /// To be raised by whoever writes such a value, with its key and its text.
    static inline Event<const std::string&, const std::string&> OnSaveKey;

    void InitCondition(SceneObject& owner) override;

private:
    void Check();

    std::string _key, _value;
};
