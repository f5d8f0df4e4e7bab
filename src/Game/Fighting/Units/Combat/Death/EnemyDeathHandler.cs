using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Combat;

/// Lets a dead enemy lie for a moment and then dissolve with an effect, or flicker and vanish.
public sealed class EnemyDeathHandler(IUnit unit, ISignalObserver signalObserver) : AbstractDeathHandler(unit, signalObserver)
{
    private const float SecondsLying = 2;
    private const float SecondsFlickering = 1;
    private const float SecondsCrumbling = 0.45f;

    /// Seconds during which a lying body is moved so that its limbs have room.
    private const float SecondsSettling = 1;

    /// The speed of that movement in metres a second.
    private const float SettlingSpeed = 3;

    /// Metres above the bones where walls are searched for, so that steps and kerbs do not count.
    private const float AboveSteps = 0.25f;

    /// The thickness of a limb in metres.
    private const float Limb = 0.12f;

    /// Metres between head and feet from which a body counts as lying.
    private const float Lying = 0.7f;

    /// The greatest height difference of the ground between head and feet in metres.
    private const float Steepest = 1.4f;

    /// The share of the remaining angle by which the body turns in a second.
    private const float LeaningSpeed = 6;
    private static readonly HumanBone[] Ends = [HumanBone.Head, HumanBone.LeftFoot, HumanBone.RightFoot];

    private readonly CoroutineContainer _ending = new();
    private readonly CoroutineContainer _fall = new();

    private Quaternion Upright => Quaternion.Look(Unit.Body.Transform.Forward.Flat);

    protected override void OnDeathComplete()
    {
        if (!Unit.IsExist)
            return;
        _fall.Start(FallToGround());
        if (Unit.HasAttribute(SkipDeathComplete))
            return;
        if (Unit.DeathEffect is { } effect)
            _ending.Start(CrumbleAndEnd(effect));
        else if (!Unit.HasAttribute(UnitAttributesUtility.Pet))
            _ending.Start(CoroutineExtention.FlickerCoroutine(Unit.Animator.ActiveRenderers, SecondsLying, SecondsFlickering, Disappear));
    }

    /// Undoes the effects of dying, because a unit may be revived before it has vanished.
    protected override void StartAnew()
    {
        _ending.Stop();
        _fall.Stop();
        Crumble(0);
        Unit.Body.Transform.Rotation = Upright;
        Unit.Body.Transform.SceneObject.IsActive = true;
    }

    /// Lets a dead enemy fall. After a death in the air no reaction brings the body down.
    private Routine FallToGround()
    {
        while (Unit is { IsExist: true, IsStatic: false, Body: var body })
        {
            // Gravity is off while an attack still holds the body in the air.
            if (body.Gravity)
            {
                body.ApplyGravity(Clock.Delta);
                body.ApplyVelocity(Clock.Delta);
                if (body.IsGrounded)
                    break;
            }
            yield return Wait.Frame;
        }
        for (var time = 0f; time < SecondsSettling && Unit is { IsExist: true, IsStatic: false }; time += Clock.Delta)
        {
            Unit.Body.Transform.Position += RoomForLimbs().AtMost(SettlingSpeed * Clock.Delta);
            LeanOnGround();
            yield return Wait.Frame;
        }
    }

    /// The movement after which neither head nor feet are inside a wall.
    private Vector3 RoomForLimbs()
    {
        if (Unit.Animator.Bones.GetBone(HumanBone.Hips) is not { } hips)
            return Vector3.Zero;
        var from = hips.Position + Vector3.Up * AboveSteps;
        foreach (var end in Ends)
        {
            if (Unit.Animator.Bones.GetBone(end) is not { } limb || (limb.Position - hips.Position).Flat is not { HasLength: true } way)
                continue;
            var length = way.Length() + Limb;
            if (Physics.Cast(new(from, way), length, Layers.Of("stage", "Environment"), out var wall))
                return way.Normalized * (wall.Distance - length);
        }
        return Vector3.Zero;
    }

    /// Turns the body along the steps or the slope below it.
    private void LeanOnGround()
    {
        if (
            Unit.Animator.Bones.GetBone(HumanBone.Head) is not { } head
            || Unit.Animator.Bones.GetBone(HumanBone.LeftFoot) is not { } foot
            || (head.Position - foot.Position).Flat is var way && way.Length() < Lying
            || !Ground.TryFind(head.Position, Steepest, Steepest, out var below)
            || !Ground.TryFind(foot.Position, Steepest, Steepest, out var last)
        )
            return;
        var body = Unit.Body.Transform;
        var slope = Quaternion.Between(way.Normalized, (way + Vector3.Up * (below.Point.Y - last.Point.Y)).Normalized);
        body.Rotation = Quaternion.Slerp(body.Rotation, slope * Upright, Math.Min(LeaningSpeed * Clock.Delta, 1));
    }

    private Routine CrumbleAndEnd(EffectPreset effect)
    {
        yield return Wait.Seconds(Unit.DeathDelay - SecondsCrumbling);
        for (var time = 0f; time < Math.Min(SecondsCrumbling, Unit.DeathDelay); time += Clock.Delta)
        {
            Crumble(time / SecondsCrumbling);
            yield return Wait.Frame;
        }
        EndWith(effect);
    }

    private void Crumble(float share)
    {
        if (!Unit.IsExist)
            return;
        foreach (var renderer in Unit.Animator.ActiveRenderers)
            renderer.Overrides.Set("Dissolve", share);
    }

    private void EndWith(EffectPreset effect)
    {
        if (!Unit.IsExist)
            return;
        FireDeathCompleteEvent();
        if (!Unit.HasAttribute(Invisible))
            Unit.Animator.Effects.CreateAndPlayEffect(effect);
        Unit.Events.Fire(new PlayedCustomDeathEffectSignal(Unit.EnemyController?.EnemyGroup ?? new()));
        SwitchOff();
    }

    private void Disappear()
    {
        if (!Unit.IsExist)
            return;
        FireDeathCompleteEvent();
        SwitchOff();
    }

    private void SwitchOff()
    {
        _fall.Stop();
        if (Unit.IsExist)
            Unit.Body.Transform.SceneObject.IsActive = false;
    }
}
