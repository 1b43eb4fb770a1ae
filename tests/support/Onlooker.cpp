/*
 * Hooks into the drawing of a game and compares each picture with the one before. Models that come
 * or go pass from LookAtWorld through Collect into changes, and canvas elements are followed as
 * signs, with doors for the buttons of buildings. Changes and doors wait 25 pictures before they
 * are judged, since what happens next decides whether they are faults. `_picture` is the shared
 * clock, and emptying `_seen` or `_shown` makes the next picture a new start with nothing to
 * compare.
 */
#include "support/Onlooker.hpp"
#include "buildings/construction/Building.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/canvas/Canvas.hpp"
#include "engine/canvas/Group.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/canvas/controls/Button.hpp"
#include "engine/data/Scenes.hpp"
#include "engine/render/Camera.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "engine/render/Scenery.hpp"
#include "engine/render/particles/ParticleSystem.hpp"
#include "engine/time/Time.hpp"
#include "items/inventory/CharacterInventoryCollection.hpp"
#include "kernel/pools/PoolObject.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "quests/hints/CameraCutaway.hpp"
#include "quests/steps/ValidatorsSequence.hpp"
#include "resources/pickups/PickUpResource.hpp"
#include "resources/stock/ResourcesCargo.hpp"
#include "support/Flaws.hpp"

void Onlooker::Watch(Engine& engine)
{
    _seen.clear();
    _shown.clear();
    engine.onDraw.Add(&engine, [this] {
        constexpr float settling = 1;  // seconds after a scene has woken, behind its veil
        constexpr float hitch = 0.05f; // seconds
        if (!Camera::Main() || Time::SinceSceneLoaded() < settling) {
            _seen.clear();
            return _shown.clear();
        }
        if (Time::RealDelta() > hitch) return Skip();
        // A skipped picture is not counted, so the pictures before and after it are neighbours to
        // tests such as `last == _picture - 1`.
        ++_picture;
        LookAtWorld();
        LookAtInterface();
    });
}

void Onlooker::Skip()
{
    _seen.clear();
    TakeSignsAsRead();
}

template <class T> void Onlooker::JudgeLater(std::vector<T>& list)
{
    const auto isOver = [this](const T& item) { return _picture >= item.picture + aMoment; };
    // Nothing is erased until every verdict is given: Judge looks through `_changes` for a later
    // return, and must add nothing to the list meanwhile. An entry of picture 100 is due at 125.
    for (const T& item : list)
        if (isOver(item)) Judge(item);
    std::erase_if(list, isOver);
}

void Onlooker::Note(const std::string& fault)
{
    const Ref line = Scenes::FindComponent<ValidatorsSequence>();
    const Ref step = line ? line->lastActivatedQuest() : nullptr;
    _faults.try_emplace(fault, step ? step->Owner().name : "the map");
}

std::string Onlooker::ListFaults() const
{
    std::string list;
    for (const auto& [fault, step] : _faults) list += step + ": " + fault + "\n";
    return list;
}

// ---- The world

void Onlooker::LookAtWorld()
{
    constexpr float fastest = 50;                   // metres a second
    // At 0.02 seconds a picture this is 1 metre; what has moved that far is no longer taken to
    // have stayed.
    const float leap = fastest * Time::RealDelta(); // from one picture to the next
    const Camera& camera = *Camera::Main();
    const Frustum view = camera.GetFrustum();
    const Sights last = std::exchange(_seen, {});
    Sights come, gone, staying;
    for (const Visual* visual : Engine::Get().Shared<Scenery>().GetVisuals()) {
        const Bounds& place = visual->GetBounds();
        if (!view.Intersects(place) || !camera.layers.Contains(visual->Owner().layer)) continue;
        const auto* const thing = dynamic_cast<const ModelRenderer*>(visual);
        if (!thing) continue;
        Sight& sight = _sights[thing];
        const bool wasSeen = sight.thing == thing && sight.picture == _picture - 1;
        const bool stays = wasSeen && Distance(sight.place.center, place.center) < leap;
        sight = {thing, place, _picture};
        // `_view` is still the frustum of the last picture: what stood outside it came in by a
        // turn of the camera, and is no surprise.
        if (stays)
            staying.push_back(sight);
        else if (_view.Contains(place.center)) // not over the edge
            come.push_back(sight);
        _seen.push_back(sight);
    }
    for (const Sight& sight : last) {
        // A Ref that has become empty counts as not seen: Collect raises no change for it, but its
        // place still excuses what has come there.
        const bool isSeen = sight.thing && _sights[sight.thing.Get()].picture == _picture;
        if (!isSeen && view.Contains(sight.place.center)) gone.push_back(sight);
    }
    _view = view;
    if (!last.empty()) {
        Collect(come, gone, staying, true);
        Collect(gone, come, staying, false);
    }
    JudgeLater(_changes);
}

