/*
 * Moves the hero straight ahead for as long as the dash animation lasts. OnBeforeUse stores the
 * velocity, OnUse puts the body into its flight state and starts SkillSequence, which then drives
 * the body frame by frame. FinalizeSkill takes back the gravity, trigger, layer and damping
 * changes of OnUse, so a change to one of the two needs its counterpart in the other.
 */
namespace Korrin.Units.CoreUnit.Skills;

/// Dashes in the hero's direction.
public sealed class WebZipInAirSkill(
    IUnit unit,
    WebZipInAirSkillModel data,
    IConfigProviderService configProviderService,
    IWebPositionProvider webPositionProvider,
    ICameraManager cameraManager
) : AbstractActiveSkill<WebZipInAirSkillModel>(unit, data, configProviderService), ISkillImprovement
{
    private const float MaxRayDistance = 1;

    private Vector3 _cachedSpeed;

    /// <summary>
    /// A missing condition does not block the dash. The last line is the opposite of the zip point
    /// test in WebZipSkill, so the two skills do not both accept the same aim.
    /// </summary>
    public override bool IsAvailable(string family, ButtonState buttonState) =>
        IsStartedBy(family, buttonState)
        && HasCharges
        && Data.IsOnAir?.IsPassed(Unit) != false
        && Data.IsWallRunning?.IsPassed(Unit) != true
        && (!webPositionProvider.HasZipPoint || webPositionProvider.IsEnemyZipPoint);

    protected override void OnBeforeUse(ButtonState buttonState) => _cachedSpeed = UnitBody.Velocity;

    protected override void OnUse(ButtonState buttonState)
    {
        Unit.CombatManager.ReactionManager?.InterruptAll();
        cameraManager.SetCameraDamping(CameraType.Game, Data.CameraZipDamping, setImmediately: true);
        UnitBody.Gravity = false;
        Unit.UseOutOfStageLayer();
        UnitBody.SetIsTrigger(true);
        StartSkillSequence();
        cameraManager.SetCamera(CameraType.WebSwing);
    }

    protected override Routine SkillSequence()
    {
        // The length that the animator returns for the trigger is also the duration of the dash.
        var seconds = Unit.Animator.SetTrigger(Data.TowardJumpAnimation);
        var direction = UnitBody.Forward.Normalized;
        // With a FlySpeed of 20, a hero who arrives at 26 dashes at 26, and one who arrives at 12
        // dashes at 20.
        var speed = MathF.Max(Data.FlySpeed, _cachedSpeed.Length());
        for (var time = 0f; time <= seconds; )
        {
            yield return Wait.Frame;
            time += Clock.Delta;
            var step = speed * Data.AccelerationPattern.At(time / seconds);
            // The dash ends before a wall that the hero would reach in the next frames. At this speed the hero could otherwise pass through
            // it between two checks.
            if (Unit.Detector.HasRayHit(new(UnitBody.Position, direction), MaxRayDistance + step * Clock.Delta, Data.CancelLayer))
                yield break;
            UnitBody.Velocity = direction * step;
            UnitBody.ApplyVelocity(Clock.Delta);
        }
    }

    /// <summary>
    /// Velocity is left alone, so the hero goes on with the speed of the last step when gravity
    /// returns.
    /// </summary>
    protected override void FinalizeSkill()
    {
        cameraManager.SetCameraDamping(CameraType.Game, Data.CameraBaseDamping, setImmediately: false);
        UnitBody.SetIsTrigger(false);
        Unit.RestoreLayer();
        UnitBody.Gravity = true;
    }
}
