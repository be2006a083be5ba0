/*
 * Defines the reward pictures, which differ only in how they present an amount. Callers use
 * AppearAsync on the base class; an override turns the amount into text and hands it to Show,
 * which writes the one label they share.
 */
#pragma once

#include "engine/tasks/task.h"
#include "engine/widgets/label.h"
#include "game.h"

#include <string>

namespace velmora
{
// The picture of one reward with its amount. Each kind of goods has a template, assets/templates/ui/rewards.
class TasksProgressionRewardItemView : public Component
{
public:
    // A template, so that derived views inherit it and describe themselves with their own
    // Fields<T>. The label stays private to the base, yet is still filled from each view's
    // template.
    template <class T>
    static void Describe(Fields<T>& fields)
    {
        fields("label", &TasksProgressionRewardItemView::_label);
    }

    engine::Label& Label() const { return *_label; }
    // The plain number, 3 as "3", for views that don't override it.
    virtual Task<> AppearAsync(int goodsAmount) { return Show(std::to_string(goodsAmount)); }

protected:
    // Returns a finished task, so an override can return it directly without being a coroutine.
    Task<> Show(std::string text) const;

private:
    Ref<engine::Label> _label;
};

// "X3"
class BoostersTasksProgressionRewardItemView : public TasksProgressionRewardItemView
{
public:
    Task<> AppearAsync(int goodsAmount) override { return Show("X" + std::to_string(goodsAmount)); }
};
// Inherits the "X3" form; it is a type of its own so that it can be registered as a separate
// component.
class CardsPackTasksProgressionRewardItemView final : public BoostersTasksProgressionRewardItemView
{
};

// Nobody sees what is in it.
class ChestTasksProgressionRewardItemView final : public TasksProgressionRewardItemView
{
public:
    Task<> AppearAsync(int goodsAmount) override;
};

// "1,500"
class CoinsFormatterTasksProgressionRewardItemView final : public TasksProgressionRewardItemView
{
public:
    Task<> AppearAsync(int goodsAmount) override;
};

// "1h 30m"
class UnlimitedLivesTasksProgressionRewardItemView final : public TasksProgressionRewardItemView
{
public:
    Task<> AppearAsync(int goodsAmount) override;
};
}
