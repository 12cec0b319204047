#pragma once

#include "game/ComicPlayer.h"
#include "game/ComicScratchCardPlayer.h"
#include "ui/widgets/UIButton.h"

namespace cafe {

// What a new player sees before the title: the comic, and then the card that he scratches open.
class FirstPlotPlayer final : public GameBase {
public:
    // Kept with his game, once the card is open.
    static bool HasWatch();
    static void SetHasWatch();

    void Play();
    void ComicToScratch();
    Callback<> onClose;

    const ComicPlayer& Comic() const { return *m_ComicPlayer; }
    const ComicScratchCardPlayer& Card() const { return *m_ScratchPlayer; }

    void Created() override;

private:
    void OnClickPassButton() { ComicToScratch(); }
    void ComicEnded();
    void Close();

    Ref<ComicPlayer> m_ComicPlayer;
    Ref<ComicScratchCardPlayer> m_ScratchPlayer;
    Ref<UIButton> m_PassButton; // leaves out the frames, not the card
    bool autoDestroy = true;

    FIELDS(FirstPlotPlayer, GameBase, m_ComicPlayer, m_ScratchPlayer, m_PassButton, autoDestroy)
};

} // namespace cafe
