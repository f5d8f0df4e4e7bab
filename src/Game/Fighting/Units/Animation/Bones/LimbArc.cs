using Korrin.Units.CoreUnit;

namespace Korrin.Units.Animation;

/// Draws a trail behind a fast fist or foot, so that a blow is visible as one line.
public sealed class LimbArc : UnitComponent
{
    /// Metres a second of the whole body from which no trail is drawn, because the body then leaves its own.
    private const float Rush = 12;

    private Vector3 _reach;
    private Vector3 _hips;

    public HumanBone Bone { get; init; }
    public required Trail Trail { get; init; }

    /// The least speed in metres a second relative to the hips. The arms of a runner are slower.
    public float LeastSpeed { get; init; } = 8;

    protected override void OnLateFrame()
    {
        if (Unit.Animator?.Bones is not { } bones || Clock.Delta <= 0)
            return;
        Transform.Position = bones.GetBone(Bone).Position;
        var hips = bones.GetBone(HumanBone.Hips).Position;
        var reach = Transform.Position - hips;
        var isFast = Vector3.Distance(reach, _reach) > LeastSpeed * Clock.Delta && Vector3.Distance(hips, _hips) < Rush * Clock.Delta;
        _reach = reach;
        _hips = hips;

        var isSeen = isFast && Unit.HasAttribute(UnitAttributesUtility.UsingSkill);
        if (isSeen && !Trail.Emits)
            Trail.Clear();
        Trail.Emits = isSeen;
    }
}
