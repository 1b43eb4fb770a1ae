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
        float pagePosition = 0; ///< the anchored x that `pagesRect` has while this page is in view
        Ref<Toggle> toggle;     ///< the small mark that stands for this page; may be missing
        DESCRIBED(ScrollPage);
    };

    Event<> OnStartDragEvent;
    Event<> OnEndDragEvent; ///< raised when the finger was lifted and a page is chosen

    void AddPage(float value);
    void ClearPages(); ///< leaves the row where it was scrolled to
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
    Ref<Element> pagesRect; ///< holds the pages, and moves to show another one
    Ref<ScrollView> scroll;
    Ref<ToggleGroup> toogleParent;
    Ref<SceneObject> toogleTemplate;
    Ref<Group> leftArrow, rightArrow;

    int currentPage = 0;
    int swipe = -1; ///< the page to which a flick of the finger leads; -1 = it was no flick
    float xTemp = 0;
    Tween _slide;
};
