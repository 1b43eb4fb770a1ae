/*
 * Turns a level number of the whole game into a league and a place within it, and draws that
 * league as a row of points. `InitializeUI` has to come first: it works out `level`, fills the
 * points already passed and lets the current one pulse. `ProgressTo` relies on that `level` to
 * fill the current point and hand the pulse to the next. Places count from 1, while the lists
 * count from 0, hence the many `- 1`.
 */
#include "spare/ui/widgets/StagesProgressBar.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/canvas/layout/Layout.hpp"

DESCRIBE(StagesProgressBar)
{
    FIELDS(levelsPointsFill, labels, levelText, layout, hightlightCurrent, stagesInLeague, currentSprite,
           completeSprite, currentSkin, nextSkin, stageSkins);
    OPERATIONS(ProgressTo);
}

// ---- Leagues

int StagesProgressBar::GetLeagueSize(int number) const
{
    // The list needs at least one entry; with none, `at` throws.
    return stagesInLeague.at(std::min(number, int(stagesInLeague.size()) - 1));
}

StagesProgressBar::Place StagesProgressBar::FindPlace(int levelInGame) const
{
    Place place{0, levelInGame};
    // Whole leagues are taken off until the rest fits. With sizes 3 and 5, level 9 becomes 6, then
    // 1: league 2, place 1. A size of 0 ends the walk, which might otherwise never stop.
    for (int size; (size = GetLeagueSize(place.league)) < place.level && size > 0; ++place.league) place.level -= size;
    return place;
}

int StagesProgressBar::GetLevelInLeague(int levelInGame) const { return FindPlace(levelInGame).level; }

void StagesProgressBar::CalculateLeagues(int currentLevel)
{
    const Place place = FindPlace(currentLevel + 1);
    const int size = GetLeagueSize(place.league);
    level = place.level;
    LevelNumbersInCurrentLeague.clear();
    // With sizes 3 and 5 and `currentLevel` 4, the place is 2, so the numbers start at 4 + 2 - 2 =
    // 4 and run to 8.
    for (int i = 0; i < size; ++i) LevelNumbersInCurrentLeague.push_back(currentLevel + 2 - level + i);
    for (int i = 0; i < int(levelsPointsFill.size()); ++i) PointOf(*levelsPointsFill[i]).SetActive(i < size);
    const int looks = std::max(int(stageSkins.size()), 1);
    // With 3 looks, league 7 gives 2 full rounds and look 1.
    loops = place.league / looks;
    league = place.league % looks;
}

// ---- Points

SceneObject& StagesProgressBar::PointOf(const Image& fill) { return *fill.Owner().GetParent(); }

void StagesProgressBar::Pulse(Image& fill, float seconds, Ease ease)
{
    Tween::Alpha(fill, 1, seconds).Ease(Linear).BackAndForth();
    Tween::Scale(PointOf(fill), 1.1f, seconds).Ease(ease).BackAndForth();
}

void StagesProgressBar::Rest(Image& fill)
{
    // `Pulse` animates both the fill and its point, so both must be stopped. The alpha stays where
    // it was, and callers set it themselves.
    Tween::KillAllOf(fill);
    Tween::KillAllOf(PointOf(fill));
    PointOf(fill).SetLocalScale(Vector3::one);
}

void StagesProgressBar::InitializeUI(int currentLevel, const std::string& labelText)
{
    for (const Ref<Image>& fill : levelsPointsFill) {
        Rest(*fill);
        fill->SetColor({1, 1, 1, 0});
    }
    // The point that pulsed before still wears the current sprite and gets the complete one back.
    if (currentLevelImage) currentLevelImage->SetSprite(completeSprite);
    levelText->SetText(labelText);
    CalculateLeagues(currentLevel);
    currentSkin->SetSprite(stageSkins.at(league));
    nextSkin->SetSprite(stageSkins.at((league + 1) % stageSkins.size()));

    // This also fills the current point, whose alpha is then changed below.
    for (int i = 0; i < level; ++i) levelsPointsFill.at(i)->SetColor({1, 1, 1, 1});
    Image& current = *levelsPointsFill.at(level - 1);
    if (!hightlightCurrent) return current.SetAlpha(0);
    current.SetSprite(currentSprite);
    current.SetAlpha(0.5f);
    Pulse(current, 0.3f, OutSine);
    currentLevelImage = &current;
}

void StagesProgressBar::ProgressTo()
{
    Image& passed = *levelsPointsFill.at(level - 1);
    Rest(passed);
    passed.SetSprite(completeSprite);
    passed.SetAlpha(0);
    Tween::Alpha(passed, 1, 0.35f).Delay(0.5f);
    if (level >= int(levelsPointsFill.size())) return;

    currentLevelImage = levelsPointsFill[level];
    // The passed point needs 0.5 + 0.35 = 0.85 seconds to fill at normal speed, so the next starts
    // pulsing after it.
    Tween::Call(*currentLevelImage, 1, [sprite = currentSprite, next = currentLevelImage] {
        next->SetSprite(sprite);
        Pulse(*next, 0.6f, InOutSine);
    }).Unscaled();
}

void StagesProgressBar::SetPointSize(int number, Vector2 size)
{
    PointOf(*levelsPointsFill.at(number - 1)).Require<Element>().SetSize(size);
}

void StagesProgressBar::ShowLabelAt(int labelID, int number, float labelYPos)
{
    const SceneObject& point = PointOf(*levelsPointsFill.at(number - 1));
    // The copy gets the same parent as the point, so that their anchored positions can be
    // compared. The layout is arranged before the point's position is read.
    auto* const label = labels.at(labelID)->Owner().Copy(point.GetParent()).GetComponent<Element>();
    Layout::ArrangeNow(layout->GetElement());
    label->Owner().SetActive(true);
    label->SetAnchoredPosition(point.Require<Element>().GetAnchoredPosition() + Vector2{0, labelYPos});
    instancedLabels.push_back(label);
}
