using Korrin.Units.CoreUnit;

namespace Korrin.Units.Animation;

/// Draws a trail behind a fast fist or foot, so that a blow is visible as one line.
public sealed class LimbArc : UnitComponent
{
    /// Metres a second of the whole body from which no trail is drawn, because the body then leaves its own.
    private const float Rush = 12;

    /// The sine of the smallest turn in one update that counts as a bend.
    private const float LeastBend = 0.25f;

    private Vector3 _reach;
    private Vector3 _way;
    private Vector3 _bend;
    private Vector3 _hips;
    private bool _wasSeen;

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
        var way = reach - _reach;
        var isFast = way.Length() > LeastSpeed * Clock.Delta && Vector3.Distance(hips, _hips) < Rush * Clock.Delta;
        (_reach, _hips) = (reach, hips);

        var isSeen = isFast && Unit.HasAttribute(UnitAttributesUtility.UsingSkill);
        var turnsBack = TurnsBack(way);
        if (isSeen && (turnsBack || !Trail.Emits))
            Trail.Clear();
        Trail.Emits = isSeen || _wasSeen; // so that it ends at the limb
        _wasSeen = isSeen;
    }

    /// Whether another stroke begins: the limb goes back, or bends to the other side.
    private bool TurnsBack(Vector3 way)
    {
        way = way.Normalized;
        var bend = Vector3.Cross(_way, way);
        var turnsBack = Vector3.Dot(_way, way) < 0;
        _way = way;
        if (bend.Length() < LeastBend)
            return turnsBack;
        turnsBack |= Vector3.Dot(_bend, bend) < 0;
        _bend = bend;
        return turnsBack;
    }
}
