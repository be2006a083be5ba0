/*
 * Declares the window that offers more moves and the data it is opened with.
 */
#pragma once

#include "engine/widgets/label.h"
#include "round/more_moves/more_moves_config.h"
#include "ui/windows/base_window.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
struct OutOfMovesWindowProperties : WindowProperties
{
    bool CoinsActive = false;
    int GoalItemsLeft = 0;
    // Held by value, so the window, the payment and the analytics go by the offer that was shown,
    // even if the table is replaced meanwhile.
    velmora::MoreMovesConfig MoreMovesConfig;
};

// "Out of moves!" What more of them cost.
class OutOfMovesWindow : public BaseWindow
{
public:
    static constexpr const char* Id = ScreenIds::OutOfMovesWindow;
    static void Describe(Fields<OutOfMovesWindow>& fields);

    // What is hidden while the player pays.
    SceneObject& Content() const { return *_content; }
    void SetCloseButtonEnabled(bool enabled) { CloseButton()->SetEnabled(enabled); }

protected:
    void OnPropertiesSet() override;

private:
    Ref<Label> _movesCounter;
    Ref<Label> _goalText;
    Ref<Label> _coinsPriceText;
    // Switched on or off together, by CoinsActive.
    std::vector<Ref<SceneObject>> _coinsObjects;
    Ref<SceneObject> _content;
};
}
