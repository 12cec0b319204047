/*
 * Shows the kept news of a better rank, or calls back at once when there is nothing to show.
 */
#include "moba/ladder/MOBARankRiseViewController.h"

#include "api/Guide.h"
#include "moba/match/MOBAFactory.h"

namespace cafe {

void MOBARankRiseViewController::OpenView(engine::Node* viewParent, const Callback<>& onComplete) {
    if (api::Guide::Get().IsGuiding() || !model.HasRankUpInfo()) {
        return onComplete();
    }
    CloseView();
    m_View = MOBAFactory::CreateGameObject<MOBARankRiseView>("MOBARankRiseView", viewParent, "prefabs");
    // Without a view the news is kept for the next time.
    if (!m_View) {
        return onComplete();
    }
    m_View->Init(model.isBestRanking, *model.rankingPlayer, *model.rankingEnemy);
    m_View->PlayAnim({this, [this, onComplete] {
                          // Cleared before the callback, so that an OpenView from there doesn't
                          // show the same news again.
                          Clear();
                          onComplete();
                      }});
}

void MOBARankRiseViewController::CloseView() {
    if (m_View) {
        m_View->GetNode().Destroy();
        m_View = nullptr;
    }
}

} // namespace cafe
