#pragma once
#include "engine/canvas/ElementPart.hpp"
#include "engine/canvas/drawing/DrawList.hpp"

/// Shows the elements below it, over the whole screen or on a board in the world. Stands beside the element that is its
/// rectangle.
class Canvas final : public ElementPart {
public:
    DESCRIBED(Canvas);
    static constexpr float shortSide = 720; ///< units that fit on the shorter side of the screen

    enum class Place {
        Screen, ///< its element covers the screen; the positions of its objects in the world are pixels
        World,  ///< seen through the main camera
    };
    void SetPlace(Place place);
    /// Higher ones cover lower ones; those on the screen cover all that stand in the world.
    void SetSortingOrder(int order) { _sortingOrder = order; }
    /// A canvas below another one is part of that, unless it has its own place in the sorting order.
    void SetSortsItself(bool value);
    /// A board in the world is seen through whatever stands before it.
    bool CoversWorld() const { return _coversWorld; }
    void SetCoversWorld(bool value) { _coversWorld = value; }
    /// Whether it is shown on the screen, also as part of another canvas.
    bool IsOnScreen() const;

    /// Fades all boards in the world together: at 0 none is shown. Letters painted on a thing stay with it.
    static void SetBoardsAlpha(float alpha);
    static float GetBoardsAlpha();
    float GetAlpha() const { return IsOnScreen() || _isPainted ? 1 : GetBoardsAlpha(); }
    /// All canvases that are shown, from back to front.
    static std::vector<Canvas*> GetShown();
    /// All elements of which the player sees at least a part, from back to front.
    static std::vector<Element*> GetVisibleElements();
    /// All elements that a touch at this pixel meets, the topmost first.
    static std::vector<Element*> ElementsAt(Vector2 pixel);
    /// Whether a touch at this pixel meets an element on the screen, not only some in the world.
    static bool IsScreenCoveredAt(Vector2 pixel);

    /// What it shows, in the space of its object: the world matrix of that leads to the pixels of the screen or into
    /// the world.
    const DrawList& GetDrawList();
    /// Changes whenever `GetDrawList` has made a new list.
    std::uint32_t GetListVersion() const { return _listVersion; }

protected:
    void OnWake() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnDestroyed() override;

private:
    friend class Element;
    struct Shown {
        Ref<Element> element;
        int above; ///< index of the one that holds it; -1 = none
        std::size_t firstPart, endOfParts;
        Appearance appearance;
    };
    struct List;

    /// The canvas in whose list an element is drawn.
    static Canvas* Of(const Element& element);
    bool HasOwnList() const { return !_outer || _sortsItself || _place == Place::World; }
    void FollowScreen();
    void Resettle();

    void MarkChanged() { _isCurrent = _isListCurrent = false; }
    void MarkMoved() { _isCurrent = false; }
    void MarkOrderChanged() { _isOrderCurrent = false; }
    void Update();
    void Collect(const SceneObject& object, int above);
    void AddElementsAt(Vector2 pixel, std::vector<Element*>& found);

    Place _place = Place::Screen;
    int _sortingOrder = 0;
    bool _sortsItself = false;
    bool _coversWorld = false;
    bool _isPainted = false;

    Ref<Canvas> _outer; ///< the canvas in whose list it is drawn or would be
    bool _isGone = false;
    std::vector<Shown> _shown; ///< from back to front
    std::vector<Ref<ElementPart>> _parts;
    Appearance _around; ///< what groups around it do to a canvas with its own list
    bool _isOrderCurrent = false, _isCurrent = false, _isListCurrent = false;
    DrawList _list;
    std::uint32_t _listVersion = 0;
};
ENUM_NAMES(Canvas::Place, Screen, World)
