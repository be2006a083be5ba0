#pragma once

#include "economy/rewards/gift_window.h"
#include "engine/widgets/label.h"

namespace velmora
{
// One day in the row: its number, lit when it is today's, ticked when it was collected.
class DailyBonusDayWidgetView : public Component
{
public:
    static void Describe(Fields<DailyBonusDayWidgetView>& fields);

    void Init(const std::string& label, bool isActive, bool isCollected);
    Task<> PlayCollectedEffectAsync();

private:
    std::vector<Ref<Label>> _labels;
    Ref<SceneObject> _selected;
    Ref<SceneObject> _check;
    Ref<Effect> _collectedEffect;
};

// The daily gift, with the week above it.
class DailyBonusPopup : public GiftWindow
{
public:
    static void Describe(Fields<DailyBonusPopup>& fields);

    // The day within the week, from 0.
    void SetDay(int dayOfWeek, bool isCollectedToday);
    void TickToday();
    void HideComeBackTomorrowLabel() { _comeBackTomorrowLabel->SetActive(false); }

private:
    std::vector<Ref<DailyBonusDayWidgetView>> _dayWidgets;
    Ref<SceneObject> _comeBackTomorrowLabel;
    int _dayOfWeek = 0;
};
}
