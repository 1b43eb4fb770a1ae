#pragma once
#include "engine/canvas/ElementPart.hpp"
#include "engine/canvas/drawing/DrawList.hpp"

/// Shows all elements below its object, over the whole screen or on a board in the world. The object needs an
/// `Element`, which holds the canvas's size.
class Canvas final : public ElementPart {
public:
    DESCRIBED(Canvas);
    static constexpr float shortSide = 720; ///< units that fit on the shorter side of the screen

    enum class Place {
        Screen, ///< covers the whole screen; the world positions of its objects are pixels
        World,  ///< a board that stands in the world
    };
    void SetPlace(Place place);
    /// Canvases with a higher order cover those with a lower one. All canvases on the screen cover those in the world.
    void SetSortingOrder(int order) { _sortingOrder = order; }
    /// For a canvas inside another canvas. True: its own sorting order counts. False: it is drawn as a part of the
    /// outer canvas.
    void SetSortsItself(bool value);
    /// True: a board in the world is never hidden by things in front of it.
    bool CoversWorld() const { return _coversWorld; }
    void SetCoversWorld(bool value) { _coversWorld = value; }
    /// False for a board in the world, and for a canvas inside such a board.
    bool IsOnScreen() const;

    /// Fades all boards in the world together; 0 hides them. A canvas that looks painted on a thing, such as the "A" on
    /// a house, does not fade.
    static void SetBoardsAlpha(float alpha);
    static float GetBoardsAlpha();
    float GetAlpha() const { return IsOnScreen() || _isPainted ? 1 : GetBoardsAlpha(); }
    /// All canvases that are shown, from back to front.
    static std::vector<Canvas*> GetShown();
    /// All elements of which the player sees at least a part, from back to front.
    static std::vector<Element*> GetVisibleElements();
    /// All elements that a touch at this pixel meets, the topmost first.
    static std::vector<Element*> ElementsAt(Vector2 pixel);
    /// Whether a touch at this pixel meets an element on the screen. Elements in the world do not count.
    static bool IsScreenCoveredAt(Vector2 pixel);

    /// What the canvas shows, in its object's space. The object's world matrix turns that space into pixels of the
    /// screen, or into places in the world.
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
        int above; ///< index of the parent element in `_shown`; -1 = none
        std::size_t firstPart, endOfParts;
        Appearance appearance;
    };
    struct List;

    /// The canvas that draws the element.
    static Ref<Canvas> Of(const Element& element);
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

    Ref<Canvas> _outer; ///< the canvas around this one, which also draws this one unless `HasOwnList`
    bool _isGone = false;
    std::vector<Shown> _shown; ///< from back to front
    std::vector<Ref<ElementPart>> _parts;
    Appearance _around; ///< how each `Group` further up in the tree changes this canvas
    bool _isOrderCurrent = false, _isCurrent = false, _isListCurrent = false;
    DrawList _list;
    std::uint32_t _listVersion = 0;
};
ENUM_NAMES(Canvas::Place, Screen, World)
