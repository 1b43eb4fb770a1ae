/*
 * Plays the states of a graph in layers, or a single clip over them, and poses the joints of its
 * object. In each layer, `playing` runs from the oldest state still visible to the newest, and is
 * not empty once prepared. `Update` moves the times on, takes transitions and poses the joints,
 * then calls the moments that were reached and tells the behaviours. Times within a state are
 * shares of its length and go on past 1. Parameters and layers are set up at first use, so they
 * can be set before the first frame.
 */
#include "engine/animation/Animator.hpp"
#include "engine/Engine.hpp"
#include "engine/animation/AnimationClip.hpp"
#include "engine/animation/AnimatorGraph.hpp"
#include "engine/animation/StateBehaviour.hpp"
#include "engine/object/Copier.hpp"
#include "engine/object/Guard.hpp"
#include "engine/render/Visual.hpp"
#include "engine/time/Time.hpp"
#include <algorithm>

DESCRIBE(Animator)
{
    FIELDS(_graph);
    type.AddOperation<&Animator::SetTriggerByText>("SetTrigger");
    type.AddOperation<&Animator::ResetTriggerByText>("ResetTrigger");
}

void Animator::OnEnabled() { Engine::Get().onAnimations.Add(this, &Animator::OnAnimations); }
void Animator::OnDisabled() { Engine::Get().onAnimations.Remove(this, &Animator::OnAnimations); }

void Animator::OnAnimations()
{
    if (IsLive()) Update(Time::Delta());
}

void Animator::SetGraph(AnimatorGraph* graph)
{
    // Everything derived from the old graph is dropped, and `Prepare` and `Bind` build it anew
    // when needed. Behaviours get no exit notice for the states that were playing. A clip started
    // by `PlayClip` goes on.
    _graph = graph;
    _parameters.clear();
    _layers.clear();
    _visits.clear();
    _joints.Show(); // at rest, which is how they will be found again
    _joints = {};
    _jointsOfClips.clear();
    _isBound = false;
}

void Animator::Prepare() const
{
    // Filled layers mark the animator as prepared. Each layer begins in its first authored state.
    if (!_layers.empty() || !_graph) return;
    for (const AnimatorParameter& parameter : _graph->parameters) _parameters.push_back({parameter.value});
    for (const AnimatorLayer& layer : _graph->layers) _layers.push_back({layer.weight, {{&layer.states[0]}}});
}

// ---- Parameters

Animator::Parameter* Animator::FindParameter(std::string_view name) const
{
    if (!_graph) return nullptr;
    Prepare();
    const int index = _graph->FindParameter(name);
    if (index >= 0) return &_parameters[index];
    _graph->ReportMissing(name, *this);
    return nullptr;
}

void Animator::SetFloat(std::string_view parameter, float value)
{
    // Replaces the whole parameter, and so also drops the velocity that the smoothed version keeps
    // from call to call.
    if (Parameter* found = FindParameter(parameter)) *found = {value};
}

void Animator::SetFloat(std::string_view parameter, float value, float smoothTime)
{
    Parameter* found = FindParameter(parameter);
    if (found) found->value = SmoothDamp(found->value, value, found->velocity, smoothTime, Time::Delta());
}

float Animator::GetFloat(std::string_view parameter) const
{
    const Parameter* found = FindParameter(parameter);
    return found ? found->value : 0;
}

// ---- States

void Animator::Play(std::string_view state, int layer, std::optional<float> start)
{
    // Here `start` is a share of the state's length. Without it, a state that is already the
    // newest simply plays on.
    if (Playing* entered = Enter(state, layer, 0, start.has_value())) entered->time = start.value_or(0);
}

void Animator::CrossFade(std::string_view state, float seconds, int layer, std::optional<float> start)
{
    // Here `start` is in seconds: 0.5 s into a state of 2 s gives a time of 0.25.
    if (Playing* entered = Enter(state, layer, seconds, start.has_value()))
        entered->time = start.value_or(0) / GetMix(*entered->state).length;
}

void Animator::CrossFadeByShare(std::string_view state, float share, int layer)
{
    // A share of 0.25 while a state of 2 s is current fades for 0.5 s. A negative layer number
    // takes the length from layer 0, but is passed on unchanged.
    CrossFade(state, share * GetCurrentState(std::max(layer, 0)).length, layer);
}

