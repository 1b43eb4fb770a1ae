#pragma once
#include "engine/math/Matrix4.hpp"
#include "engine/math/Plane.hpp"
#include "engine/object/Ref.hpp"
#include <map>
#include <string>
#include <unordered_map>
#include <vector>

class Building;
class Element;
class Engine;
class ModelRenderer;

/// Looks at each picture of a running game, and notes what startles a player: who or what stands in the middle of it
/// all of a sudden, who is gone, and what first shows something else than a moment later. What a ceremony, a film or an
/// effect brings is as he expects it.
class Onlooker {
public:
    void Watch(Engine& engine); ///< until it ends
    /// A line for each fault, with the step in which it was first seen; empty when all was well.
    std::string ListFaults() const;

private:
    // All these count in pictures. There are some 50 a second.
    static constexpr int firstPictures = 3, aMoment = 25;

    void Skip(); ///< a picture that takes so long that much may change in it

    struct Sight {
        Ref<const ModelRenderer> thing;
        Bounds place;
        int picture = 0; ///< the last one that showed it
    };
    using Sights = std::vector<Sight>;
    struct Change {
        Ref<const ModelRenderer> thing;
        Bounds place;
        Vector3 scale;
        int picture;
        bool hasCome; ///< or gone
        bool isFilmed;
    };
    void LookAtWorld();
    /// `others` have gone where these have come, or the other way round.
    void Collect(const Sights& changed, const Sights& others, const Sights& staying, bool hasCome);
    void Judge(const Change& change);

    struct Sign {
        Ref<const Element> element;
        std::string look;
        float length = 0;         ///< of a bar, in the last picture
        int first = 0, last = -1; ///< pictures
    };
    struct Door {
        Ref<const Element> button;
        Ref<const Building> building;
        Vector3 size; ///< of the building
        int picture;
    };
    void LookAtInterface();
    void TakeSignsAsRead(); ///< whatever they show from now on is no mistake
    void Compare(const Element& element, Sign& sign);
    void LookAfter(const Element& element);
    void Judge(const Door& door);

    /// Only a moment later he knows what to think of it.
    template <class T> void JudgeLater(std::vector<T>& list);
    void Note(const std::string& fault);

    int _picture = 0;
    Frustum _view{Matrix4{}};
    Sights _seen; ///< in the last picture
    // Each entry names its thing, as another may come to the same place in memory.
    std::unordered_map<const ModelRenderer*, Sight> _sights;
    std::vector<Change> _changes;

    std::vector<Ref<const Element>> _shown; ///< in the last picture
    std::unordered_map<const Element*, Sign> _signs;
    std::vector<Door> _doors;
    int _carried = 0; ///< by the player, of all goods together
    int _film = 0;    ///< its last picture; what it has hidden may have changed meanwhile

    std::map<std::string, std::string> _faults; ///< each with its step
};
