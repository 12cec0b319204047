/*
 * Two short scripts: one waits for a tap on its button, the other for a character's words, and
 * both then pass on with SetNext.
 */
#include "guide/tutorials/PlainGuidePoints.h"

#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(GuidePoint_Click);
COMPONENT(CGuide_Speak);

engine::Routine GuidePoint_Click::OnStartGuide_Loop() {
    co_await IWaitUntilClick(_Button, "");
    SetNext();
}

engine::Routine CGuide_Speak::OnStartGuide_Loop() {
    co_await engine::NextFrame{};
    co_await IShowCharacterIfNeed("cguide_1104");
    SetNext();
}

} // namespace cafe
