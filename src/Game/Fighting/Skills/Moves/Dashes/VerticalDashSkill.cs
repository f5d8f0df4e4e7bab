namespace Korrin.Units.CoreUnit.Skills;

public sealed class VerticalDashSkillModel : ActiveSkillModel
{
    /// Whether a unit that is in the air at the end starts to glide.
    public bool IsGlidingFlightSkill { get; init; }
    public AnimatorTriggerInfo DashAnimation { get; init; } = new();

    /// Whether the dash goes upwards instead of ahead.
    public bool UseHeight { get; init; }

    /// Metres.
    public float Height { get; init; }

    /// The share of the height over the share of the time.
    public Curve? MovementCurve { get; init; }

    /// The share of the horizontal speed that is kept on the way up.
    public float PreservedHorizontalVelocity { get; init; }

    /// The factor for the speed at the end of a dash ahead.
    public float VelocityScale { get; init; }
    public float MinimalVelocityToDash { get; init; }

    /// Variants of the animation. One is chosen at random.
    public IReadOnlyList<int> Tricks { get; init; } = [];

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<VerticalDashSkill>(unit, this);
}

/// Shoots upwards or ahead, and is invulnerable meanwhile.
public sealed class VerticalDashSkill(IUnit unit, VerticalDashSkillModel model, IConfigProviderService configs)
    : AbstractActiveSkill<VerticalDashSkillModel>(unit, model, configs)
{
    private Vector3 _cachedSpeed;

    protected override void OnBeforeUse(ButtonState buttonState) => _cachedSpeed = UnitBody.Velocity;

    protected override Routine SkillSequence()
    {
        Unit.Animator.Driver.SetBool(UnitAnimatorUtility.IsEvadingParameterHash, true);
        Unit.State.Attributes.TryApply(UnitAttributesUtility.Evading);
        var dash = Data.DashAnimation;
        if (Data.Tricks.Count > 0)
        {
            dash = dash with { ParameterValue = RandomUtility.GetRandom(Data.Tricks) };
            Unit.Animator.Driver.SetInt(UnitAnimatorUtility.DazoIdParameterHash, dash.ParameterValue);
        }
        var duration = Unit.Animator.SetTrigger(dash);
        return Data.UseHeight ? Rise(duration) : DashAhead(duration);
    }

    protected override void FinalizeSkill()
    {
        if (Data.UseHeight)
            UnitBody.Velocity = _cachedSpeed;
        if (Data.IsGlidingFlightSkill && !Unit.State.IsOnGround && !Unit.State.IsWallRunning)
            Unit.State.Attributes.TryApply(UnitAttributesUtility.GlidingInAir);
        Unit.Animator.Driver.SetBool(UnitAnimatorUtility.IsEvadingParameterHash, false);
        Unit.State.Attributes.TryRemove(UnitAttributesUtility.Evading);
        base.FinalizeSkill();
    }

    private Routine DashAhead(float duration)
    {
        yield return Wait.Frame;
        var start = UnitBody.Forward * MathF.Max(_cachedSpeed.Length(), Data.MinimalVelocityToDash);
        for (var time = 0f; time < duration; time += Clock.Delta)
        {
            UnitBody.Velocity = Vector3.Blend(start, start * Data.VelocityScale, time / duration);
            UnitBody.ApplyVelocity(Clock.Delta);
            yield return Wait.Frame;
        }
    }

    private Routine Rise(float duration)
    {
        var position = UnitBody.Position;
        var bottom = UnitBody.Position.Y;
        var across = _cachedSpeed.Flat * Data.PreservedHorizontalVelocity;
        for (var time = 0f; time < duration; )
        {
            time += Clock.Delta;
            position += across * Clock.Delta;
            position.Y =
                bottom + Data.Height * (Data.MovementCurve?.At(MathF.Min(time / duration, 1)).Clamped01 ?? MathF.Min(time / duration, 1));
            UnitBody.ForceMoveTo(position);
            yield return Wait.Frame;
        }
    }
}
