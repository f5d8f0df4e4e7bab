/*
 * Carries the hero from the start of a zip to its target, and optionally onward. Fly and
 * PlayFlight run side by side: Fly moves the body in three phases (acceleration by velocity, a
 * glide at constant speed, then Land), while PlayFlight only sets animations. FollowTarget is
 * called in each of these phases to keep the threads and the pose in step with the target.
 * LaunchOn comes after both, and AddJumpOutForce is triggered by an animation event. The settings
 * come from _zipConfig, which must be chosen before Fly starts.
 */
namespace Korrin.Units.CoreUnit.Skills;

/// The movement: it accelerates, flies straight and lands softly.
public sealed partial class WebZipSkill
{
    /// The leap at the end: metres a second up and ahead, and its least duration in seconds.
    private const float LaunchUp = 9;
    private const float LaunchAhead = 11;
    private const float ShortestLaunch = 0.5f;

    /// Seconds of the jump at the start.
    private const float JumpOutSeconds = 0.1f;

    /// Metres above and below a zip target within which its surface lies.
    private const float FootholdReach = 1;
    private static readonly NameId ZipStateParameter = "WebZipState";

    private readonly NameId _webZipTriggerHash = data.WebZipAnimationKey;
    /// <summary>
    /// The number of the variant has its own animator parameter, named after the trigger: the key
    /// "WebZip" gives "WebZipId".
    /// </summary>
    private readonly NameId _webZipTriggerIndexHash = data.WebZipAnimationKey + "Id";

    private float DistanceToTarget => Vector3.Distance(UnitBody.Position, TargetPosition);

    private Routine Fly()
    {
        Unit.Animator.SetIsGrounded(false);
        Unit.Animator.Driver.SetFloat(ZipStateParameter, 0);
        // This direction stays fixed during the acceleration, even if the target moves. The glide
        // takes a new aim afterwards.
        var direction = (TargetPosition - UnitBody.Position).Normalized;
        var topSpeed = MathF.Max(_zipConfig.FlySpeed, _cachedSpeed.Length());
        var speed = topSpeed;
        // Closeness ends the acceleration too, so a short zip may go to the landing before the
        // time is up.
        for (var time = 0f; time <= _zipConfig.AccelerationDuration && DistanceToTarget > _zipConfig.CompleteFlyDistance; )
        {
            yield return Wait.Frame;
            time += Clock.Delta;
            speed = _zipConfig.AccelerationPattern.At(time / _zipConfig.AccelerationDuration) * topSpeed;
            UnitBody.Velocity = direction * speed;
            UnitBody.ApplyVelocity(Clock.Delta);
            FollowTarget();
        }
        // Without any speed the flight would never arrive, so the top speed is used.
        if (speed <= 0)
            speed = topSpeed;

        // The glide stops CompleteFlyDistance before the target: with 30 m left and a distance of
        // 4, it covers 26 m. If the acceleration has already come closer than that, glide is zero
        // or negative, the loop is skipped and the landing starts at once.
        var start = UnitBody.Position;
        var glide = DistanceToTarget - _zipConfig.CompleteFlyDistance;
        var end = start + (TargetPosition - start).Normalized * glide;
        for (var gone = 0f; gone < glide; )
        {
            yield return Wait.Frame;
            gone += speed * Clock.Delta;
            FollowTarget();
            UnitBody.ForceMoveTo(Vector3.Blend(start, end, gone / glide));
        }
        yield return Wait.For(Land(speed));
    }

    /// <summary>
    /// Blends from the present position to the target, which is read anew in each frame and so may
    /// still move. The speed must be above zero because the duration is divided by it.
    /// </summary>
    private Routine Land(float speed)
    {
        var start = UnitBody.Position;
        // With 4 m left, a speed of 20 and a time scale of 1.5, the landing takes 4 / 20 * 1.5 =
        // 0.3 seconds. The smaller distance counts when the hero starts closer than
        // CompleteFlyDistance.
        var seconds = MathF.Min(DistanceToTarget, _zipConfig.CompleteFlyDistance) / speed * _zipConfig.LandTimeScale;
        StartFlyStyle();
        UnitBody.Forward = UnitBody.Forward.Flat;
        for (var time = 0f; time < seconds; )
        {
            yield return Wait.Frame;
            time += Clock.Delta;
            FollowTarget();
            UnitBody.ForceMoveTo(Vector3.Blend(start, TargetPosition, _zipConfig.LandingPattern.At(time / seconds)));
        }
        // The blend ends at the target itself, so this last step sets the hero down on the
        // walkable surface, if the ray finds one.
        UnitBody.Transform.Position = GetFoothold(TargetPosition);
        // Needed for the launch boost as well, because FollowTarget does not touch the parameter
        // while the boost is enabled.
        Unit.Animator.Driver.SetFloat(ZipStateParameter, 1);
    }

