/*
 * Turns the names written in a graph into indices of states, parameters and joints. `Prepare`
 * first links the names, which throws on an unknown one, and then walks the clips of all states to
 * build the shared joint list. The indices point into `parameters`, `states` and `_joints` by
 * position, so after a change to these lists they only fit again once `Prepare` has run anew.
 */
#include "engine/animation/AnimatorGraph.hpp"
#include "engine/animation/AnimationClip.hpp"
#include "engine/animation/StateBehaviour.hpp"
#include "engine/platform/Log.hpp"
#include <algorithm>

DESCRIBE(AnimatorParameter) { FIELDS(name, kind, value); }
DESCRIBE(AnimatorCondition) { FIELDS(parameter, test, value); }
DESCRIBE(AnimatorTransition) { FIELDS(to, conditions, after, fade); }
DESCRIBE(AnimatorState) { FIELDS(name, tag, clips, mixedBy, mixedAt, transitions, behaviours); }
DESCRIBE(AnimatorLayer) { FIELDS(name, weight, states, fromAnyState); }
DESCRIBE(AnimatorGraph) { FIELDS(parameters, layers, wanders); }

template <class T> static int FindNamed(const std::vector<T>& list, std::string_view name)
{
    // Of several entries with the same name, the first one wins.
    const auto found = std::ranges::find(list, name, &T::name);
    return found == list.end() ? -1 : int(found - list.begin());
}

int AnimatorLayer::FindState(std::string_view stateName) const { return FindNamed(states, stateName); }
int AnimatorGraph::FindParameter(std::string_view parameterName) const { return FindNamed(parameters, parameterName); }

const AnimationClip* AnimatorGraph::FindClip(std::string_view clipName) const
{
    for (const AnimatorLayer& layer : layers)
        for (const AnimatorState& state : layer.states)
            for (const auto& clip : state.clips)
                if (clip->name == clipName) return clip.Get();
    return nullptr;
}

void AnimatorGraph::Prepare()
{
    LinkNames();
    // `LinkClips` only appends, so without this a second call would keep joints that no clip names
    // any more.
    _joints.clear();
    for (AnimatorLayer& layer : layers)
        for (AnimatorState& state : layer.states) LinkClips(state);
}

void AnimatorGraph::LinkNames()
{
    for (AnimatorLayer& layer : layers) {
        if (layer.states.empty()) throw std::runtime_error("Animator \"" + name + "\" has a layer without states");
        LinkNames(layer.fromAnyState, layer);
        for (AnimatorState& state : layer.states) {
            LinkNames(state.transitions, layer);
            // With one clip there is nothing to mix, so `mixedBy` and `mixedAt` go unchecked and
            // `mixedByIndex` is not set.
            if (state.clips.size() < 2) continue;
            state.mixedByIndex = NeedParameter(state.mixedBy);
            if (state.mixedAt.size() != state.clips.size())
                throw std::runtime_error("Animator \"" + name + "\": \"" + state.name +
                                         "\" has one value to mix at for each clip");
        }
    }
}

void AnimatorGraph::LinkNames(std::vector<AnimatorTransition>& transitions, const AnimatorLayer& layer) const
{
    for (AnimatorTransition& transition : transitions) {
        // Only this layer is searched, so a transition cannot lead to a state of another layer.
        transition.toIndex = layer.FindState(transition.to);
        if (transition.toIndex < 0)
            throw std::runtime_error("Animator \"" + name + "\" has no state \"" + transition.to + "\"");
        for (AnimatorCondition& condition : transition.conditions)
            condition.parameterIndex = NeedParameter(condition.parameter);
    }
}

void AnimatorGraph::LinkClips(AnimatorState& state)
{
    // `Prepare` may run more than once; entry i must stay the one for clip i.
    state.jointsOfClips.clear();
    for (const auto& clip : state.clips) {
        clip->Prepare();
        auto& places = state.jointsOfClips.emplace_back();
        for (const std::string& joint : clip->GetJoints()) {
            const auto known = std::ranges::find(_joints, joint);
            // For a new joint, `known` is the end, and its distance from the start is just the
            // index that the joint gets on the next line. With hip and knee known, a clip of knee
            // and foot yields 1 and 2, and foot is appended. The index must be taken first, as
            // `push_back` may invalidate `known`.
            places.push_back(std::size_t(known - _joints.begin()));
            if (known == _joints.end()) _joints.push_back(joint);
        }
    }
}

int AnimatorGraph::NeedParameter(const std::string& parameterName) const
{
    const int index = FindParameter(parameterName);
    if (index < 0) throw std::runtime_error("Animator \"" + name + "\" has no parameter \"" + parameterName + "\"");
    return index;
}

void AnimatorGraph::ReportMissing(std::string_view missing, const Object& asker)
{
    // `emplace` reports false for a name that is already in the set. States and parameters share
    // this set, so a name missing as both is logged once.
    if (!_reported.emplace(missing).second) return;
    Log::Warning("Animator \"" + name + "\" has no \"" + std::string(missing) + "\"", &asker);
}
