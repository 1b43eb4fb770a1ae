#pragma once
#include "engine/canvas/touch/TouchHandlers.hpp"
#include "engine/object/Component.hpp"
#include "engine/time/Tween.hpp"

class Element;
class Group;
class ScrollView;
class Toggle;
class ToggleGroup;

/// Shows one page of a row at a time. A flick of the finger leads to the next page. After a slow drag, the nearest page
/// comes into view. Works together with a `ScrollView`.
class UIScrollSwipe final : public Component, public IDragHandler {
public:
    DESCRIBED(UIScrollSwipe);
    struct ScrollPage {
        float pagePosition = 0; ///< anchored x of `pagesRect` at which this page is in view
        Ref<Toggle> toggle;     ///< the small mark that stands for this page; may be missing
        DESCRIBED(ScrollPage);
    };

    Event<> OnStartDragEvent;
    Event<> OnEndDragEvent; ///< the finger was lifted, and a page is chosen

    void AddPage(float value);
    void ClearPages(); ///< does not scroll the row back
    void SwipePage(int pageID);
    void NextPage();
    void PreviousPage();
    void UpdateArrowsState();
    void SetShowArrow(bool state, bool left);

    void OnDragBegin(const Touch& touch) override;
    void OnDrag(const Touch& touch) override;
    void OnDragEnd(const Touch& touch) override;

protected:
    void OnEnabled() override;

private:
    int GetCurrentPage() const;
    bool IsLast(int page) const { return page + 1 >= int(pages.size()); }
    int FindNearestPage() const;
    void MoveTo(float x);
    Routine ReturnToFirst();

    std::vector<ScrollPage> pages;
    Ref<Element> pagesRect; ///< holds the pages and moves
    Ref<ScrollView> scroll;
    Ref<ToggleGroup> toogleParent;
    Ref<SceneObject> toogleTemplate;
    Ref<Group> leftArrow, rightArrow;

    int currentPage = 0;
    int swipe = -1; ///< page to which the finger flicks; -1 = none
    float xTemp = 0;
    Tween _slide;
};
