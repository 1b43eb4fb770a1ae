#pragma once
#include "support/Game.hpp"

class CommonItem;
class CraftTable;
class CraftableObject;
class ExtractableResource;
class Kitchen;
class PlantCellsController;
class ResourceFinder;
class ResourcesCargo;
class ResourcesFactory;
class SandPlaneGameplay;
class SmartActionObject;
class UpgradePanel;
class VineGroup;
class UpgradeRecipe;
class WaterCollector;

/// Somebody who has never seen the game and knows nothing of its quests. He taps the hint button, goes where the camera
/// showed, and does what can be done there. He looks at the world, but acts by touches alone; when he gets stuck, he
/// throws.
///
/// Each thing that he can do has a file in `newcomer/`, and a line in `ActAt`.
class Newcomer {
public:
    enum class Temper {
        Dutiful, ///< does one task after the other
        Wayward, ///< before each task he does whatever else there is, and he skips his waits for videos
        Led,     ///< follows the path arrow, and asks for a hint only where there is none
    };
    /// `taps`: how often he taps where once would do.
    explicit Newcomer(Game& game, Temper temper = Temper::Dutiful, int taps = 1)
        : _game(game), _temper(temper), _taps(taps)
    {}

    /// What the quest panel says, once it is there; empty when it stays away.
    std::string ReadTask();
    static bool HasTask(); ///< not between two of them
    bool IsReading() const { return _isReading; }
    /// Follows one hint: walks to a place, fells one node, fills one building site or buys one level.
    void FollowHint();
    /// Goes where the path arrow ends, and does there what he can pay for, until it leads on. He fetches nothing by
    /// himself, and throws when the leg has brought him nothing.
    void FollowTrail();
    /// Follows hints, or the path arrow, until the panel asks for something else. Gives what he has done: nothing once
    /// the story is over.
    std::string PlayTask();
    /// One task after the other, until the panel asks for this one, named as in `TaskOf`.
    void PlayUpTo(std::string_view step);

    /// Until he is this near.
    void WalkTo(Vector3 goal, float distance);
    /// Also picks up what it drops.
    void Fell(const ExtractableResource& node);
    /// One of the nearest nodes that give this item; waits for one to grow back if he must.
    void Gather(const CommonItem& item);
    void Build(const CraftableObject& site);
    /// Walks at the nearest vine until none is left.
    void Burn(const VineGroup& group);
    /// Taps what he lacks and fetches it, buys the next level, and waits until it is there.
    void Buy(const UpgradePanel& panel);

    /// What he has last asked for, or else a plank, unless a craft is under way; he skips only what is free, and
    /// collects.
    void CraftAt(const CraftTable& table);
    /// Takes what lies ready, or else first brings it something to work on.
    void Work(const ResourcesFactory& machine);
    /// Collects what is ready, or else orders what he has last asked for, or the first thing on offer.
    void OrderAt(const ResourceFinder& station);
    /// Brings some of its goods, unless there are any.
    void Fill(const ResourcesCargo& stock);
    /// Stands in its ring until he has done what is done there.
    void Use(const SmartActionObject& spot);
    /// Steers at the nearest sand until the patch is cleaned, or for so long; he waits while the gun cools down.
    void Dig(const SandPlaneGameplay& patch, double mostSeconds = 180);

    /// Waters what is dry, waits until it is ripe, and strikes each cell once; or leaves when his task is done.
    void Harvest(const PlantCellsController& bed);
    /// First brings corn, if there is none.
    void Cook(const Kitchen& kitchen, const SmartActionObject& stove);
    /// First pumps, if it is empty.
    void Draw(const WaterCollector& collector, const ResourcesCargo& tank);

    /// Lets a passenger get in, stands at the bike, agrees to leave if he is asked, and waits for the next scene.
    void Ride(const SmartActionObject& spot);
    /// From the world map to the place that it shows him, or the hint does.
    void TravelOn();

    static Vector3 Position();
    static int Carried(CommonItem& item);

private:
    /// Empty at the end of the story.
    std::string AwaitTask();
    void Read(double seconds); ///< his task
    static bool HasSeenTheEnd();
    void CloseWindows();     ///< he is not here to buy
    void AwaitCamera();      ///< until it has shown him what it wanted to
    void AwaitClearSounds(); ///< what a window or a look has muffled comes back
    void Tap(const Component& control) const { ::Tap(control, _taps); }
    void Press(const std::string& button, double patience = 2);
    /// The place that it has shown. He taps again when a film has cut it short.
    Vector3 WatchCameraAfterTap(const Component& control);
    void ActAt(Vector3 place);
    Vector3 WalkAlongTrail(); ///< to its end, which may change meanwhile
    void PayAt(Vector3 place);
    void CraftFirst(); ///< of what he can pay for
    void OpenPanel(const UpgradePanel& panel);
    void AwaitLevel(const UpgradePanel& panel); ///< some places have to be finished by a tap
    /// The recipe of this product, for which he then has everything, or of something that it needs first.
    const UpgradeRecipe& PrepareCraft(const Object* product);
    void StrikeDown(const ExtractableResource& node); ///< he stands beside it
    void PickUpDrops();
    static const ResourcesFactory* FindMachine(const Object* product); ///< the nearest that makes it
    static const ExtractableResource* FindNode(const CommonItem& item);
    /// From there; false when there is none now.
    bool FetchMore(const CommonItem& item);
    /// The first of these that is shown, again and again.
    void TapUntilSceneEnds(const std::string& scene, std::initializer_list<const char*> buttons);
    static const SandPlaneGameplay* FindSand(Vector3 place);
    static bool CanBurn(const VineGroup& vines);
    /// He sees the ways as they are now, not a few frames ago.
    static void LookAround();
    static bool CanReach(Vector3 goal);
    static Vector3 NextCorner(Vector3 goal); ///< of the way there; itself once he is as near as he can get
    bool TryWalkTo(Vector3 goal, float distance);
    void Steer(Vector3 towards); ///< once a second he looks whether a window has opened

    // Only the wayward one
    /// Clears sand and vines that no task has named yet, and buys the next level of the nearest place.
    void Stray();
    void SkipWait();

    Game& _game;
    const Temper _temper;
    const int _taps;
    Ref<Object> _sought; ///< of a price: what he has last asked the way to
    double _lastLook = 0;
    bool _isReading = false;
};
