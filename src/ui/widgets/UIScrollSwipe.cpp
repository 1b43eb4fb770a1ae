/*
 * Moves a wide strip sideways so that it comes to rest on one page at a time, with a toggle for
 * each added page and two arrows. Arrows and finger both end in `SwipePage`, which starts the
 * slide and records the new page at once. A drag notes its latest movement in `swipe`, and its end
 * turns that into a page. Whenever the component is enabled, the strip goes back to the first
 * page.
 */
#include "ui/widgets/UIScrollSwipe.hpp"
#include "engine/canvas/Group.hpp"
#include "engine/canvas/controls/ScrollView.hpp"
#include "engine/canvas/controls/Toggle.hpp"
#include <algorithm>

DESCRIBE(UIScrollSwipe::ScrollPage) { FIELDS(pagePosition, toggle); }
DESCRIBE(UIScrollSwipe)
{
    FIELDS(pages, pagesRect, scroll, toogleParent, toogleTemplate, leftArrow, rightArrow);
    OPERATIONS(AddPage, ClearPages, SwipePage, NextPage, PreviousPage);
}

// ---- Pages

void UIScrollSwipe::AddPage(float value)
{
    SceneObject& mark = toogleTemplate->Copy(&toogleParent->Owner());
    auto& toggle = mark.Require<Toggle>();
    toggle.SetGroup(toogleParent.Get());
    pages.push_back({value, &toggle});
    UpdateArrowsState();
    // A single page needs no marks.
    toogleParent->Owner().SetActive(pages.size() > 1);
}

void UIScrollSwipe::ClearPages()
{
    for (const ScrollPage& page : pages)
        if (page.toggle) page.toggle->Owner().Destroy();
    pages.clear();
}

/// Clamps the page, as there may be fewer than when it was chosen.
int UIScrollSwipe::GetCurrentPage() const { return std::clamp(currentPage, 0, std::max(int(pages.size()) - 1, 0)); }

int UIScrollSwipe::FindNearestPage() const
{
    const float x = pagesRect->GetAnchoredPosition().x;
    // Page positions are values of the strip's own x. With pages at 0 and -800 and the strip at
    // -500, the distances are 500 and 300, so page 1 is nearest. Without pages the result is 0,
    // which is no valid index, so the caller checks for that first.
    const auto nearest = std::min_element(pages.begin(), pages.end(), [x](const ScrollPage& a, const ScrollPage& b) {
        return std::abs(a.pagePosition - x) < std::abs(b.pagePosition - x);
    });
    return int(nearest - pages.begin());
}

void UIScrollSwipe::MoveTo(float x) { pagesRect->SetAnchoredPosition({x, pagesRect->GetAnchoredPosition().y}); }

void UIScrollSwipe::SwipePage(int pageID)
{
    // `at` throws for a page that does not exist.
    const ScrollPage& page = pages.at(pageID);
    if (page.toggle) page.toggle->SetOn(true);
    // Speed left over from the drag would work against the slide.
    scroll->SetVelocity({});
    _slide.Kill();
    _slide = Tween::Value(*pagesRect, pagesRect->GetAnchoredPosition().x, page.pagePosition, 0.2f, [this](float x) {
                 MoveTo(x);
             }).EndWith(*this);
    currentPage = pageID;
    swipe = -1;
    UpdateArrowsState();
}

void UIScrollSwipe::NextPage()
{
    if (const int page = GetCurrentPage(); !IsLast(page)) SwipePage(page + 1);
}

void UIScrollSwipe::PreviousPage()
{
    if (const int page = GetCurrentPage(); page > 0) SwipePage(page - 1);
}

void UIScrollSwipe::OnEnabled()
{
    UpdateArrowsState();
    StartRoutine(ReturnToFirst());
}

/// Waits until the layouts have placed everything.
Routine UIScrollSwipe::ReturnToFirst()
{
    for (int frame = 0; frame < 3; ++frame) co_await EndOfFrame{};
    // A slide begun during the wait would carry the strip away from the first page again.
    _slide.Kill();
    MoveTo(pages.empty() ? 0 : pages.front().pagePosition);
    currentPage = 0;
    swipe = -1;
    scroll->SetVelocity({});
    if (!pages.empty() && pages.front().toggle) pages.front().toggle->SetOn(true);
    UpdateArrowsState();
}

// ---- Arrows

void UIScrollSwipe::UpdateArrowsState()
{
    const int page = GetCurrentPage();
    SetShowArrow(page != 0, true);
    SetShowArrow(!IsLast(page), false);
}

void UIScrollSwipe::SetShowArrow(bool state, bool left)
{
    Group& arrow = left ? *leftArrow : *rightArrow;
    // A fade still running the other way would fight the new one.
    Tween::KillAllOf(arrow);
    Tween::Alpha(arrow, state ? 1 : 0, 0.35f);
    // A faded arrow is still there, so it must also stop reacting.
    arrow.SetInteractive(state);
}

// ---- The player's finger

void UIScrollSwipe::OnDragBegin(const Touch&)
{
    // The first `OnDrag` measures its movement from here.
    xTemp = pagesRect->GetAnchoredPosition().x;
    OnStartDragEvent();
    // Both arrows stay away during the drag. `SwipePage` brings back those that apply when it
    // ends.
    SetShowArrow(false, false);
    SetShowArrow(false, true);
}

/// Only the last movement counts: a flick turns the page, a slow drag does not.
void UIScrollSwipe::OnDrag(const Touch&)
{
    constexpr float flick = 10; // units
    // During a slide the strip's movement is not the finger's alone, so it says nothing about a
    // flick.
    if (_slide.IsRunning()) return;
    const float x = pagesRect->GetAnchoredPosition().x;
    // The old place minus the new one: from 0 to -15 gives 15, more than `flick`, so the next page
    // is chosen. A movement of 10 or less sets `swipe` to -1, even after a quick one.
    const float way = std::exchange(xTemp, x) - x;
    const int page = GetCurrentPage();
    swipe = way > flick && !IsLast(page) ? page + 1 : way < -flick && page > 0 ? page - 1 : -1;
}

void UIScrollSwipe::OnDragEnd(const Touch&)
{
    if (_slide.IsRunning()) swipe = GetCurrentPage(); // the page goes on to where it was going
    // -1 means no flick, so the strip settles on the page it is closest to.
    if (!pages.empty()) SwipePage(swipe == -1 ? FindNearestPage() : swipe);
    OnEndDragEvent();
}
