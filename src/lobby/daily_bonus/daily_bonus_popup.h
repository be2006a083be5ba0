#pragma once

#include "economy/rewards/gift_window.h"
#include "engine/widgets/label.h"

namespace velmora
{
// One day in the row: what it brings, and its number; lit when it is today's, ticked when it was collected.
class DailyBonusDayWidgetView : public Component
{
public:
    static void Describe(Fields<DailyBonusDayWidgetView>& fields);

    void Init(const std::string& label, bool isActive, bool isCollected);
    // A day with several prizes, or with one that can't be shown, keeps its own picture.
    void ShowPrize(const std::vector<TaskProgressionGoodsPayload>& prizes,
                   const ITasksProgressionRewardItemViewProvider& views);
    Task<> PlayCollectedEffectAsync();

private:
    std::vector<Ref<Label>> _labels;
    Ref<SceneObject> _prize;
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
    const std::vector<Ref<DailyBonusDayWidgetView>>& Days() const { return _dayWidgets; }
    void TickToday();
    void HideComeBackTomorrowLabel() { _comeBackTomorrowLabel->SetActive(false); }

private:
    std::vector<Ref<DailyBonusDayWidgetView>> _dayWidgets;
    Ref<SceneObject> _comeBackTomorrowLabel;
    int _dayOfWeek = 0;
};
}
