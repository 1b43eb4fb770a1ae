#include "engine/data/Templates.hpp"
#include "save/keys/AuthoredSaveKey.hpp"
#include "save/keys/TemplateSaveKeysContainer.hpp"
#include "support/Game.hpp"
#include <gtest/gtest.h>
#include <set>

TEST(ShippedContent, EveryTemplateCanBeRead)
{
    Game game;
    for (const std::string& name : Templates::GetNames()) EXPECT_NO_THROW(Templates::Find(name));
}

TEST(ShippedContent, EverySaveableOfASceneHasAKeyOfItsOwn)
{
    Game game;
    for (int number = 0; number < Scenes::Count(); ++number) {
        const auto prepared = Scenes::Prepare(Scenes::GetName(number));
        std::set<std::string> keys;
        for (const auto& top : prepared->Objects()) {
            std::set<const ISaveable*> named;
            for (const auto& [saveable, key] : AuthoredSaveKey::FindAll(*top)) {
                EXPECT_TRUE(keys.insert(key).second) << "twice: " << key;
                named.insert(saveable);
            }
            for (const auto* saveable : top->GetComponentsInChildren<ISaveable>(Scenes::Search::All)) {
                const auto& component = dynamic_cast<const Component&>(*saveable);
                if (saveable->Source() == SaveableKeySource::ExternalSave) continue;
                if (component.Owner().GetComponentInParent<TemplateSaveKeysContainer>()) continue;
                EXPECT_TRUE(named.contains(saveable)) << "no key: " << component.DebugName();
            }
        }
    }
}
