#pragma once
#include "engine/object/Describe.hpp"
#include "engine/object/Event.hpp"
#include "engine/object/Ref.hpp"
#include "engine/object/Routine.hpp"
#include <functional>

class SceneObject;
class UIElement;

/// Decides when some objects of the shop appear for the first time.
class ShowRule : public Object {
public:
    DESCRIBED(ShowRule);

    virtual void ShowObjects(); ///< lets the objects pop up
    void ShowObjectsAtStart();

protected:
    bool _showAfterFirstTime = false; ///< true: once the objects have appeared, later scenes show them at their start
    std::string _tag;                 ///< the rule's keys in the save begin with this

private:
    std::vector<Ref<SceneObject>> Objects;
    std::vector<Ref<UIElement>> UIObjects;
};

/// Shows its objects after a certain number of ads. Each run of the game counts anew.
class ShowObjectsWithVideo final : public ShowRule {
public:
    DESCRIBED(ShowObjectsWithVideo);
    enum class Type : int { Inter, Reward };

    Event<> OnShowed; ///< raised when the first number of `showAtCount` is reached

    /// `showAtCount`: with {2, 5} the objects appear after the second ad, and again after the fifth. Ads on the world
    /// map, or while `showCondition` is false, are not counted. Only the first call has an effect.
    void InitShow(const std::string& tag, const std::vector<int>& showAtCount,
                  std::function<bool()> showCondition = {});
    void ForceShow();
    bool IsShowed() const; ///< whether the objects have ever been shown

private:
    struct Count {
        int ads; ///< number of the ad after which the objects appear; 0 = never
        bool isShowed = false;
    };
    struct CountsOfRun;
    void ShowPopup();
    Routine ShowWhenFree();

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
