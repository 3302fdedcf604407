using System.Numerics;

namespace Zelva.Game;

/// <summary>Position of one wrist in a pose, for women and men, and the picture of its hand.</summary>
readonly record struct WristPlacement(Vector2 Woman, Vector2 Man, string? Hand);

static class ArmPoses
{
    static readonly WristPlacement
        restNear = new(new(137, 582), new(112, 576), "hand_rest_near"),
        restFar = new(new(337, 580), new(363, 574), "hand_rest_far");

    /// <summary>By pose. In the picture, the near arm is the left one.</summary>
    static readonly (WristPlacement Near, WristPlacement Far)[] places =
    [
        (restNear, restFar),
        (new(new(252, 521), new(246, 540), "hand_fold"), new(new(283, 343), new(284, 350), "hand_chin")),
        (new(new(163, 549), new(134, 566), "hand_hip_near"), new(new(312, 547), new(341, 564), "hand_hip_far")),
        (restNear, new(new(372, 398), new(402, 402), "hand_wave_far")),
        (new(new(219, 452), new(210, 462), null), new(new(267, 452), new(274, 462), "hands_clasped")),
        (new(new(62, 462), new(34, 470), "hand_shrug_near"), new(new(412, 460), new(441, 468), "hand_shrug_far")),
        (restNear, new(new(450, 470), new(486, 480), null)),
        (restNear, new(new(322, 440), new(338, 448), "hand_hold")),
        (new(new(102, 400), new(73, 404), "hand_wave_near"), restFar),
        (new(new(178, 452), new(176, 452), "hand_grip_near"), new(new(300, 452), new(302, 452), "hand_grip_far")),
    ];

    public static IEnumerable<string> Hands =>
        places.SelectMany(pose => new[] { pose.Near.Hand, pose.Far.Hand }).OfType<string>().Distinct();

    public static WristPlacement Near(ArmPose pose) => places[(int)pose].Near;
    public static WristPlacement Far(ArmPose pose) => places[(int)pose].Far;
}
