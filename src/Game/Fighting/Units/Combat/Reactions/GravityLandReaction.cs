using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Combat;

public sealed class GravityLandReactionData : UnitReactionData
{
    /// Seconds of falling until somebody asks whether there is any ground left; then in such intervals.
    public float TerrainCheckDelay { get; init; } = 3;
    public float TerrainCheckInterval { get; init; } = 0.25f;
}

/// Lets the unit fall until it is on the ground.
public sealed class GravityLandReaction(IUnit unit) : UnitReaction<GravityLandReactionData>(unit)
{
    private const float ShortestInterval = 0.01f;

    /// Metres below the streets; nobody comes back from there.
    private const float Abyss = -30;

    /// Metres. The ground is noticed before the feet touch it.
    private const float Touch = 0.05f;
    private static readonly UnitAttribute[] FlyingDownAttributes = [InAir, FlyingDown];

    private bool IsLanded =>
        Unit.State.IsOnGround
        && (Unit.Body.IsGrounded || Unit.Body.DetectedGroundPosition is not { } ground || Unit.Body.Position.Y - ground.Y < Touch);

    protected override void Start()
    {
        if (IsLanded)
        {
            Complete();
            return;
        }
        Unit.UseSkillLayer();
        Run(Fall());
    }

    protected override void OnComplete()
    {
        Unit.RestoreLayer();
        Unit.Animator.Effects.ShowDustEffectLand();
        Unit.CombatManager.StartReactions([new GroundHitReactionData()]);
        OnInterrupt();
    }

    protected override void OnInterrupt()
    {
        Unit.RestoreLayerUnless(Dying);
        ShowFall(false);
        Attributes.TryRemove(FlyingDown);
    }

    private Routine Fall()
    {
        Attributes.TryApply(FlyingDownAttributes);
        Unit.Body.Gravity = true;
        ShowFall(true);
        Unit.ApplyGravityUntilAsync(() => Unit.IsExist && Status == SkillStatus.Running && !IsLanded).Forget();
        var falling = 0f;
        var nextCheck = MathF.Max(0, Data.TerrainCheckDelay);
        while (Unit.IsExist && !IsLanded)
        {
            Unit.Body.ApplyVelocity(Clock.Delta);
            yield return Wait.Frame;
            falling += Clock.Delta;
            if (falling < nextCheck)
                continue;
            nextCheck += MathF.Max(ShortestInterval, Data.TerrainCheckInterval);
            if (Unit.Body.Position.Y < Abyss)
                Unit.DeathHandler.ForceDeath();
        }
        if (!Unit.IsExist)
            yield break;
        Unit.Body.ApplyVelocity(Clock.Delta);
        Unit.Movement.StopMove();
        Complete();
    }

    private void ShowFall(bool isFalling)
    {
        Unit.Animator.SetIsGrounded(!isFalling);
        Unit.Animator.Driver.SetBool(UnitAnimatorUtility.FallingParameterHash, isFalling);
    }
}
