/*
 * Lets a hero shoot a thread at an enemy, fly to that enemy and strike. The model holds the
 * settings and makes the skill. OnUse fixes the target and registers for animator events before it
 * starts the sequence, which plays the prepare, jump and damage animations in turn. The damage
 * itself is sent from an animator event, and FinalizeSkill ends the listening, stops the movement
 * and levels the body.
 */
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Skills;

public sealed class AirWebStrikeModel : ActiveSkillModel
{
    public AnimatorTriggerInfo JumpPrepareAnimation { get; init; } = new();
    public AnimatorTriggerInfo JumpAnimation { get; init; } = new();
    public AnimatorTriggerInfo DamageAnimation { get; init; } = new();

    /// The share of the way over the share of the time.
    public Curve JumpAcceleration { get; init; } = Curve.Line(0, 0, 1, 1);
    public DamageObject StrikeDamage { get; init; } = new();

    /// Seconds that a thread stays once it has arrived.
    public float WebLifetime { get; init; }

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<AirWebStrikeSkill>(unit, this);
}

/// Flies from the air to an enemy along a thread.
public sealed class AirWebStrikeSkill(
    IUnit unit,
    AirWebStrikeModel data,
    IConfigProviderService configProviderService,
    IWebSpawner webSpawner
) : AbstractActiveSkill<AirWebStrikeModel>(unit, data, configProviderService)
{
    private IUnit? _selectedTarget;

    protected override void OnUse(ButtonState buttonState)
    {
        if (FoundTargets.Count == 0)
        {
            Interrupt();
            return;
        }
        _selectedTarget = FoundTargets[0];
        TryInitTarget(_selectedTarget);
        RegisterAnimatorEvents();
        StartSkillSequence();
    }

    protected override Routine SkillSequence()
    {
        var enemy = _selectedTarget!;
        Unit.ShootWeb(webSpawner, HumanBone.RightHand, enemy.Animator.Bones.GetBone(HumanBone.Chest)).LetGoOnArrival(Data.WebLifetime);
        Unit.State.Attributes.TryRemove(WallRunning);
        UnitBody.Transform.LookAt(enemy.Body.Position);
        yield return Wait.For(StartTrigger(Data.JumpPrepareAnimation));
        // SetTrigger gives the length of the jump animation, and the flight takes just as long.
        yield return Wait.For(FlyTo(enemy, Unit.Animator.SetTrigger(Data.JumpAnimation)));
        yield return Wait.For(StartTrigger(Data.DamageAnimation));
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        // The listener is registered before the first animation, so the event counts in whichever
        // of the three it occurs.
        if (eventName == AnimatorEventsConfig.CHECK_FOR_HIT)
            Hit(_selectedTarget, Data.StrikeDamage);
    }

    protected override void FinalizeSkill()
    {
        UnregisterAnimatorEvents();
        UnitBody.Velocity = Vector3.Zero;
        UnitBody.Forward = UnitBody.Forward.Flat;
    }

    private Routine FlyTo(IUnit enemy, float seconds)
    {
        var start = UnitBody.Position;
        for (var time = 0f; time <= seconds && enemy.IsExist; )
        {
            yield return Wait.Frame;
            time += Clock.Delta;
            var share = Data.JumpAcceleration.At(time / seconds).Clamped01;
            var way = (enemy.Body.Position - UnitBody.Position).Flat.Normalized;
            // The goal follows the enemy on each frame while the start stays fixed. It lies short
            // of the enemy by both radii: with 0.4 and 0.6 the goal is 1 metre from the enemy's
            // centre.
            Unit.SetPosition(start, enemy.Body.Position - way * (UnitBody.Radius + enemy.Body.Radius), share);
            // The hero's body is horizontal again before it arrives.
            var at = enemy.Body.Position;
            // With the enemy at height 0, the hero at 4 and a share of 0.2, the weight is 0.7 and
            // the look point is at 2.8. From a share of 0.5 on, the look is level.
            UnitBody.Transform.LookAt(at with { Y = float.Lerp(at.Y, UnitBody.Position.Y, (share + 0.5f).Clamped01) });
        }
    }
}