/// Neither goods nor an effect, nor light, water and signs.
static bool IsLasting(const ModelRenderer& thing)
{
    const SceneObject& object = thing.Owner();
    return thing.ThrowsShadow() && !object.GetComponentInParent<PoolObject>() &&
           !object.GetComponentInParent<PickUpResource>();
}

void Onlooker::Collect(const Sights& changed, const Sights& others, const Sights& staying, bool hasCome)
{
    constexpr float tiny = 0.2f; // metres
    for (const auto& [thing, place, picture] : changed) {
        // A thing that takes the place of another is an exchange, not a surprise.
        const auto makesRoom = [&place](const Sight& other) { return other.place.Intersects(place); };
        // Extents of 0.1 metres along each axis have a length of 0.17, and are too small to
        // matter.
        if (!thing || place.extents.Length() < tiny || std::ranges::any_of(others, makesRoom)) continue;
        const auto* const figure = thing->Owner().GetComponentInParent<Animator>();
        const auto isOfFigure = [&](const Sight& part) { return part.thing->Owner().IsChildOf(figure->Owner()); };
        // A new or lost part of a figure that is otherwise still there is no arrival or departure.
        const bool isPart = figure && std::ranges::any_of(staying, isOfFigure);
        // What is no figure may go unnoticed, so a change with `hasCome` false concerns a figure
        // alone.
        const bool isUsedUp = !figure && !hasCome;
        if (isPart || isUsedUp || !IsLasting(*thing)) continue;
        _changes.push_back(
            {thing, place, thing->Owner().GetScale(), _picture, hasCome, !CameraCutaway::IsCameraFree()});
    }
}

/// Every ceremony has them, and so has all else that makes dust, chips or sparks.
static bool HasBurst(const Bounds& place)
{
    // Asked when the change is judged, about half a second late, so a burst must have particles
    // left by then, within 3 metres beyond the bounds.
    constexpr Vector3 reach{3, 3, 3};
    const Bounds around{place.center, place.extents + reach};
    return std::ranges::any_of(Engine::Get().Shared<Scenery>().GetVisuals(), [&](const Visual* visual) {
        const auto* const effect = dynamic_cast<const ParticleSystem*>(visual);
        return effect && !effect->IsLooping() && !effect->GetParticles().empty() &&
               effect->GetBounds().Intersects(around);
    });
}

void Onlooker::Judge(const Change& change)
{
    if (!change.thing) return;
    const SceneObject& object = change.thing->Owner();
    const auto* const figure = object.GetComponentInParent<Animator>();
    // The parts of a figure give the same name, so Note lists them as one fault.
    const std::string who = (figure ? figure->Owner() : object).GetPath();
    // Gone at 100 and back at 102 is a flicker, with a pause of 2; back at 104 is not. Another
    // object with the same model counts as well.
    const auto isBack = [&](const Change& next) {
        const int pause = next.picture - change.picture;
        return next.hasCome && pause > 0 && pause <= firstPictures && next.place.Intersects(change.place) &&
               next.thing && next.thing->GetModel() == change.thing->GetModel();
    };
    // Comes before the excuses below, so a flicker is noted even during a film or beside a burst.
    if (!change.hasCome && std::ranges::any_of(_changes, isBack)) return Note(who + " flickers");

    if (change.isFilmed || change.thing->IsLive() != change.hasCome || HasBurst(change.place)) return;
    if (!change.hasCome) return Note(who + " is gone all of a sudden");
    // The thing as it is now is compared with the moment of the change: if its scale has since
    // altered by over 1 percent, its height by over 0.1 metres, or it is still see-through, it
    // came gradually.
    const bool grows = Distance(object.GetScale(), change.scale) > 0.01f * change.scale.Length();
    const bool falls = std::abs(change.thing->GetBounds().center.y - change.place.center.y) > 0.1f;
    const bool isGhost = change.thing->material.GetChange().factor.a < 1;
    if (!grows && !falls && !isGhost) Note(who + " is there all of a sudden");
}

// ---- The interface

static std::string LookOf(const Element& element)
{
    if (const auto* const text = dynamic_cast<const Text*>(&element)) {
        const bool isNumber = text->GetText().find_first_of("0123456789") != std::string::npos;
        return isNumber ? "a number" : text->GetText(); // it may change at any time
    }
    const auto* const image = dynamic_cast<const Image*>(&element);
    const Ref sprite = image ? image->GetSprite() : nullptr;
    return sprite ? sprite->name : "";
}

static float LengthOf(const Element& element)
{
    const auto* const image = dynamic_cast<const Image*>(&element);
    return image ? image->GetFill() * element.GetRect().size.x : 0;
}

