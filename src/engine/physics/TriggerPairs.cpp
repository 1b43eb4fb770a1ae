/*
 * Keeps a sorted list of the collider pairs that overlap and include a trigger, and tells the
 * listeners of both sides when a pair begins, lasts or ends. Check carries over pairs in which
 * neither has changed, measures the changed colliders again and compares the old list with the
 * new. Forget ends the pairs of one collider. The list is updated before each notice of a
 * beginning or an end, because listeners may alter it.
 */
#include "engine/physics/TriggerPairs.hpp"
#include "engine/object/Guard.hpp"
#include "engine/physics/Body.hpp"
#include "engine/physics/ITriggerListener.hpp"
#include "engine/physics/LayerPairs.hpp"
#include "engine/physics/PhysicsWorld.hpp"
#include <algorithm>

// Goes by number, not by address, so the order of notices doesn't depend on where colliders lie in
// memory.
bool TriggerPairs::Pair::operator<(const Pair& other) const
{
    return first != other.first ? first->number < other.first->number : second->number < other.second->number;
}

// Colliders of the same body don't notice each other, nor do two without a body, as both pointers
// are then null.
static bool CanNotice(const PlacedCollider& a, const PlacedCollider& b)
{
    return (a.collider.IsTrigger() || b.collider.IsTrigger()) && a.body != b.body &&
           LayerPairs::Get().Meet(a.collider, b.collider);
}

void TriggerPairs::Check(PhysicsWorld& world, const std::vector<PlacedCollider*>& changed)
{
    std::vector<Pair> now;
    // Pairs with an unchecked collider are left out and must be found anew below, so `changed` has
    // to contain every unchecked collider.
    for (const Pair& pair : _pairs)
        if (!pair.first->isUnchecked && !pair.second->isUnchecked) now.push_back(pair);
    for (PlacedCollider* a : changed)
        for (PlacedCollider* b : world.FindNear(a->shape.GetBounds())) {
            // If 3 and 7 have both changed, 3 adds the pair and 7 skips it. An unchecked collider
            // skips itself too.
            const bool isItsTurn = !b->isUnchecked || a->number < b->number; // of two that have changed, one looks
            if (isItsTurn && CanNotice(*a, *b) && a->shape.Overlaps(b->shape))
                now.push_back(a->number < b->number ? Pair{a, b} : Pair{b, a});
        }
    std::sort(now.begin(), now.end());
    // The loop above needs the marks of all of them, so they are cleared only now, yet before a
    // listener runs, so that marks set by listeners remain.
    for (PlacedCollider* placed : changed) placed->isUnchecked = false;

    std::vector<Pair> exits, entries, stays;
    std::set_difference(_pairs.begin(), _pairs.end(), now.begin(), now.end(), std::back_inserter(exits));
    std::set_difference(now.begin(), now.end(), _pairs.begin(), _pairs.end(), std::back_inserter(entries));
    std::set_intersection(now.begin(), now.end(), _pairs.begin(), _pairs.end(), std::back_inserter(stays));

    // A listener may switch off whom it hears of, which ends further pairs: each is looked up again at its turn.
    const auto place = [&](const Pair& pair) { return std::lower_bound(_pairs.begin(), _pairs.end(), pair); };
    const auto lasts = [&](const Pair& pair) { return std::binary_search(_pairs.begin(), _pairs.end(), pair); };
    Listeners known;
    for (const Pair& pair : exits) {
        if (!lasts(pair)) continue;
        _pairs.erase(place(pair));
        Tell(pair, &ITriggerListener::OnTriggerExit, known);
    }
    for (const Pair& pair : entries) {
        // An earlier notice may have switched one of them off; such a pair never begins.
        if (!pair.first->isOn || !pair.second->isOn) continue;
        _pairs.insert(place(pair), pair);
        Tell(pair, &ITriggerListener::OnTriggerEnter, known);
    }
    for (const Pair& pair : stays)
        if (lasts(pair)) Tell(pair, &ITriggerListener::OnTriggerStay, known);
}

void TriggerPairs::Forget(PlacedCollider& gone)
{
    std::vector<Pair> ended;
    // All pairs are taken out before anyone is told, so listeners meet a list without the collider
    // that goes.
    std::erase_if(_pairs, [&](const Pair& pair) {
        if (pair.first != &gone && pair.second != &gone) return false;
        ended.push_back(pair);
        return true;
    });
    Listeners known;
    for (const Pair& pair : ended) Tell(pair, &ITriggerListener::OnTriggerExit, known);
}

void TriggerPairs::Tell(const Pair& pair, Notice notice, Listeners& known)
{
    Tell(*pair.first, pair.second->collider, notice, known);
    Tell(*pair.second, pair.first->collider, notice, known);
}

void TriggerPairs::Tell(const PlacedCollider& listener, Collider& other, Notice notice, Listeners& known)
{
    const auto tell = [&](const SceneObject& object) {
        if (!object.IsActiveInHierarchy()) return;
        // The components of an object are looked up once for each Check or Forget, and each is
        // tested again before its call.
        const auto [entry, isNew] = known.try_emplace(&object);
        if (isNew)
            for (ITriggerListener* component : object.GetComponents<ITriggerListener>())
                entry->second.emplace_back(component);
        for (const Ref<ITriggerListener>& component : entry->second)
            if (component) Guard(object, [&] { (component.Get()->*notice)(other); });
    };
    const SceneObject& own = listener.collider.Owner();
    const SceneObject* bodys = listener.body ? &listener.body->body.Owner() : nullptr;
    tell(own);
    // The body's object hears of it too, but only once when the collider sits on that same object.
    if (bodys && bodys != &own) tell(*bodys);
}
