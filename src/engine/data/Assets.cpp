/*
 * Reads the shared assets from the JSON files of four content folders and finds them by name. The
 * first call of Get sets off ReadAll, which creates the assets with Add and only then fills their
 * members, so a reference from one asset to another meets an object that exists already. OnEnabled
 * follows once all members are read, and the destructor calls OnDisabled.
 */
#include "engine/data/Assets.hpp"
#include "engine/Engine.hpp"
#include "engine/data/ContentFile.hpp"
#include "engine/data/ContentReader.hpp"
#include "engine/object/Guard.hpp"

static constexpr const char* assetFolders[] = {"assets", "models", "animations", "sounds"};

Assets& Assets::Get()
{
    Assets& assets = Engine::Get().Shared<Assets>();
    // The flag is set before ReadAll runs, because Add and the reading of references call FindAll,
    // which comes back here and would start the reading again without end.
    if (!std::exchange(assets._isRead, true)) assets.ReadAll();
    return assets;
}

/// All of them exist before the first one's members are read, because they may refer to each other.
void Assets::ReadAll()
{
    std::vector<ContentFile> files;
    for (const char* folder : assetFolders)
        for (std::string& path : ContentFile::FindAll(folder)) files.emplace_back(std::move(path));

    std::vector<Asset*> assets;
    for (const ContentFile& file : files) {
        // "models/interface/Panel.json" gives begin 7 and end 16, so the folder is "interface".
        // For "models/Panel.json" the end, 6, lies before begin, 7, and the folder is "".
        const std::size_t begin = file.Path().find('/') + 1, end = file.Path().rfind('/');
        const std::string folder = begin <= end ? file.Path().substr(begin, end - begin) : "";
        file.Read([&](const Json& json) {
            for (const Json& item : json.Items()) {
                const ContentReader::Entry entry = ContentReader::ReadEntry(item, "name");
                if (!entry.setting) item.Fail("the " + entry.type.name + " has no name");
                if (!entry.type.IsA(typeid(Asset))) item.Fail("not an asset: " + entry.type.name);
                assets.push_back(&Add(folder, entry.type, entry.setting->AsText()));
            }
        });
    }

    // This pass must visit files and items in the same order as the first one, since only the
    // order pairs an item with its asset.
    auto next = assets.begin();
    for (const ContentFile& file : files)
        file.Read([&](const Json& json) {
            for (const Json& item : json.Items()) {
                Asset& asset = **next++;
                ContentReader().ReadMembers(asset.GetType(), dynamic_cast<void*>(&asset),
                                            ContentReader::ReadEntry(item, "name").members);
            }
        });
    for (Asset* asset : assets) Guard(*asset, [&] { asset->OnEnabled(); });
}

Asset& Assets::Add(const std::string& folder, const TypeInfo& type, const std::string& name)
{
    // Assets of different types may share a name; `Find` tells them apart by the class asked for.
    for (const Asset* other : FindAll(name))
        if (&other->GetType() == &type) throw std::runtime_error("two assets " + type.name + " are named " + name);
    std::shared_ptr<Object> created(type.create(), EndOwned);
    auto asset = std::dynamic_pointer_cast<Asset>(created);
    asset->name = name;
    return *_byName.emplace(name, Entry{folder, asset})->second.asset;
}

std::vector<Asset*> Assets::FindAll(std::string_view name)
{
    const std::size_t slash = name.rfind('/');
    const bool hasFolder = slash != name.npos;
    std::vector<Asset*> found;
    // "interface/Panel" looks up "Panel" and keeps those from the folder "interface". A multimap
    // keeps equal keys in the order of their insertion, so the asset read first comes first.
    const auto [begin, end] = Get()._byName.equal_range(hasFolder ? name.substr(slash + 1) : name);
    for (auto i = begin; i != end; ++i)
        if (!hasFolder || i->second.folder == name.substr(0, slash)) found.push_back(i->second.asset.get());
    return found;
}

Assets::~Assets()
{
    for (auto& [name, entry] : _byName) Guard(*entry.asset, [&] { entry.asset->OnDisabled(); });
}
