#pragma once

#include "animation/effect.h"
#include "economy/rewards/tasks_progression_reward_item_view_provider.h"
#include "engine/widgets/button.h"
#include "ui/panels/base_panel.h"
#include "ui/parts/tooltip.h"

#include <vector>

namespace velmora
{
// Where the pointer of the bubble sits. Above, what it points at lies above the bubble.
enum class TooltipPointerPosition : std::int32_t
{
    TopLeft = 0,
    TopMiddle = 1,
    TopRight = 2,
    Right = 3
};

struct FormattingStorage
{
    // "250" coins, "1h" of unlimited lives, "x3" of anything else.
    static std::string GetFormattedText(const IGoodsPayload& goods);
};

// A place for one reward in the tooltip, with a plus in front.
class RewardTooltipItemView : public Component
{
public:
    static void Describe(Fields<RewardTooltipItemView>& fields);

    SceneObject& PlusSign() const { return *_plusSign; }
    void Show(const Template<TasksProgressionRewardItemView>& picture, std::string amount);
    void Clear();

private:
    Ref<SceneObject> _plusSign;
    Ref<SceneObject> _room;
    Ref<SceneObject> _picture;
};

// A speech bubble that lists the rewards of a place. It goes when the player taps anywhere.
class RewardTooltipView : public BasePanel
{
public:
    static void Describe(Fields<RewardTooltipView>& fields);

    Button& CloseButton() const { return *_closeButton; }
    // Out of sight, until it is told what to point at.
    void Fill(std::string description, const GoodsPayloads& goods,
              const ITasksProgressionRewardItemViewProvider& pictures);
    Task<> PointAtAsync(Vec2 position, TooltipPointerPosition pointer, CancellationToken token);

private:
    Ref<Button> _closeButton;
    Ref<SceneObject> _content;
    Ref<Tooltip> _tooltip;
    Ref<Effect> _appearEffect;
    std::vector<Ref<RewardTooltipItemView>> _placeholders;
};
}
