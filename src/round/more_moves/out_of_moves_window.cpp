/*
 * Fills the out-of-moves window from the offer in its properties: the price, the moves to be had
 * and what is left of the goal.
 */
#include "round/more_moves/out_of_moves_window.h"

#include "engine/text/numbers.h"

#include <fmt/format.h>

namespace velmora
{
namespace
{
const RegisterComponent<OutOfMovesWindow> OutOfMovesWindowRegistered;
}

void OutOfMovesWindow::Describe(Fields<OutOfMovesWindow>& fields)
{
    fields.Of<BaseWindow>()("movesCounter", &OutOfMovesWindow::_movesCounter);
    fields("coinsPriceText", &OutOfMovesWindow::_coinsPriceText)("coinsObjects", &OutOfMovesWindow::_coinsObjects);
    fields("content", &OutOfMovesWindow::_content)("goalText", &OutOfMovesWindow::_goalText);
}

void OutOfMovesWindow::OnPropertiesSet()
{
    BaseWindow::OnPropertiesSet();
    // Without properties of this type the labels and objects stay as they are.
    auto* properties = WindowProperties<OutOfMovesWindowProperties>();
    if (!properties)
        return;
    _coinsPriceText->SetText(WithThousands(properties->MoreMovesConfig.CostAmount));
    // A reward of 5 reads "+ 5".
    _movesCounter->SetText(fmt::format("+ {}", properties->MoreMovesConfig.MoreMoveReward));
    // When nothing is left to collect, the label keeps the text it had; it is not cleared.
    if (properties->GoalItemsLeft > 0)
        _goalText->SetText(fmt::format("{} to go. Will you play on?", properties->GoalItemsLeft));
    for (auto& object : _coinsObjects)
        object->SetActive(properties->CoinsActive);
}
}
