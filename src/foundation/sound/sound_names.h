#pragma once

#include "game.h"

namespace velmora
{
// Sounds that more than one place asks for.
struct SoundNames
{
    static constexpr const char* DailyBonusPopupAppear = "dail_ bonus_pop_up_appear";
    static constexpr const char* GiftRewardShaking = "gift_reward_shaking";
    static constexpr const char* DayCheckAppears = "day_check_appears";
    static constexpr const char* TaskPopDoItButton = "task_pop_do_it_button";
    static constexpr const char* GiftRewardBooster = "gift_reward_booster";
    static constexpr const char* GiftRewardCoin = "gift_reward_coin";
    static constexpr const char* GiftRewardLife = "gift_reward_life";
    static constexpr const char* ButtonTap = "button_tap";
    static constexpr const char* GiftRewardBoxOpens = "gift_reward_box_opens";
    static constexpr const char* LevelLose = "level_lose";
    static constexpr const char* BuyMoreMoves = "buy_more_moves";
    static constexpr const char* LivesRefill = "balance_refill_lives";
    static constexpr const char* CoinsRefill = "balance_refill_coins";
    static constexpr const char* TaskStarFly = "task_star_fly";
    static constexpr const char* GiftGlowLoop = "gift_glow_loop";
    static constexpr const char* CollectionEventRewardPopupAppear = "collection_event_reward_popup_appear";
    static constexpr const char* CollectionEventCongratsPopupAppear = "collection_event_congrats_popup_appear";
    static constexpr const char* SwitchingShooterBubble = "switching_bubbles";
    static constexpr const char* GolemClosing = "golem_close";
    static constexpr const char* GolemOpening = "golem_open";
    static constexpr const char* Clone = "clone";
    static constexpr const char* PropellerFlying = "propeller_flying";
    static constexpr const char* ButterflyFly = "butterfly_fly";
    static constexpr const char* PropellerPopOtherBubble = "pop_other_bubble";
    static constexpr const char* DiscoBallLoop = "disco_ball_loop";
    static constexpr const char* DiscoBallLaser = "disco_ball_laser_2";
    static constexpr const char* BubblePopped1 = "bubble_pop_1";
    static constexpr const char* BubblePopped2 = "bubble_pop_2";
    static constexpr const char* CircleBlast = "circle_blast";
    static constexpr const char* GumPop = "gum";
    static constexpr const char* CandyPop = "candy_pop";
    static constexpr const char* CandyWrap = "candy_wrap";
    static constexpr const char* CoinPop = "coin_pop";
};
}
