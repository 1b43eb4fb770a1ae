#pragma once

class Collider;

/// For components that want to know what enters a trigger. They derive from this class, too:
///
///     class PickUpTrigger : public Component, public ITriggerListener {
///         void OnTriggerEnter(Collider& other) override;
///
/// A pair of colliders counts when they overlap, at least one of them is a trigger, and at least one belongs to a
/// `Body`, but not both to the same. Both sides are told: the listeners on the collider's object and those on the
/// object of its body. They are told as long as their object is active, even while they are disabled themselves.
///
/// The calls come at the end of each physics step, in an order that is the same in every run: first all exits, then all
/// entries. Switching a collider on where it already overlaps raises an entry. Switching it off or destroying it raises
/// the exit inside that call.
class ITriggerListener {
public:
    virtual ~ITriggerListener() = default;
    virtual void OnTriggerEnter(Collider& /*other*/) {}
    virtual void OnTriggerStay(Collider& /*other*/) {} ///< in every later physics step until the exit
    virtual void OnTriggerExit(Collider& /*other*/) {}
};