/// None when the state plays already, unless it is to start anew.
Animator::Playing* Animator::Enter(std::string_view state, int layer, float fade, bool anew)
{
    if (!_graph) return nullptr;
    Prepare();
    for (std::size_t i = 0; i < _layers.size(); ++i) {
        // With `anyLayer`, the first layer that has a state of this name takes it.
        if (layer != anyLayer && layer != int(i)) continue;
        const AnimatorLayer& authored = _graph->layers[i];
        const int index = authored.FindState(state);
        if (index < 0) continue;
        // Compared with the newest state only, so a state that is fading out can be entered again,
        // as a second entry in the list.
        const bool isPlaying = _layers[i].playing.back().state == &authored.states[index];
        return isPlaying && !anew ? nullptr : &Enter(_layers[i], authored.states[index], fade);
    }
    _graph->ReportMissing(state, *this);
    return nullptr;
}

Animator::Playing& Animator::Enter(Layer& layer, const AnimatorState& state, float fade)
{
    // Without a fade, the new state replaces all others at once and has the full share. With one,
    // it starts at share 0 above them, and `Advance` raises it.
    if (fade <= 0) layer.playing.clear();
    return layer.playing.emplace_back(Playing{&state, 0, fade <= 0 ? 1.0f : 0.0f, fade});
}

void Animator::SetLayerWeight(int layer, float weight)
{
    Prepare();
    if (layer < int(_layers.size())) _layers[layer].weight = weight;
}

const Animator::Layer* Animator::GetLayer(int layer) const
{
    Prepare();
    return layer < int(_layers.size()) ? &_layers[layer] : nullptr;
}

Animator::StateInfo Animator::GetCurrentState(int layer) const
{
    const Layer* found = GetLayer(layer);
    // During a fade, the front entry is still the state being left. The one being entered is at
    // the back, where `GetNextState` finds it.
    return found ? GetInfo(found->playing.front()) : StateInfo();
}

Animator::StateInfo Animator::GetNextState(int layer) const
{
    return IsInTransition(layer) ? GetInfo(GetLayer(layer)->playing.back()) : StateInfo();
}

bool Animator::IsInTransition(int layer) const
{
    const Layer* found = GetLayer(layer);
    return found && found->playing.size() > 1;
}

Animator::StateInfo Animator::GetInfo(const Playing& playing) const
{
    return {playing.state->name, playing.state->tag, GetMix(*playing.state).length, float(playing.time)};
}

const AnimationClip* Animator::GetCurrentClip(int layer) const
{
    const Layer* found = GetLayer(layer);
    return found ? GetMainClip(*found->playing.front().state) : nullptr;
}

const AnimationClip* Animator::GetMainClip(const AnimatorState& state) const
{
    if (state.clips.empty()) return nullptr;
    const Mix mix = GetMix(state);
    // The clip that counts more stands for the state; at exactly half, it is the earlier one.
    return state.clips[mix.clip + (mix.nextShare > 0.5f)].Get();
}

Animator::Mix Animator::GetMix(const AnimatorState& state) const
{
    if (state.clips.empty()) return {};
    if (state.clips.size() == 1) return {.length = state.clips[0]->length};
    const float value = _parameters[state.mixedByIndex].value;
    std::size_t clip = 0;
    while (clip + 2 < state.clips.size() && value >= state.mixedAt[clip + 1]) ++clip;
    const float nextShare = InverseLerp(state.mixedAt[clip], state.mixedAt[clip + 1], value);
    // Clips in a mix run in step, as they share one time. Their paces are mixed, not their
    // lengths: halfway between clips of 1 s and 0.5 s, the pace is 1.5 rounds a second, which
    // gives a length of about 0.67 s.
    const float pace = Lerp(1 / state.clips[clip]->length, 1 / state.clips[clip + 1]->length, nextShare);
    return {clip, nextShare, 1 / pace};
}

// ---- Clips outside the graph

void Animator::PlayClip(AnimationClip& clip)
{
    // Takes effect in the next `Update`, and keeps covering the graph's pose after the clip has
    // run out.
    _clip = &clip;
    _clipTime = 0;
}

void Animator::ShowPose(AnimationClip& clip, float seconds)
{
    // Shows the pose at once, without moving any time on, calling moments or raising `onPosed`.
    Bind();
    LayClipOver(clip, seconds);
    _joints.Show();
}

void Animator::LayClipOver(AnimationClip& clip, double seconds)
{
    // A clip is prepared and bound the first time it is laid over, and its joint numbers are kept
    // for later frames.
    const auto [found, isNew] = _jointsOfClips.try_emplace(&clip);
    if (isNew) {
        clip.Prepare();
        found->second = _joints.Bind(Owner(), clip.GetJoints());
    }
    // Full share and full weight replace the pose of the joints that the clip names. The others
    // keep what the graph gave them.
    _joints.AddToLayer(clip, found->second, seconds / clip.length, 1);
    _joints.LayOver(1);
}

// ---- A frame

