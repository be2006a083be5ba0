/*
 * Creates one random pose when the component awakes, from the list that matches the stage reached;
 * without an event, which must be set before then, it takes the high poses.
 */
#include "collection/lobby/veze_pose.h"

#include "foundation/collections/list_extensions.h"

namespace velmora
{
namespace
{
const RegisterComponent<VezePose> VezePoseRegistered;
}

void VezePose::Describe(Fields<VezePose>& fields)
{
    fields("lowPoses", &VezePose::_lowPoses)("middlePoses", &VezePose::_middlePoses);
    fields("highPoses", &VezePose::_highPoses);
}

void VezePose::Awake()
{
    auto pose = ListExtensions::GetRandom(PosesFor(_event ? _event->GetStepProgressAbsolute() : 1));
    if (pose)
        pose.Create(&Object());
}

const std::vector<Template<>>& VezePose::PosesFor(float progress) const
{
    // Of four stages, the first gives 0.25 and a low pose, the second 0.5 and a middle one, the
    // third 0.75 and a high one.
    return progress <= 0.33f ? _lowPoses : progress <= 0.66f ? _middlePoses : _highPoses;
}
}
