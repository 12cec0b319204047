/*
 * Runs a customer's stay at a computer as a chain of routines. Enter finds the seat, builds the
 * model that names the game, adds the handlers and starts IShowLikeGame, which puts up the game
 * bubble. A tap leads to IPlayGame or, for a broken computer or a game not owned, to IDispoint;
 * both free the seat through SetFinishUsePC and then ask for WantSimpleConsume. The steps share
 * usingPC_ and m_Model, so Enter sets them before a handler can run.
 */
#include "characters/customers/behaviours/CustomerBehaviour_UsePc.h"

#include "config/LanguageManager.h"
#include "config/tables/CustomerCfgs.h"
#include "config/tables/GameSettings.h"
#include "config/tables/PcGameCfgs.h"
#include "core/LLog.h"
#include "core/MEventCentre.h"
#include "core/MathTools.h"
#include "core/events/HallEvents.h"
#include "engine/base/Random.h"
#include "goods/GoodsFactory.h"
#include "hall/floor/DropAwardNode.h"
#include "startup/GameDataManager.h"

namespace cafe {

STATE_BEHAVIOUR(CustomerBehaviour_UsePc);

using Condition = CustomerBehaviorCondition;

namespace {

// Said on the way out, for everybody to read.
engine::Routine LastWord(Ref<CustomerNode> customer, std::string speak) {
    // Both parameters are values, so the coroutine frame keeps them through the wait. The customer
    // himself may be gone by then, hence the check.
    co_await Seconds(0.5F);
    if (customer) {
        customer->Bubbles().ShowBubble_NoLike(speak);
        customer->Bubbles().SetLockBubble(true);
    }
}

} // namespace

void CustomerBehaviour_UsePc::Enter() {
    usingPC_ = dynamic_cast<Hall_PC_Site*>(Customer().GetUsingDec());
    const HallDecorateCfg* const computer = usingPC_ ? usingPC_->GetConfig() : nullptr;
    if (computer == nullptr || Customer().Config() == nullptr) {
        LLog::e("顾客", "当前UsePc 数据异常");
        Want(Condition::WantSimpleConsume);
        return;
    }
    m_Model.emplace(Customer(), *computer);
    const std::string& game = m_Model->CurHopeGameID();
    if (GameDataManager::PcGameCfgs().FindConfig(game) == nullptr) {
        LLog::e("顾客", Format("{} 没有读取到想玩的游戏 {}", Customer().ReadID(), game));
        // Without a row there is no name to put into the sentence. No handler has been added yet
        // on this path.
        Run(IDispoint(ExtendMethods::ToLanguage("UI_Dialogue_NoGame_Format1", "")));
        return;
    }
    Customer().SetHopeGameID(game);
    Customer().Bubbles().onClickGameBubble.Add(this, &CustomerBehaviour_UsePc::OnClickBubble_TryStartPlayGame);
    MEventCentre::AddListener<OnPurchaseGameLvUpArgs>(MEventType::OnPurchaseGameLvUp,
                                                      {this, &CustomerBehaviour_UsePc::OnPurchaseGame});
    Run(IShowLikeGame());
}

// Once he has sat down.
engine::Routine CustomerBehaviour_UsePc::IShowLikeGame() {
    co_await Walker().Arrival();
    ShowLikeGame();
}

void CustomerBehaviour_UsePc::ShowLikeGame() {
    const std::string& game = m_Model->CurHopeGameID();
    const engine::Picture* const icon = GameFactoryManager::LoadPCGameIcon(game);
    if (icon == nullptr) { // he asks all the same, or he would hold his seat for ever
        LLog::e("", Format("顾客 {} 无法显示游戏气泡，Icon未找到 ,GAME ID={}", Customer().GetNode().Name(), game));
    }
    Customer().Bubbles().ShowBubble_PlayGame(icon, !m_Model->GetIfPlayerOwnGame(), game);
}

// The player has seen the padlock, and bought it for him.
void CustomerBehaviour_UsePc::OnPurchaseGame(const OnPurchaseGameLvUpArgs& game) {
    // Level 1 is the purchase; higher levels change nothing in the bubble. The bubble check keeps
    // a purchase made while he is still on his way from showing his wish early.
    if (game.level == 1 && game.goodsID == m_Model->CurHopeGameID() && Customer().Bubbles().IsGameBubble()) {
        ShowLikeGame();
    }
}

void CustomerBehaviour_UsePc::Leave() {
    MEventCentre::RemoveListener<OnPurchaseGameLvUpArgs>(MEventType::OnPurchaseGameLvUp,
                                                         {this, &CustomerBehaviour_UsePc::OnPurchaseGame});
    Customer().Bubbles().onClickGameBubble.Remove(this, &CustomerBehaviour_UsePc::OnClickBubble_TryStartPlayGame);
    // Only a game bubble is hidden, so that a disappointed customer's words can outlast this
    // state.
    if (Customer().Bubbles().IsGameBubble()) {
        Customer().Bubbles().HideBubble();
    }
    SetFinishUsePC();
}

// ---- the tap

void CustomerBehaviour_UsePc::OnClickBubble_TryStartPlayGame() {
    const std::string& game = m_Model->CurHopeGameID();
    // Enter adds this handler only once it has found the game's row, so the lookup is used without
    // a null check.
    const std::string name = ExtendMethods::ToLanguage(GameDataManager::PcGameCfgs().FindConfig(game)->nameid());
    const Hall_PC_Site_Damaged* const damage = usingPC_->GetRepareDamage();
    if (damage != nullptr && damage->GetDamagedInfo().GetIfDamageState()) {
        Run(IDispoint(ExtendMethods::ToLanguage("UI_Dialogue_PCDamage_Format1", name)));
        return;
    }
    // Sent before the ownership check: listeners also hear of a customer who is then turned away
    // for want of the game, but not of one stopped by a broken computer.
    MEventCentre::Broadcast(MEventType::OnReceivingCustomer, OnReceivingCustomerArgs{Customer().ReadID(), game});
    if (m_Model->GetIfPlayerOwnGame()) {
        Run(IPlayGame());
    } else {
        Run(IDispoint(ExtendMethods::ToLanguage("UI_Dialogue_NoGame_Format1", name)));
    }
}

engine::Routine CustomerBehaviour_UsePc::IPlayGame() {
    // Read once, so the rounds of one sitting share length and chance, while PayCoins asks the
    // model anew each time. The first round is played whatever the chance; at 0.5 he plays two on
    // average.
    const float playTime = m_Model->GetPlayTime(), again = m_Model->GetPlayAgainProb();
    do {
        Customer().Speak(CustomerNode::Talk::Playing);
        co_await WaitForSecondsGameAccelable(playTime);
        PayCoins();
        PayVIP();
    } while (MathTools::Simulation(again));
    // The screen goes dark first, since SetFinishUsePC drops usingPC_.
    usingPC_->SetTurnScreenLight(false);
    co_await Seconds(engine::Random::Get().Float(0.5F, 1));
    SetFinishUsePC();
    co_await Seconds(1.5F);
    Want(Condition::WantSimpleConsume);
}

engine::Routine CustomerBehaviour_UsePc::IDispoint(std::string speak) {
    Customer().Bubbles().ShowBubble_Dispoint(1);
    co_await Seconds(ExtendMethods::ToFloat(GameDataManager::GameSetting().customerdispointleavedelaytime()));
    // Started on the customer and not through Run, because the words are due half a second later,
    // when this routine has already asked for the next state.
    engine::Routines::Get().Start(Customer(), LastWord(&Customer(), speak));
    SetFinishUsePC();
    Want(Condition::WantSimpleConsume);
}

// ---- what he leaves

void CustomerBehaviour_UsePc::PayCoins() {
    auto* const drop = dynamic_cast<DropAwardNode*>(GoodsFactory::CreateDropAwardInstance(
        DropAbleAwardType::Coins, m_Model->GetPayCoins(), usingPC_->GetDropCoinsPosition()));
    if (drop != nullptr) {
        drop->showTextEffectFlag = true;
    }
}

void CustomerBehaviour_UsePc::PayVIP() {
    const CustomerCfg& customer = *Customer().Config();
    // The table holds a percentage: 25 becomes 0.25.
    if (MathTools::Simulation(static_cast<float>(customer.payvipprob()) / 100)) {
        GoodsFactory::CreateDropAwardInstance(DropAbleAwardType::VIP, customer.payvipcount(),
                                              usingPC_->GetDropCoinsPosition());
    }
}

// Called by the routines and again by Leave. The first call sets usingPC_ to null, so a second one
// only clears the hoped-for game. The comparison keeps him from finishing a seat that he no longer
// uses.
void CustomerBehaviour_UsePc::SetFinishUsePC() {
    Customer().SetHopeGameID("");
    if (usingPC_ && Customer().GetUsingDec() == usingPC_.Get()) {
        usingPC_->FinishUse(Customer());
    }
    usingPC_ = nullptr;
}

} // namespace cafe
