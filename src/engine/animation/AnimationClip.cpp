/*
 * Turns the authored key values of a clip into poses with slopes, and reads smooth poses from
 * them. `Prepare` must run before `Find` and `GetPose`, as it fills the key times and keys that
 * both use. `Find` turns a time into two neighbouring keys and four weights, which hold for all
 * joints of the clip, and `GetPose` applies them to one joint.
 */
#include "engine/animation/AnimationClip.hpp"
#include <algorithm>
#include <array>
#include <bit>

DESCRIBE(AnimationTrack) { FIELDS(joint, rotation, position, scale); }
DESCRIBE(AnimationMoment) { FIELDS(time, call, arg); }
DESCRIBE(AnimationClip) { FIELDS(length, isLooping, times, tracks, stance, moments); }

static JointPose PoseOfTrack(const AnimationTrack& track, std::size_t key)
{
    // A list with a single value serves every key, as the index is held at the last entry.
    const auto valueOf = [key](const std::vector<Vector3>& values, Vector3 none) {
        return values.empty() ? none : values[std::min(key, values.size() - 1)];
    };
    return {Quaternion::Euler(valueOf(track.rotation, {})), valueOf(track.position, {}),
            valueOf(track.scale, Vector3::one)};
}

void AnimationClip::Prepare()
{
    Check();
    _times = times;
    if (times.back() < length) _times.push_back(length);
    _joints.clear();
    _keys.clear();
    for (const AnimationTrack& track : tracks) {
        _joints.push_back(track.joint);
        for (std::size_t i = 0; i < times.size(); ++i) _keys.push_back({PoseOfTrack(track, i)});
        // The added end key repeats the first pose in a looping clip, and the last one otherwise,
        // so that the pose holds until the end.
        if (_times.size() > times.size()) _keys.push_back({PoseOfTrack(track, isLooping ? 0 : times.size() - 1)});
        // The pointer to this track's first key is taken after all its keys are in, since adding
        // keys can move the whole list.
        Smooth(_keys.data() + _keys.size() - _times.size());
    }
    if (!stance) return;
    // The stance's authored tracks are read directly, so the stance itself need not be prepared.
    // Its joints get the same pose at every key and a slope of zero, and so stay still.
    for (const AnimationTrack& track : stance->tracks) {
        if (std::ranges::find(_joints, track.joint) != _joints.end()) continue;
        _joints.push_back(track.joint);
        _keys.insert(_keys.end(), _times.size(), {PoseOfTrack(track, 0)});
    }
}

void AnimationClip::Check() const
{
    const auto demand = [this](bool isRight, const std::string& rule) {
        if (!isRight) throw std::runtime_error("Animation clip \"" + name + "\": " + rule);
    };
    demand(length > 0, "it has a length");
    demand(!times.empty() && times[0] == 0, "the first key time is 0");
    // Equal neighbours fail as well, because `Find` divides by the time between two keys.
    demand(std::ranges::adjacent_find(times, std::greater_equal()) == times.end(), "key times rise");
    // A looping clip needs a gap after its last key, in which it returns to its first pose.
    demand(isLooping ? times.back() < length : times.back() <= length, "key times lie within the length");
    for (const AnimationTrack& track : tracks)
        for (const auto* values : {&track.rotation, &track.position, &track.scale})
            demand(values->size() <= 1 || values->size() == times.size(),
                   "\"" + track.joint + "\" has one value for each key time, or one for all");
    for (const AnimationMoment& moment : moments)
        demand(moment.time >= 0 && moment.time < length, "the moment of " + moment.call + " lies within the length");
}

/// Change a second at a key between two others: none at a turning point, so that nothing swings beyond its keys.
static JointPose SlopeOfKey(JointPose before, const JointPose& pose, JointPose after, float secondsBefore,
                            float secondsAfter)
{
    using Numbers = std::array<float, sizeof(JointPose) / sizeof(float)>;
    // A quaternion and its negative mean the same rotation. Both neighbours take the sign nearer
    // to this key, or the differences below would describe a long way round.
    for (JointPose* neighbour : {&before, &after})
        if (Dot(neighbour->rotation, pose.rotation) < 0) neighbour->rotation = -neighbour->rotation;
    const auto a = std::bit_cast<Numbers>(before), b = std::bit_cast<Numbers>(pose), c = std::bit_cast<Numbers>(after);
    Numbers slope{};
    for (std::size_t i = 0; i < slope.size(); ++i) {
        const float incoming = (b[i] - a[i]) / secondsBefore, outgoing = (c[i] - b[i]) / secondsAfter;
        if (incoming * outgoing <= 0) continue;
        const float weightIn = 2 * secondsAfter + secondsBefore, weightOut = 2 * secondsBefore + secondsAfter;
        // A weighted harmonic mean, which leans towards the gentler slope. With equal gaps of 1 s
        // and slopes of 1 and 3, both weights are 3, and the result is 6 / (3 / 1 + 3 / 3) = 1.5.
        slope[i] = (weightIn + weightOut) / (weightIn / incoming + weightOut / outgoing);
    }
    return std::bit_cast<JointPose>(slope);
}

void AnimationClip::Smooth(Key* keys) const
{
    const std::size_t last = _times.size() - 1;
    for (std::size_t i = 1; i <= last; ++i) {
        Quaternion& rotation = keys[i].pose.rotation;
        if (Dot(rotation, keys[i - 1].pose.rotation) < 0) rotation = -rotation;
    }
    for (std::size_t i = 0; i <= last; ++i) {
        const bool isOuter = i == 0 || i == last;
        if (isOuter && !isLooping) continue; // it starts and ends at rest
        // In a loop, the first and last keys are the same pose, so the neighbour across the seam
        // is one key further on. Both ends thus get slopes from the same three poses, and the
        // movement passes the seam without a jolt.
        const std::size_t before = i == 0 ? last - 1 : i - 1, after = i == last ? 1 : i + 1;
        keys[i].slope = SlopeOfKey(keys[before].pose, keys[i].pose, keys[after].pose,
                                   _times[before + 1] - _times[before], _times[after] - _times[after - 1]);
    }
}

AnimationClip::Place AnimationClip::Find(double time) const
{
    // A time of 2.25 becomes 0.25 in a looping clip. Times below 0 are held at the start in both
    // kinds.
    const bool goesRound = isLooping && time > 0;
    const float second = float(goesRound ? time - std::floor(time) : std::clamp(time, 0.0, 1.0)) * length;
    // Stops at the last key but one, so that a next key exists even at the very end.
    std::size_t key = 0;
    while (key + 2 < _times.size() && second >= _times[key + 1]) ++key;
    const float seconds = _times[key + 1] - _times[key];
    const float t = (second - _times[key]) / seconds;
    // Weights of a cubic Hermite curve. Halfway between keys 2 s apart, both poses count 0.5, and
    // the slopes count 0.25 and -0.25.
    const float next = t * t * (3 - 2 * t);
    return {key, 1 - next, t * (1 - t) * (1 - t) * seconds, next, t * t * (t - 1) * seconds};
}

JointPose AnimationClip::GetPose(std::size_t joint, const Place& place) const
{
    const Key* key = &_keys[joint * _times.size() + place.key];
    JointPose pose = JointPose::Zero();
    pose.Add(key[0].pose, place.share);
    pose.Add(key[0].slope, place.slopeShare);
    pose.Add(key[1].pose, place.nextShare);
    pose.Add(key[1].slope, place.nextSlopeShare);
    return pose;
}