void Animator::Update(float seconds)
{
    if (!_graph && !_clip) return;
    Prepare();
    for (std::size_t i = 0; i < _layers.size(); ++i) {
        // Times move on first, so that a transition can open in the very frame in which its time
        // is reached. A layer takes at most one transition per update.
        Advance(_layers[i], seconds);
        TakeTransition(i);
    }
    if (_clip) {
        _reached.clear(); // the clip hides what the graph plays, so that must not call anything
        CollectMoments(_clip.Get(), _clipTime / _clip->length, (_clipTime + seconds) / _clip->length);
        _clipTime += seconds;
    }
    Bind();
    // Only the posing is skipped while nothing is seen. Times, transitions, moments and behaviours
    // go on, so the state is right when the object comes into view.
    if (IsSeen() || (_graph && _graph->wanders)) Pose();
    // Called after posing, so that operations find the joints in this frame's pose. The list is
    // emptied beforehand, ready for anything that an operation sets off.
    for (const AnimationMoment* moment : std::exchange(_reached, {})) Call(moment->call, moment->arg);
    TellBehaviours();
}

void Animator::Advance(Layer& layer, float seconds)
{
    std::size_t current = 0;
    for (std::size_t i = 0; i < layer.playing.size(); ++i) {
        Playing& playing = layer.playing[i];
        const double from = playing.time;
        playing.time += seconds / GetMix(*playing.state).length;
        // With a fade of 0.25 s, a frame of 0.05 s adds 0.2. The cap makes the share exactly 1 at
        // the end, which the next line tests for.
        if (playing.share < 1) playing.share = std::min(playing.share + seconds / playing.fade, 1.0f);
        if (playing.share == 1) current = i;
        CollectMoments(GetMainClip(*playing.state), from, playing.time);
    }
    // A state with full share hides all older ones, so they are dropped. Shares of 1, 1 and 0.4
    // leave the last two. The hiding state itself stays, and the list cannot become empty.
    layer.playing.erase(layer.playing.begin(), layer.playing.begin() + std::ptrdiff_t(current));
}

void Animator::TakeTransition(std::size_t layer)
{
    const AnimatorLayer& authored = _graph->layers[layer];
    const Playing& newest = _layers[layer].playing.back();
    const auto holds = [this](const AnimatorCondition& condition) {
        const float value = _parameters[condition.parameterIndex].value;
        switch (condition.test) {
        case AnimatorCondition::Test::Above:
            return value > condition.value;
        case AnimatorCondition::Test::Below:
            return value < condition.value;
        case AnimatorCondition::Test::Equals:
            return value == condition.value;
        case AnimatorCondition::Test::Differs:
            return value != condition.value;
        }
        return false;
    };
    const auto isOpen = [&](const AnimatorTransition& transition) {
        // A transition without conditions opens by time alone. As times go on past 1, `after` can
        // also lie in a later round of a loop.
        return newest.time >= transition.after && std::ranges::all_of(transition.conditions, holds);
    };
    const auto leadsOn = [&](const AnimatorTransition& transition) {
        // A transition from any state must lead elsewhere, or it would restart its own target in
        // every frame while its conditions hold. A state's own transitions may lead back to it.
        return &authored.states[transition.toIndex] != newest.state && isOpen(transition);
    };
    auto taken = std::ranges::find_if(authored.fromAnyState, leadsOn);
    if (taken == authored.fromAnyState.end()) {
        taken = std::ranges::find_if(newest.state->transitions, isOpen);
        if (taken == newest.state->transitions.end()) return;
    }
    // Only the transition that is taken uses up its triggers. A trigger that opened nothing stays
    // set for later frames.
    for (const AnimatorCondition& condition : taken->conditions)
        if (_graph->parameters[condition.parameterIndex].kind == AnimatorParameter::Kind::Trigger)
            _parameters[condition.parameterIndex] = {0};
    // This can clear or move the list of playing states, so `newest` must not be read afterwards.
    Enter(_layers[layer], authored.states[taken->toIndex], taken->fade);
}

void Animator::CollectMoments(const AnimationClip* clip, double from, double to)
{
    if (!clip) return;
    for (const AnimationMoment& moment : clip->moments) {
        const double first = moment.time / clip->length;
        double next = first;
        // Skips the rounds already past. For a moment at 0.25 and a frame from 1.2 to 1.3,
        // ceil(0.95) = 1 gives 1.25, which is reached.
        if (clip->isLooping) next += std::max(std::ceil(from - first), 0.0);
        // The start counts and the end does not, so a moment on the border of two frames is called
        // once, and an update of 0 seconds calls nothing. A long frame can reach a looping moment
        // several times.
        for (; next >= from && next < to; ++next) {
            _reached.push_back(&moment);
            if (!clip->isLooping) break;
        }
    }
}

