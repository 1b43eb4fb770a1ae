#pragma once
#include "ui/UIElement.hpp"

class Image;
class Layout;
class Sprite;
class Text;

/// A row of points, one for each level of the player's league. A league is some levels in a row that share a look.
/// `stagesInLeague`: how many levels each league has; the last number also holds for all later leagues.
class StagesProgressBar final : public UIElement {
public:
    DESCRIBED(StagesProgressBar);

    /// `currentLevel`: number of the level in the whole game, from 0.
    void InitializeUI(int currentLevel, const std::string& labelText);
    void ProgressTo(); ///< marks the current level as passed
    void CalculateLeagues(int currentLevel);
    int GetLevelInLeague(int level) const;

    void ShowLabelAt(int labelID, int level, float labelYPos);
    void SetPointSize(int level, Vector2 size);

    std::vector<Ref<Element>> instancedLabels;
    int loops = 0;  ///< how often the leagues have gone through all looks
    int league = 0; ///< index of the look of the player's league
    int level = 0;
    std::vector<int> LevelNumbersInCurrentLeague; ///< counted through the whole game, from 1

private:
    struct Place {
        int league, level;
    };
    Place FindPlace(int levelInGame) const;
    int GetLeagueSize(int number) const;
    static SceneObject& PointOf(const Image& fill); ///< returns the point to which this fill belongs
    static void Pulse(Image& fill, float seconds, Ease ease);
    static void Rest(Image& fill);

    std::vector<Ref<Image>> levelsPointsFill;
    std::vector<Ref<Element>> labels; ///< templates, of which copies are shown
    Ref<Text> levelText;
    Ref<Layout> layout;
    bool hightlightCurrent = false;
    std::vector<int> stagesInLeague;
    Ref<Sprite> currentSprite, completeSprite;
    Ref<Image> currentSkin, nextSkin;
    std::vector<Ref<Sprite>> stageSkins;

    Ref<Image> currentLevelImage; ///< the point that pulses
};
