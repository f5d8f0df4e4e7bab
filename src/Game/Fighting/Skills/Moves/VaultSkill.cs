namespace Korrin.Units.CoreUnit.Skills;

public sealed class VaultSkillModel : ActiveSkillModel
{
    public AnimatorTriggerInfo Animation { get; init; } = new();

    /// Metres between the feet and the obstacle.
    public float Clearance { get; init; } = 0.15f;

    /// The least speed in metres a second.
    public float Speed { get; init; } = 5;

    /// Metres a second per second. It is stronger than normal gravity; otherwise the unit would seem to float.
    public float Gravity { get; init; } = 40;

    /// Seconds until the fall begins.
    public float Duration { get; init; } = 0.6f;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<VaultSkill>(unit, this);
}

/// Leaps over a low obstacle without losing speed. The movement state passes the height.
public sealed class VaultSkill(IUnit unit, VaultSkillModel data, IConfigProviderService configProviderService)
    : AbstractActiveSkill<VaultSkillModel>(unit, data, configProviderService)
{
    /// Seconds after the start in which contact with the ground is ignored.
    private const float TakeOff = 0.1f;

    /// Seconds without progress after which the vault ends. Otherwise a unit pressed against a windscreen would hang above the bonnet until
    /// the end.
    private const float LongestHold = 0.05f;

    private float _height;
    private float _speed;

    protected override void InitializeParameters(object[] args) => _height = args is [float height, ..] ? height : 0;

    protected override void OnBeforeUse(ButtonState buttonState) => _speed = MathF.Max(UnitBody.HorizontalVelocity.Length(), Data.Speed);

    protected override Routine SkillSequence()
    {
        var ahead = UnitBody.Forward.Flat.Normalized * _speed;
        var rise = MathF.Sqrt(2 * Data.Gravity * (_height + Data.Clearance));
        Unit.Animator.SetTrigger(Data.Animation);
        Unit.State.Attributes.TryApply(UnitAttributesUtility.Vaulting);
        var held = 0f;
        for (var time = 0f; time < Data.Duration && held < LongestHold && (time < TakeOff || !UnitBody.IsGrounded); time += Clock.Delta)
        {
            var from = UnitBody.Position;
            rise -= Data.Gravity * Clock.Delta;
            UnitBody.Velocity = ahead + Vector3.Up * rise;
            UnitBody.ApplyVelocity(Clock.Delta);
            held = UnitBody.Position.IsNear(from) ? held + Clock.Delta : 0;
            yield return Wait.Frame;
        }
    }

    protected override void FinalizeSkill()
    {
        Unit.State.Attributes.TryRemove(UnitAttributesUtility.Vaulting);
        base.FinalizeSkill();
    }
}
