/*
 * Runs one swing frame by frame, and the leap after it. Swing sets the start velocity, builds the
 * pendulum, shoots the web and calls Step in each frame until KeepsSwinging refuses or the hero is
 * torn away. Step lets the pendulum move the body, then turns and leans the figure to match.
 * Release must come after Swing, because it takes the launch angle from the pendulum that Swing
 * leaves behind.
 */
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Skills;

/// One swing, from the shot to letting go.
public sealed partial class WebSwingingSkill
{
    /// Metres between hero and pendulum beyond which another system must have moved the hero.
    private const float TornOffDistance = 3;

    /// The greatest angle in degrees by which the body leans towards its thread, and its speed in degrees a second.
    private const float MostLean = 35;
    private const float LeanSpeed = 140;

    private readonly NameId _swingAngleKey = data.SwingAngleStateKey;
    private readonly NameId _webSwingAnimationTriggerHash = data.WebSwingAnimationTriggerKey;
    private readonly NameId _webSwingAnimationTriggerIdHash = data.WebSwingAnimationTriggerIdKey;
    /// <summary>
    /// Holds one web for each entry of Data.WebSet; all of them hang on the same target object.
    /// </summary>
    private readonly List<IWebRenderer> _webSet = [];

    private IPendulum? _pendulum;
    private SceneObject? _webTargetObject;
    /// <summary>
    /// The angle before the latest step. LetsGoByItself compares it with the new one to notice the
    /// swing turning back.
    /// </summary>
    private float _pendulumPreviousAngle;
    private float _skillTime;
    private float _topSpeed;
    private float _lean;

    private float AnimatorAngleState
    {
        get;
        set
        {
            field = value;
            Unit.Animator.Driver.SetFloat(_swingAngleKey, value);
        }
    }

    private Routine Swing()
    {
        var point = _selectedSwingPoint!.Value;
        _lastHand = point.Hand;
        _skillTime = 0;
        _topSpeed = 0;
        // Must be set before Initialize, which copies the body's velocity into the pendulum.
        UnitBody.Velocity = GetStartVelocity();
        _pendulum = new Pendulum(new(_gForce, Data, IsTapEnabled));
        _pendulum.Initialize(Unit, point.Position, debugSettings);

        Unit.Animator.SetIsGrounded(false);
        var untilAnimation = ShootWeb(point);
        var isAnimated = false;
        while (Vector3.Distance(UnitBody.Position, _pendulum.CurrentStatePosition) <= TornOffDistance)
        {
            Step(_pendulum);
            if (!KeepsSwinging(_pendulum))
                yield break;
            untilAnimation -= Clock.Delta;
            // The first animated frame takes the pendulum's angle at once; later ones follow at
            // limited speed. At 90 degrees a second, a frame of 0.02 seconds moves it by at most
            // 1.8 degrees.
            if (isAnimated)
                AnimatorAngleState = float.MoveTowards(AnimatorAngleState, _pendulum.Angle, Data.AnimationAngleSpeed * Clock.Delta);
            else if (isAnimated = untilAnimation <= 0)
                StartSwingAnimation(point.Hand, _pendulum.Angle);
            yield return Wait.Frame;
        }
        // Reached only when the distance check fails. An ordinary end leaves through the yield
        // break above and does not interrupt the skill.
        Interrupt();
    }

    private Vector3 GetStartVelocity()
    {
        var velocity = Data.ResetSpeed ? Vector3.Zero : UnitBody.Velocity * Data.SwingInitialSpeedScale;
        var least = IsTapEnabled ? Data.VelocityMinimalTap : Data.VelocityMinimal;
        // Raises a slow start to the minimum and keeps its direction: with a minimum of 10, a
        // scaled speed of 4 becomes 10, while 12 stays.
        return velocity.Length() <= least ? velocity.Normalized * least : velocity;
    }

    private void Step(IPendulum pendulum)
    {
        var delta = Clock.Delta;
        var camera = cameraManager.MainCamera?.Transform.Forward ?? UnitBody.Forward;
        // Must be read before CalculateForces, which computes the angle anew.
        _pendulumPreviousAngle = pendulum.Angle;
        _skillTime += delta;
        pendulum.CalculateForces(delta, camera, Unit.State.StickDirection.ToVector3());
        pendulum.UpdatePosition(delta, camera, Unit.State.MoveDirection.ToVector3());
        TurnBodyToVelocity(delta);
        // Hold is where the webs are attached; the pendulum swings around its own pivot instead.
        LeanTo(_selectedSwingPoint!.Value.Hold);
        if (debugSettings.DrawPathTrail)
            Unit.DrawRay(Vector3.Down * 0.1f, new(1, 0, 1), debugSettings.PathTrailDuration);
    }

    private void TurnBodyToVelocity(float delta)
    {
        var ahead = UnitBody.Velocity.Flat;
        // A purely vertical flight has no heading, so the body keeps the one it has.
        if (!ahead.IsZero())
            UnitBody.Transform.Rotation = Quaternion.TurnTowards(
                UnitBody.Transform.Rotation,
                Quaternion.Look(ahead),
                Data.RotationSpeed * delta
            );
    }

