#pragma once
#include "engine/data/ContentFile.hpp"
#include "engine/data/ValueReader.hpp"
#include "engine/object/SceneObject.hpp"
#include <list>
#include <unordered_map>

/// Makes scene objects from one authored file and the files that it includes.
class ContentReader final : public ValueReader {
public:
    /// Makes the objects of { "objects": [ ... ] }, without a parent, so that all of them can wake together.
    std::vector<std::unique_ptr<SceneObject>> ReadScene(const Json& json, const std::string& sceneName);
    /// Makes an object with its components and children. Call `ReadComponents` afterwards: it fills in the components'
    /// members, which may refer to any of the objects.
    std::unique_ptr<SceneObject> ReadObject(const Json& json);
    void ReadComponents();

private:
    void ReadSetting(SceneObject& object, std::string_view name, const Json& json);
    void ReadComponent(SceneObject& object, const Json& json);
    void ReadIncluded(SceneObject& object, const Json& folder);
    /// Calls `read()`. Adds the name of the file, if there is one, to errors thrown by `read`.
    template <class Action> static void ReadIn(const ContentFile* file, const Action& read);

    bool Offer(const Json& reference, const Take& take) const override;
    bool OfferFromFile(const Json& reference, const Take& take) const;
    SceneObject* FindById(std::string_view path) const;

    std::unordered_map<std::string_view, SceneObject*> _ids;
    /// Members that are read later, when all objects exist.
    template <class Target> struct Unread {
        Target* target;
        const Json* json;
        const ContentFile* file;
    };
    void FindChanges(const Unread<SceneObject>& copy);
    std::vector<Unread<Component>> _unreadMembers;
    std::vector<Unread<SceneObject>> _unreadChanges;

    std::list<ContentFile> _included;   ///< kept, as `_ids` and the unread members point into these files
    const ContentFile* _file = nullptr; ///< the included file that is being read
};
