#pragma once
#include "kernel/assets/Database.hpp"

/// Where every subsystem finds its configuration: by class in the asset "Root Database".
class RootDatabase {
public:
    static Ref<Database> GetRoot(); ///< none when the game has no such asset
    static bool IsValid() { return bool(GetRoot()); }
    static void SetRootDatabase(Database* database);

    // These search like the functions of the same names in `Database`.
    template <class T> static Ref<T> Get(std::optional<std::string_view> assetName = {})
    {
        const Ref<Database> root = GetRoot();
        return root ? root->Get<T>(assetName) : nullptr;
    }
    template <class T> static std::vector<T*> GetAll()
    {
        const Ref<Database> root = GetRoot();
        return root ? root->GetAll<T>() : std::vector<T*>();
    }
    template <class T> static Ref<T> GetInterface(std::optional<std::string_view> assetName = {})
    {
        const Ref<Database> root = GetRoot();
        return root ? root->GetInterface<T>(assetName) : nullptr;
    }
    static void SetRuntime(const std::shared_ptr<Asset>& asset);
};