static Vector3 SizeOf(const Building& building)
{
    Bounds size{building.Owner().GetPosition(), {}};
    const SceneObject& looks = building.Owner().RequireChild("Looks");
    for (const auto* part : looks.GetComponentsInChildren<ModelRenderer>(SceneObject::Search::ActiveOnly))
        size.Encapsulate(part->GetBounds());
    return size.extents;
}

/// Until it is clear and has grown, nobody can tell what it shows.
static bool IsComing(const Element& element)
{
    constexpr float readable = 0.5f; // of its size
    Appearance appearance;
    Group::ApplyAll(&element.Owner(), appearance);
    // Measured against the canvas, which has a scale of its own: 0.004 on a canvas of 0.01 gives
    // 0.4, still too small to read.
    const float size = element.Owner().GetScale().x / element.GetCanvas()->Owner().GetScale().x;
    return appearance.alpha < 1 || size < readable;
}

void Onlooker::TakeSignsAsRead()
{
    // With `first` at -3 a sign is early up to picture 0, and counting starts at 1, so it is past
    // comparing at once.
    for (const auto& element : _shown)
        if (element) _signs[element.Get()].first = -firstPictures;
}

void Onlooker::LookAtInterface()
{
    const auto* const bag = DiNodeExternal::TryGet<CharacterInventoryCollection>("player-inventory-collection");
    const int carried = bag ? bag->GetSlotsItemsCount() : 0;
    if (std::exchange(_carried, carried) != carried) TakeSignsAsRead(); // offers go by what he has
    const auto last = std::exchange(_shown, {});
    if (!CameraCutaway::IsCameraFree()) _film = _picture;
    const bool isAfterFilm = _picture <= _film + aMoment;
    bool hasNews = false;
    for (const Element* element : Canvas::GetVisibleElements()) {
        Sign& sign = _signs[element];
        if (sign.element != element) sign = {};
        const bool isEarly = _picture <= sign.first + firstPictures;
        // A sign that is still fading in or growing is taken as new in each early picture, so its
        // three pictures of comparing count from when it can be read.
        const bool isNew = sign.last != _picture - 1 || (isEarly && IsComing(*element));
        if (isNew) {
            const bool isBack = isAfterFilm && sign.last >= 0 && sign.last < _film;
            sign = {element, LookOf(*element), LengthOf(*element), last.empty() || isBack ? -firstPictures : _picture};
            const auto* const button = element->GetComponent<Button>();
            const auto* const building = button ? element->Owner().GetComponentInParent<Building>() : nullptr;
            if (building) _doors.push_back({element, building, SizeOf(*building), _picture});
        } else if (isEarly) {
            Compare(*element, sign);
        }
        sign.last = _picture;
        hasNews |= isNew;
        _shown.emplace_back(element);
    }
    // Has to follow the loop above: LookAfter asks whether the card is in this picture, and its
    // sign says so only by now.
    for (const auto& element : last)
        if (element && _signs[element.Get()].last != _picture) LookAfter(*element);
    if (const std::string flaws = hasNews ? FindFlaws() : ""; !flaws.empty()) Note(flaws);
    JudgeLater(_doors);
}

void Onlooker::Compare(const Element& element, Sign& sign)
{
    const std::string name = element.Owner().GetPath(), look = LookOf(element);
    if (look != sign.look) Note(name + " first shows \"" + sign.look + "\", and then \"" + look + '"');
    const float length = LengthOf(element);
    // The look is held against the first one, but the length against the last picture: from 200 to
    // 90 is a fault, from 200 to 150 is not.
    if (length < sign.length / 2) Note(name + " is first too long");
    sign.length = length > sign.length ? 0 : length; // only a leap startles, and one that grows may begin anew
}

/// A card that stays must not lose a button with which it has come.
void Onlooker::LookAfter(const Element& element)
{
    const Sign& sign = _signs[&element];
    const Ref holder = element.GetParent();
    const bool isOfPile = element.Owner().GetComponentInParent<ResourcesCargo>(); // others take from it at any time
    if (!holder || isOfPile || sign.look.empty() || _picture > sign.first + firstPictures) return;
    // May add an entry, which leaves `sign` valid: references into an unordered_map outlast a
    // rehash.
    const Sign& card = _signs[holder.Get()];
    if (card.last == _picture && card.first == sign.first)
        Note(element.Owner().GetPath() + " first shows \"" + sign.look + "\", and then nothing");
}

void Onlooker::Judge(const Door& door)
{
    constexpr float noticeable = 1; // metres
    const bool isShown = door.button && door.building && _signs[door.button.Get()].last == _picture;
    // Extents are compared, then and now: from (2, 1, 2) to (2, 3, 2) is 2 metres, so the house
    // was still growing when its button came.
    if (isShown && Distance(SizeOf(*door.building), door.size) > noticeable)
        Note(door.button->Owner().GetPath() + " is there before its house");
}
