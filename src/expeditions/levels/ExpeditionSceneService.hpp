#pragma once
#include "engine/object/Component.hpp"

class CommonItem;
class ExpeditionData;
class LocationGenerator;
class QuestParent;

/// Runs the scene of an expedition: builds the current level, follows its goal and completes it. Found through
/// `DiNodeExternal`. Its object also needs an `ExpeditionLevelWipe`. The level's pieces wake together with this
/// service, before the player and all ordinary components.
class ExpeditionSceneService final : public Component {
public:
    DESCRIBED(ExpeditionSceneService);
    static constexpr int order = -5;

    /// Brings a level into the scene. Not to be confused with the enumeration `LocationType`, the places of the map.
    class LocationType {
    public:
        virtual ~LocationType() = default;
        virtual void Init(int level) = 0;
        virtual void Disable() = 0;
    };
    class GeneratedLocation final : public LocationType {
    public:
        DESCRIBED(GeneratedLocation);
        void Init(int level) override;
        /// Logs an error and returns false if no layout has this key.
        bool Init(const std::string& eventKey);
        void Disable() override;

    private:
        Ref<LocationGenerator> _generator;
    };
    /// A level that consists of a single template.
    class TemplateLocation final : public LocationType {
    public:
        DESCRIBED(TemplateLocation);
        void Init(int level) override;
        void Disable() override; ///< not supported: throws

    private:
        Ref<SceneObject> LocationTemplate;
    };

    Event<> OnGoalComplete;       ///< raised when all treasures are found
    Event<> OnExpeditionComplete; ///< raised when the level is over and the level counter has risen

    ExpeditionData& Data() const;
    int Level() const;
    int LoopedLevel() const; ///< index of the layout that this level uses; layouts repeat
    bool IsGoalComplete() const;

    void TrackCollectedItem(CommonItem& item, int count);
    /// Completes the goal if all its treasures are found.
    void TreasureCheck();
    /// Marks the goal as complete, unless `dontCompleteGoal` is true. With `showPopup`, the travel popup opens 1.5 s
    /// later, unless the player is leaving by then.
    void CompleteMainGoal(bool showPopup, bool dontCompleteGoal);
    /// Calls `CompleteMainGoal`, then ends the level: at his next visit the player gets the next one.
    void CompleteExpedition(bool showPopup, bool dontCompleteGoal);
    void SetQuestParent(QuestParent& questParent);

protected:
    void OnWake() override;
    void OnDisabled() override;

private:
    void SetSourceOfReports() const;
    void Build();
    void UpdateQuestsData();
    void ShowPopup() const;

    Ref<ExpeditionData> _data;
    GeneratedLocation _defaultGeneration, _eventGeneration;
    Ref<QuestParent> _questParent; ///< may be missing

    bool _isLeaving = false;
};
