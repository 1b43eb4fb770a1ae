#pragma once

class Collider;

/// For components that want to know what enters a trigger. They derive from this class, too:
///
///     class PickUpTrigger : public Component, public ITriggerListener {
///         void OnTriggerEnter(Collider& other) override;
///
/// Two overlapping colliders count when at least one is a trigger and at least one belongs to a `Body`. Colliders of
/// the same body do not count. Both sides are told: the listeners on each collider's object and on the object of its
/// body. A disabled listener is told, too, while its object is active.
///
/// The calls come at the end of each physics step: first all exits, then all entries. Switching a collider on where it
/// already overlaps raises an entry. Switching it off or destroying it raises the exit inside that call.
class ITriggerListener {
public:
    virtual ~ITriggerListener() = default;
    virtual void OnTriggerEnter(Collider& /*other*/) {}
    virtual void OnTriggerStay(Collider& /*other*/) {} ///< called in every later physics step until the exit
    virtual void OnTriggerExit(Collider& /*other*/) {}
};
