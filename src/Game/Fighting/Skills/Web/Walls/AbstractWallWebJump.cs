/*
 * Pulls a hero who is on a wall run up to the height of a goal. InitializeParameters must have set
 * Goal and WallNormal before the sequence shoots its threads and climbs. Subclasses supply the
 * starting velocity through GetImpulseVelocity and can correct it during the climb through
 * KeepToWall. FinalizeSkill gives back the layer and the air controls that OnUse took, and
 * destroys the anchors of the threads.
 */
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Skills;

/// Pulls a hero on a wall run up to the height of the goal, on two threads.
public abstract class AbstractWallWebJump<T>(IUnit unit, T data, IConfigProviderService configProviderService, IWebSpawner webSpawner)
    : AbstractActiveSkill<T>(unit, data, configProviderService)
    where T : AbstractWallWebJumpModel
{
    private static readonly NameId ZipStateParameter = "WebZipState";

    /// <summary>
    /// A fly style "Zip" gives the parameter "ZipId".
    /// </summary>
    private readonly NameId _zipFlyStyleKey = data.ZipConfig.FlyStyle + "Id";
    private readonly List<Transform> _webHandlers = [];

    protected Vector3 Goal { get; private set; }
    protected Vector3 WallNormal { get; private set; }

    /// Its arguments: the goal, and the normal of the wall.
    protected override void InitializeParameters(object[] args) =>
        (Goal, WallNormal) = args is [Vector3 goal, Vector3 normal, ..]
            ? (goal, normal)
            : throw new ArgumentException("Wrong incoming arguments for skill " + TypeName);

    protected override void OnUse(ButtonState buttonState)
    {
        Unit.UseOutOfStageLayer();
        Unit.State.Attributes.TryRemove(WallRunning);
        Unit.State.Attributes.TryApply(BlockAirControls);
        StartSkillSequence();
    }

    protected override Routine SkillSequence()
    {
        if (Data.ZipConfig.HasShootAnimation)
        {
            ShootWebs();
            if (Data.ZipConfig.WebShootAniamtion is { } shot)
                yield return Wait.For(StartTrigger(shot));
        }
        // The sequence lasts until both the climb and its animation routine have ended.
        yield return Wait.ForAll(Climb(), PlayClimb());
    }

    protected abstract Vector3 GetImpulseVelocity();

    protected virtual Vector3 KeepToWall(Vector3 velocity) => velocity;

    /// The upward speed that is needed to reach this height against gravity.
    protected float GetForceForReachHeight(float height) => MathF.Sqrt(MathF.Max(2 * height * Unit.Settings.DefaultGravityAcceleration, 0));

    protected override void FinalizeSkill()
    {
        Unit.RestoreLayer();
        Unit.State.Attributes.TryRemove(PlayingWebJumpAnimation);
        Unit.State.Attributes.TryRemove(BlockAirControls);
        foreach (var anchor in _webHandlers)
            anchor.SceneObject.Destroy();
        _webHandlers.Clear();
    }

    protected void ShootWebs()
    {
        // With a normal of length 1 and an offset of 0.5, the threads end 1 metre apart, with the
        // goal in the middle.
        var aside = WallNormal.Turned(-90) * Data.WebHandleOffset;
        ShootWeb(HumanBone.LeftHand, Goal - aside);
        ShootWeb(HumanBone.RightHand, Goal + aside);
    }

    private void ShootWeb(HumanBone hand, Vector3 to)
    {
        // The anchor is listed before the shot, because FinalizeSkill destroys what is in this
        // list.
        _webHandlers.Add(WebShots.CreateAnchor($"{TypeName}_WebHandle_{hand}", to));
        Unit.ShootWeb(webSpawner, hand, _webHandlers[^1]).LetGoOnArrival(Data.WebLifetime);
    }

    private Routine Climb()
    {
        Unit.Animator.Driver.SetFloat(ZipStateParameter, 0);
        UnitBody.Velocity = GetImpulseVelocity();
        // Only the height counts. A hero who is already level with the goal keeps the impulse and
        // does not climb.
        while (UnitBody.Position.Y < Goal.Y)
        {
            yield return Wait.Frame;
            UnitBody.ApplyGravity(Clock.Delta);
            // Gravity slows the climb, but not below the minimum: with a minimum of 3, an upward
            // speed of 1 becomes 3. KeepToWall comes last, so an override can still change that.
            UnitBody.Velocity = KeepToWall(UnitBody.Velocity with { Y = MathF.Max(UnitBody.Velocity.Y, Data.MinimalYSpeed) });
            UnitBody.ApplyVelocity(Clock.Delta);
        }
    }

    private Routine PlayClimb()
    {
        var zip = Data.ZipConfig;
        if (zip.JumpAniamtion is { } push)
            yield return Wait.For(StartTrigger(push));
        // This animation replaces the fly style. It is not waited for.
        if (zip.FlyAniamtion is { } flight)
        {
            Unit.Animator.SetTrigger(flight);
            yield break;
        }
        // The number is set before the trigger, so that the animator already has it when the
        // trigger fires.
        Unit.Animator.Driver.SetInt(_zipFlyStyleKey, zip.FlyStyleId);
        Unit.Animator.Driver.SetTrigger(zip.FlyStyle);
    }
}
