#pragma once
#include "engine/data/ContentFile.hpp"
#include "engine/object/SceneObject.hpp"
#include <list>
#include <unordered_map>

/// Makes objects from the texts of one authored file and of those that it includes. It is strict: whatever it does not
/// know ends it with an exception.
/// In these texts a class is the key that begins with a capital letter; settings of the engine stand beside it.
class ContentReader {
public:
    /// Makes the objects of { "objects": [ ... ] }. They stand nowhere yet, so that all of them can wake together.
    std::vector<std::unique_ptr<SceneObject>> ReadScene(const Json& json, const std::string& sceneName);
    /// Makes an object with its components and children. Members are read afterwards, as they may refer to each other.
    std::unique_ptr<SceneObject> ReadObject(const Json& json);
    void ReadComponents();

    void ReadMembers(const TypeInfo& type, void* target, const Json& json);

    /// The class that an entry such as { "Gate": { ... }, "enabled": false } names.
    struct Entry {
        const TypeInfo& type;
        const Json& members;
        const Json* setting; ///< the one that may stand beside it; or none
    };
    static Entry ReadEntry(const Json& json, std::string_view setting = {});

private:
    /// Takes one of the objects that a text may mean; false when it does not fit.
    using Take = std::function<bool(Object* meant)>;

    void ReadSetting(SceneObject& object, std::string_view name, const Json& json);
    void ReadComponent(SceneObject& object, const Json& json);
    void ReadIncluded(SceneObject& object, const Json& folder);
    void ReadChanges(SceneObject& copy, const Json& json);
    /// Lets the message about a fault in an included file name that file.
    template <class Action> static void ReadIn(const ContentFile* file, const Action& read);

    void ReadValue(const ValueType& type, void* value, const Json& json);
    static void ReadFloats(const ValueType& type, float* values, const Json& json);
    void ReadList(const ValueType& type, void* list, const Json& json, std::size_t kept = 0);
    void ReadMore(const ValueType& type, void* value, const Json& json);
    void ReadDictionary(const TypeInfo& type, void* dictionary, const Json& json);
    void ReadOwned(const ValueType& type, void* value, const Json& json);
    void ReadParameter(const TypeInfo& type, void* value, const Json& json);
    void ReadReference(const ValueType& type, void* value, const Json& json);
    void ReadCalls(std::vector<AuthoredCall>& calls, const Json& json);
    Argument ReadArgument(const Json& json);
    void Resolve(const Json& reference, const Take& take) const;
    void ResolveInFile(const Json& reference, const Take& take) const;
    SceneObject* FindById(std::string_view path) const;

    std::unordered_map<std::string_view, SceneObject*> _ids;
    /// Members that wait until all objects are there.
    template <class Target> struct Unread {
        Target* target;
        const Json* json;
        const ContentFile* file;
    };
    std::vector<Unread<Component>> _unreadMembers;
    std::vector<Unread<SceneObject>> _unreadChanges;

    std::list<ContentFile> _included;   ///< ids and unread members point into them
    const ContentFile* _file = nullptr; ///< the included file that is being read
};