    /// <summary>
    /// The push delays only the flight animation. Fly is moving the body meanwhile.
    /// </summary>
    private Routine PlayFlight()
    {
        if (_zipConfig.JumpAniamtion is { } push)
            yield return Wait.For(StartTrigger(push));
        if (_zipConfig.FlyAniamtion is { } flight)
            Unit.Animator.SetTrigger(flight);
        else
            StartFlyStyle();
    }

    /// <summary>
    /// The variant is set before the trigger, so that the animator already has the right number
    /// when it reacts.
    /// </summary>
    private void StartFlyStyle()
    {
        Unit.Animator.Driver.SetInt(_webZipTriggerIndexHash, _zipConfig.FlyStyleId);
        Unit.Animator.Driver.SetTrigger(_webZipTriggerHash);
    }

    /// The surface below a zip target. Zip targets lie slightly above the surface.
    private Vector3 GetFoothold(Vector3 place) =>
        Unit.Detector.HasRayHit(
            new(place + Vector3.Up * FootholdReach, Vector3.Down),
            2 * FootholdReach,
            Unit.Movement.Settings.WalkableLayer,
            out var ground
        )
            ? ground.Point
            : place;

    /// Moves the threads' end and the pose along with a moving target.
    private void FollowTarget()
    {
        _generatedTarget?.Position = TargetPosition;
        var distance = DistanceToTarget;
        // The pose runs from 0 to 1 over the landing distance: 1 m before the target, with a
        // CompleteFlyDistance of 4, it is 0.75.
        if (distance <= _zipConfig.CompleteFlyDistance && !IsLaunchBoostEnabled)
            Unit.Animator.Driver.SetFloat(ZipStateParameter, 1 - distance / _zipConfig.CompleteFlyDistance);
    }

    /// The leap at the end. A wall ends it.
    private Routine LaunchOn()
    {
        Unit.Events.Fire(new CustomAnalyticsSkillSignal(CustomAnalyticsSkillEventType.ZidavoLaunchBoost));
        var seconds = MathF.Max(Unit.Animator.SetTrigger(Data.DoubleJumpAnimation), ShortestLaunch);
        // The body gets its collision and layer back before the leap, not only in FinalizeSkill,
        // because the leap moves through the stage freely.
        UnitBody.SetIsTrigger(false);
        Unit.RestoreLayer();
        Unit.TurnVelocityToForward(UnitBody.Transform.Up * LaunchUp + UnitBody.Forward * LaunchAhead);
        for (var time = 0f; time <= seconds && !Unit.Detector.HasWallForward(out _); time += Clock.Delta)
        {
            Unit.ResetSkinLookDirection();
            UnitBody.ApplyGravity(Clock.Delta);
            Unit.TurnVelocityToForward(UnitBody.Velocity);
            UnitBody.ApplyVelocity(Clock.Delta);
            yield return Wait.Frame;
        }
    }

    /// <summary>
    /// Replaces the velocity with a push at JumpAngle: 30 degrees at a speed of 10 give about 8.7
    /// ahead and 5 up. JumpOut runs as a routine of its own, which SkillSequence does not wait for.
    /// </summary>
    private void AddJumpOutForce()
    {
        var ahead = UnitBody.Forward.Flat.Normalized;
        var (sin, cos) = MathF.SinCos(float.Radians(Data.JumpAngle));
        UnitBody.Gravity = true;
        UnitBody.Velocity = (ahead * cos + Vector3.Up * sin) * MathF.Max(_cachedSpeed.Length(), Data.JumpMinimalSpeed);
        Routines.Start(JumpOut());

        Routine JumpOut()
        {
            for (var time = 0f; time <= JumpOutSeconds && Unit.IsExist; time += Clock.Delta)
            {
                yield return Wait.Frame;
                UnitBody.ApplyVelocity(Clock.Delta);
            }
        }
    }
}