void Animator::Call(std::string_view name, const Argument& argument)
{
    std::vector<Ref<Component>> receivers; // a call may add or end some
    for (const auto& component : Owner().GetComponents()) receivers.push_back(component.get());
    for (const Ref<Component>& receiver : receivers) {
        const Operation* operation = receiver ? receiver->GetType().FindOperation(name) : nullptr;
        if (operation) Guard(*receiver, [&] { operation->call(*receiver, argument); });
    }
}

void Animator::TellBehaviours()
{
    // The highest number given so far, so that any visit with a greater one is new in this update.
    const int oldest = _visitCount;
    std::vector<Visit> now;
    for (Layer& layer : _layers)
        for (Playing& playing : layer.playing) {
            if (playing.state->behaviours.empty()) continue;
            // Each entry into a state gets its own number, so a state that is restarted counts as
            // left and entered. One that comes and goes between two updates gets no number, and
            // its behaviours hear nothing.
            if (playing.visit == 0) playing.visit = ++_visitCount;
            now.push_back({playing.visit, playing.state, GetInfo(playing)});
        }
    // Exits are told before entries, with the info from the last update. The notices work on
    // copies, as a behaviour may change what is playing.
    for (const Visit& visit : std::exchange(_visits, now))
        if (!std::ranges::count(now, visit.number, &Visit::number)) Tell(visit, &StateBehaviour::OnStateExit);
    for (const Visit& visit : now)
        Tell(visit, visit.number > oldest ? &StateBehaviour::OnStateEnter : &StateBehaviour::OnStateUpdate);
}

void Animator::Tell(const Visit& visit, void (StateBehaviour::*notice)(Animator&, const StateInfo&))
{
    auto& own = _behaviours[visit.state];
    // The graph's behaviours serve as patterns. This animator copies them when a state first has
    // something to tell, and keeps the copies for later visits.
    if (own.empty()) own = Copier().CopyValue(visit.state->behaviours);
    for (const auto& behaviour : own) Guard(*this, [&] { ((*behaviour).*notice)(*this, visit.info); });
}

void Animator::Bind()
{
    if (std::exchange(_isBound, true)) return;
    // The graph's joints must be bound first, while the list is empty: its states hold joint
    // numbers that count from 0 in this order. `ShowPose` calls `Bind` before it lays a clip over
    // for the same reason.
    if (_graph) _joints.Bind(Owner(), _graph->GetJoints());
    // The visuals are kept when the graph changes, so `OnSeen` is not added to them twice.
    if (!_visuals.empty()) return;
    for (Visual* visual : Owner().GetComponentsInChildren<Visual>(SceneObject::Search::All)) {
        _visuals.push_back(visual);
        visual->onSeen.Add(this, &Animator::OnSeen);
    }
}

bool Animator::IsSeen() const
{
    // An object without visuals counts as seen, and so is posed in every update.
    return _visuals.empty() || std::ranges::any_of(_visuals, [](auto& visual) { return visual && visual->IsSeen(); });
}

/// The joints rested up to now, and the picture is drawn next.
void Animator::OnSeen(bool isSeen)
{
    // Zero seconds move no time on and reach no moment, but a transition may still be taken.
    if (isSeen && IsLive()) Update(0);
}

void Animator::Pose()
{
    for (const Layer& layer : _layers) {
        float covered = 1;
        // From the newest state down, each takes its share of what is still uncovered. Shares of
        // 1, 0.5 and 0.4, oldest first, count 0.3, 0.3 and 0.4.
        for (auto playing = layer.playing.rbegin(); playing != layer.playing.rend(); ++playing) {
            const float share = covered * playing->share;
            covered -= share;
            const AnimatorState& state = *playing->state;
            // A state without clips still uses up its share, which lets the layers below show
            // through.
            if (state.clips.empty()) continue;
            const Mix mix = GetMix(state);
            const auto add = [&](std::size_t clip, float clipShare) {
                // A clip that counts nothing is passed over, which also keeps the index in range
                // when there is no next clip.
                if (clipShare > 0)
                    _joints.AddToLayer(*state.clips[clip], state.jointsOfClips[clip], playing->time, clipShare);
            };
            add(mix.clip, share * (1 - mix.nextShare));
            add(mix.clip + 1, share * mix.nextShare);
        }
        _joints.LayOver(layer.weight);
    }
    if (_clip) LayClipOver(*_clip, _clipTime);
    _joints.Show();
    // Raised once the joints are in place, so that listeners can read or adjust the finished pose.
    onPosed.RaiseGuarded();
}
