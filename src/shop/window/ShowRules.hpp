#pragma once
#include "engine/object/Describe.hpp"
#include "engine/object/Event.hpp"
#include "engine/object/Ref.hpp"
#include <functional>

class SceneObject;
class UIElement;

/// Something of the shop that the player does not see from the first minute on.
class ShowRule : public Object {
public:
    DESCRIBED(ShowRule);

    virtual void ShowObjects(); ///< they pop in
    void ShowObjectsAtStart();

protected:
    bool _showAfterFirstTime = false; ///< once it has come, it is there from each start on
    std::string _tag;                 ///< begins its keys in the save

private:
    std::vector<Ref<SceneObject>> Objects;
    std::vector<Ref<UIElement>> UIObjects;
};

/// Shows its objects a moment after so many ads of a run. The counts last for the run, also over a change of scene.
class ShowObjectsWithVideo final : public ShowRule {
public:
    DESCRIBED(ShowObjectsWithVideo);
    enum class Type : int { Inter, Reward };

    Event<> OnShowed; ///< at the first of its counts

    /// Only the first call counts. An ad at which the condition is false, or one on the map, postpones all counts.
    void InitShow(const std::string& tag, const std::vector<int>& showAtCount,
                  std::function<bool()> showCondition = {});
    void ForceShow();
    bool IsShowed() const; ///< whether it has ever been shown

private:
    struct Count {
        int ads; ///< 0 = never
        bool isShowed = false;
    };
    struct CountsOfRun;
    void ShowPopup();

    Type _type = Type::Inter;
    bool _inited = false;
    std::function<bool()> _showCondition;
};
ENUM_NAMES(ShowObjectsWithVideo::Type, Inter, Reward)

/// Shows its objects after a while of play, at most once a day.
class ShowObjectWithDelay final : public ShowRule {
public:
    DESCRIBED(ShowObjectWithDelay);

    void InitShow(const std::string& tag, float showDelay);
    void ShowObjects() override;

private:
    int _showCount = 0;
};
