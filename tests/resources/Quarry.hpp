#pragma once
#include "items/inventory/IResourceRecipient.hpp"
#include "resources/nodes/ExtractableResource.hpp"
#include "resources/pickups/PickUpResource.hpp"
#include "save/SavedGame.hpp"
#include "support/TestBalance.hpp"

/// The game's real assets and templates in a bare scene, where a test puts up nodes and strikes them itself. Their
/// numbers are the tests' own.
class Quarry : TestBalance, public SavedGame {
protected:
    Quarry();

    /// Starts the game anew. Of the objects, each that `saved` names by its id keeps its record under that id.
    void Open(const std::string& objects, const std::vector<std::string>& saved = {});
    /// Puts a record into the save file, for the next start.
    void Store(const std::string& key, const std::string& record);
    /// As a save would write it now.
    std::string RecordOf(const std::string& key) const;
    void Wait(double seconds) { Run(int(std::lround(seconds / 0.02))); }

    template <class T = ExtractableResource> static T* Find(std::string_view path)
    {
        const SceneObject* const object = Engine::Get().ActiveScene().FindChild(path);
        return object ? object->GetComponent<T>() : nullptr;
    }
    static std::vector<Ref<PickUpResource>> PickUps();
    /// Takes all pickups away and tells what they held: "Plank 2, Wood 3".
    static std::string Sweep();
    /// Strikes until it falls; what each swing dropped.
    static std::vector<std::string> Fell(ExtractableResource& node, float damage);
};

/// Counts what flies to it.
class TestBasket final : public Component, public IResourceRecipient {
public:
    DESCRIBED(TestBasket);
    int count = 0;
    void AddResource(CommonItem&, int added, const std::string&) override { count += added; }
};
