/*
 * Plays the daily welcome: loads its bundle, builds the animation, and reports back once it is
 * over. GameView_Main waits for that report before it opens the hall, so both ways through `show`
 * must make it.
 */
#include "mainview/OtherFactory.h"

#include "characters/customers/CustomerController.h"
#include "mainview/WelcomeAnim.h"
#include "startup/AssetBundleManager.h"
#include "startup/BundleNames.h"

namespace cafe {

GAME_FACTORY(OtherFactory);

void OtherFactory::CreateWelCome(engine::Node* parent, int order, Callback<> onShowComplete) {
    // Everything is captured by value, because `show` may run long after this function has
    // returned.
    const auto show = [parent = Ref<engine::Node>(parent), order, onShowComplete] {
        auto* const welcome = GameFactoryManager::CreateGameObject<WelcomeAnim>("WelcomeAnim", parent.Get(),
                                                                                MMCustomResManifest::welcome);
        if (welcome == nullptr) {
            LLog::e("欢迎动画", "预制体加载失败");
            onShowComplete(); // the player must not wait for ever
            return;
        }
        CustomerController::Instance().StartScene(welcome->GetNode()); // neither a new guest nor news may cover it
        // The welcome is told to go before the caller hears that it is over.
        welcome->PlayWelcome(order, {welcome, [welcome, onShowComplete] {
                                         welcome->GetNode().Destroy();
                                         onShowComplete();
                                     }});
    };
    // The bundle goes by the name of the same enum value that CreateGameObject is given.
    AssetBundleManager::Instance().LoadAssetbundleAsync(engine::EnumName(MMCustomResManifest::welcome), {this, show});
}

} // namespace cafe
