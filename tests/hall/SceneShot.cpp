/*
 * Takes pictures of the hall in several states and prints how much work drawing them is: new,
 * fully furnished with guests, with broken computers, crowded, with the repair window open and
 * with another skin. It is one long test whose stages build on each other, so moving a stage
 * changes the later pictures. The pictures are not compared with anything; they are there to be
 * looked at.
 */
#include "HallWorld.h"
#include "engine/anim/Animator.h"
#include "engine/draw/DrawList.h"
#include "engine/draw/DrawOrder.h"
#include "engine/draw/Png.h"
#include "engine/draw/Renderer.h"
#include "hall/decorations/HallSkinUserData.h"
#include "hall/scene/Pop_ReparePC.h"
namespace cafe {
struct Shot : HallWorld {
    void Picture(const char* path) { engine::Engine::Get().SavePicture(path); }
    // The look picks both the guest's name and the template of his body. Whoever sits on the top
    // side is shown from the front, everybody else from behind.
    void Sit(int seat, const char* look) {
        auto& guest = Guest(look);
        auto& person = engine::Templates::Get().Show(std::string("Person_") + look, &guest.GetNode());
        Hall_PC_Site& site = *Seats().GetPC(seat);
        site.PlaceUserOnPC(guest);
        person.Get<engine::Animator>()->Play(site.Orientation() == HallPCOrientationEnum::Top ? "Front" : "Back");
    }
};
TEST_F(Shot, Shots) {
    Picture("/tmp/build-scene/new.png");
    for (int group = 1; group <= 6; ++group) {
        // Group 1 is not bought, as a new hall already has two seats.
        if (group > 1) {
            Place(Format("Dec_Desk{}_1", group));
            Place(Format("Dec_PC{}_1", group));
        }
    }
    for (const char* id : {"Dec_Snacks_1", "Dec_Coffeebar_1", "Dec_Foodcourt_1", "Dec_Plants_1", "Dec_Aircon_1",
                           "Dec_Speaker_1", "Dec_Wifi_1", "Dec_Carpet_1"})
        Place(id);
    Frames(2);
    const char* looks[] = {"student", "gamer", "schoolgirl", "artist", "tourist", "programmer",
                           "lady",    "coach", "idol",       "hiphop", "dancer"};
    // Seats are numbered from 1 and looks from 0.
    for (int i = 0; i < 11; ++i)
        Sit(i + 1, looks[i]);
    Frames(40);
    Picture("/tmp/build-scene/full.png");
    Seats().SetIsDamaged(HallDecorateTypeEnum::PC1, HallPCOrientationEnum::Top, true);
    Seats().SetIsDamaged(HallDecorateTypeEnum::PC4, HallPCOrientationEnum::Bottom, true);
    Seats().SetIsDamaged(HallDecorateTypeEnum::PC6, HallPCOrientationEnum::Top, true);
    Frames(60);
    Picture("/tmp/build-scene/broken.png");
    std::printf("%s\n calls %zu\n", TakeLog().c_str(), engine::Engine::Get().GetWork().drawingCalls);
    // A copy, because the counters run on. The difference divided by the frames is the average: 12
    // seconds more over 6000 frames would be 2 ms a frame.
    const auto before = engine::Engine::Get().GetWork();
    Frames(6000);
    const auto& now = engine::Engine::Get().GetWork();
    std::printf("%f ms a frame\n", (now.frameSeconds - before.frameSeconds) * 1000 / 6000);
    {
        std::vector<engine::Node*> people;
        // There are 11 looks for 40 people, so they repeat: the twelfth is a student again.
        for (int i = 0; i < 40; ++i) {
            auto& person = engine::Templates::Get().Show(std::string("Person_") + looks[i % 11], &hall_->GetNode());
            person.Get<engine::Animator>()->SetFloat("moveSpeed", 1);
            person.SetWorldPosition(GameBase::GetSyncDeepPos(hall_->GetWanderPoint_Rand()));
            people.push_back(&person);
        }
        Frames(60);
        const auto start = engine::Engine::Get().GetWork();
        for (int i = 0; i < 3000; ++i) {
            // Everybody walks 60 frames down and 60 up, 0.6 units each way. The depth is worked
            // out anew at each step, so the drawing order has to be kept up to date in every
            // frame.
            for (auto* p : people) { auto at = p->WorldPosition(); at.y += (i / 60) % 2 ? 0.01F : -0.01F; p->SetWorldPosition(GameBase::GetSyncDeepPos(at)); }
            Frames(1);
        }
        const auto& end = engine::Engine::Get().GetWork();
        Picture("/tmp/build-scene/busy.png");
        std::printf("busy: %f ms a frame, %zu calls\n", (end.frameSeconds - start.frameSeconds) * 1000 / 3000, engine::Engine::Get().GetWork().drawingCalls);
        // The crowd leaves before the next picture, which is meant to show the window over the
        // ordinary hall.
        for (auto* p : people) p->Destroy();
        Frames(1);
    }
    auto* pop = PopManager::Instance().Open<Pop_ReparePC>(PopName::Pop_ReparePC);
    ASSERT_NE(pop, nullptr);
    pop->SetSite(*Seats().GetPC(1));
    Frames(60);
    Picture("/tmp/build-scene/pop.png");
    pop->Close();
    // The records come first, and then the hall is told to build its skin from them.
    GameDataManager::Record<HallSkinUserData>().SetBuySkin("Skin1001", "4000000000");
    GameDataManager::Record<HallSkinUserData>().SetOnOff("Skin1001", 1);
    hall_->UpdateSkinPrefab();
    Frames(60);
    Picture("/tmp/build-scene/skin.png");
    std::printf("%s\n calls %zu\n", TakeLog().c_str(), engine::Engine::Get().GetWork().drawingCalls);
}
} // namespace cafe