    /// Leans the figure sideways towards the thread.
    private void LeanTo(Vector3 hold)
    {
        var rope = hold - UnitBody.Position;
        var up = rope.Without(UnitBody.Forward);
        var aside = Vector3.Dot(rope, UnitBody.Transform.Right);
        // The side gives the sign: a thread 50 degrees to the right yields 35, one 20 degrees to
        // the left yields -20.
        Lean(Math.Clamp(Vector3.Angle(Vector3.Up, up), 0, MostLean) * MathF.Sign(aside));
    }

    private void Lean(float degrees)
    {
        _lean = float.MoveTowards(_lean, degrees, LeanSpeed * Clock.Delta);
        // Only the skin's local rotation changes here, while TurnBodyToVelocity turns the body, so
        // neither overwrites the other.
        Unit.Animator.SkinTransform?.LocalRotation = Quaternion.About(Vector3.Forward, -_lean);
    }

    /// <summary>
    /// In tap mode, letting go of the button does not end the swing. The order matters: a wall run
    /// is tried only if the swing would otherwise go on.
    /// </summary>
    private bool KeepsSwinging(IPendulum pendulum) =>
        (IsTapEnabled || !IsReleased) && !LetsGoByItself(pendulum) && !TryStartWallRunning() && IsRunning;

    private bool LetsGoByItself(IPendulum pendulum)
    {
        var speed = UnitBody.Velocity.Length();
        _topSpeed = MathF.Max(_topSpeed, speed);
        if (!Data.AutoSwinging)
            return false;
        // The angle grows during a swing, so a smaller one means the hero has passed the turning
        // point. The timer keeps the first moments from counting.
        var isFallingBack = IsTapEnabled && _pendulumPreviousAngle > pendulum.Angle && _skillTime > Data.CheckReleaseTimer;
        var highest = IsTapEnabled ? Data.AngleForAutoWebSwingingTap : Data.AngleForAutoWebSwinging;
        // Counts only past the lowest point. With a top speed of 30 and a factor of 0.6, the hero
        // lets go below 18.
        var isSlow = pendulum.Angle > 0 && speed < _topSpeed * Data.SpeedDecreeseForAutoWebSwinging;
        return isFallingBack || pendulum.Angle >= highest || isSlow;
    }

    private Routine Release()
    {
        var angle = _pendulum!.Angle;
        _pendulum = null;
        LetGoOfWeb();
        // Tap mode replaces the vertical speed with a fixed one; otherwise it is only raised to
        // the minimum, so with a minimum of 8, 5 becomes 8 and 12 stays.
        UnitBody.Velocity = Data.GetLaunch(
            angle,
            UnitBody.Velocity,
            IsTapEnabled ? _ => Data.ReleaseVelocityMinimalYTap : vertical => MathF.Max(Data.ReleaseVelocityMinimalY, vertical)
        );

        if (Data.GetCompleteConfig(angle, RandomServiceProvider.GetDefault()) is not { } config)
            yield break;
        Attributes.TryApply(PlayingWebJumpAnimation);
        var end = Clock.Now + Unit.Animator.SetTrigger(config.ReleaseAnimation);
        // Forgets earlier presses, so that only one made during the release animation cuts it
        // short.
        _isPressedAnew = false;
        while (Clock.Now < end && !_isPressedAnew)
        {
            Lean(0);
            yield return Wait.Frame;
        }
    }

    private void StartSwingAnimation(WebSwingHand hand, float angle)
    {
        // Set before the trigger, so that the animation does not begin at the angle left from the
        // previous swing.
        AnimatorAngleState = angle;
        if (Data.GetSwingAnimationId(hand, RandomServiceProvider.GetDefault()) is { } config)
            Unit.Animator.Driver.SetInt(_webSwingAnimationTriggerIdHash, config.AnimatorTriggerId);
        Unit.Animator.Driver.SetTrigger(_webSwingAnimationTriggerHash);
    }

    /// Shoots the thread. Returns the seconds until the hero hangs on it.
    private float ShootWeb(WebSwingPoint point)
    {
        var isRight = point.Hand == WebSwingHand.Right;
        // Without the spawn animation the result is 0, and the swing animation starts in the first
        // frame.
        var duration = Data.ShowWebSpawnAnimation
            ? Unit.Animator.SetTrigger(isRight ? Data.RightHandWebRelease : Data.LeftHandWebRelease)
            : 0;
        Unit.Animator.Effects.PlayEffect(isRight ? Data.WebShootRightHandEffect : Data.WebShootLeftHandEffect);
        GlobalAudioPlayer.PlaySFX(Data.WebShootSound);

        // Clears what a former swing may have left, before the list and the target are filled
        // again.
        LetGoOfWeb();
        _webTargetObject = new("SwingTargetObject");
        _webTargetObject.Transform.Position = point.Hold;
        var hand = Unit.Animator.Bones.GetBone(isRight ? HumanBone.RightHand : HumanBone.LeftHand);
        foreach (var config in Data.WebSet)
        {
            var web = webSpawner.Spawn(config.Spawn, config.Destroy);
            web.Shoot(hand, _webTargetObject.Transform);
            _webSet.Add(web);
        }
        return duration;
    }

    private void LetGoOfWeb()
    {
        // The webs are given WebLifetime, whereas their target is destroyed without a delay. With
        // nothing attached, the call has no effect.
        foreach (var web in _webSet)
            web.Destroy(Data.WebLifetime);
        _webSet.Clear();
        _webTargetObject?.Destroy();
        _webTargetObject = null;
    }
}
