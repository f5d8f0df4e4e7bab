using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Combat;

public sealed class GravityLandReactionData : UnitReactionData
{
    /// Seconds of falling until the first check whether the unit has fallen through the ground.
    public float TerrainCheckDelay { get; init; } = 3;

    /// Seconds between further checks.
    public float TerrainCheckInterval { get; init; } = 0.25f;
}

/// Lets the unit fall until it is on the ground.
public sealed class GravityLandReaction(IUnit unit) : UnitReaction<GravityLandReactionData>(unit)
{
    private const float ShortestInterval = 0.01f;

    /// The height in metres, below the streets, from which no unit comes back.
    private const float Abyss = -30;

    /// Metres above the ground at which the unit counts as landed.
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
    }

    protected override void OnEnd()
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
