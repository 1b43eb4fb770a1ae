#pragma once
#include "engine/object/Component.hpp"

class CommonItem;
class ExpeditionData;
class LocationGenerator;
class QuestParent;

/// Runs a visit in the scene of an expedition: builds the level that is due, follows its goal, and ends it. The locator
/// knows it, and an `ExpeditionLevelWipe` stands beside it. The level's pieces wake inside its own waking, before the
/// player and all ordinary components.
class ExpeditionSceneService final : public Component {
public:
    DESCRIBED(ExpeditionSceneService);
    static constexpr int order = -5;

    /// A way to bring a level into the scene.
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
        /// False, with an error in the log, when no layout carries that key.
        bool Init(const std::string& eventKey);
        void Disable() override;

    private:
        Ref<LocationGenerator> _generator;
    };
    /// A level that is one template.
    class TemplateLocation final : public LocationType {
    public:
        DESCRIBED(TemplateLocation);
        void Init(int level) override;
        void Disable() override; ///< it cannot: throws

    private:
        Ref<SceneObject> LocationTemplate;
    };

    Event<> OnGoalComplete;       ///< the last treasure is found
    Event<> OnExpeditionComplete; ///< the counter has risen

    ExpeditionData& Data() const;
    int Level() const;
    int LoopedLevel() const; ///< the layout for that counter
    bool IsGoalComplete() const;

    void TrackCollectedItem(CommonItem& item, int count);
    /// Completes the goal when all its treasures are found.
    void TreasureCheck();
    /// The popup comes a moment later, unless he is leaving by then.
    void CompleteMainGoal(bool showPopup, bool dontCompleteGoal);
    /// Ends the level: the next visit plays the next one.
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
