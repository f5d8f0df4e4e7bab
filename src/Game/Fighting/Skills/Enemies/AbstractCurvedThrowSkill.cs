namespace Korrin.Units.CoreUnit.Skills;

/// What is thrown in a high arc, and how. Metres and seconds.
public sealed record CurvedThrow
{
    public required AnimatorTriggerInfo Animation { get; init; }

    /// How it gets hold of the thing, if that takes long.
    public AnimatorTriggerInfo? TakeAnimation { get; init; }

    /// What is thrown: one of these.
    public required IReadOnlyList<PoolableElementId> Things { get; init; }
    public Vector3 Scale { get; init; } = Vector3.One;
    public HumanBone Bone { get; init; } = HumanBone.RightHand;
    public float FlightTime { get; init; } = 1.1f;
    public float Height { get; init; } = 3.5f;

    /// The share of the target's way that it allows for: who only runs on is met there.
    public float Lead { get; init; }

    /// How far before the target it comes down.
    public float TargetOffset { get; init; }

    /// The sign on the ground where it will come down.
    public EffectId? Mark { get; init; } = DangerMark.Usual;
    public float MarkSize { get; init; } = 1.6f;
    public EffectId? LandEffect { get; init; }
    public SoundKey? LandSound { get; init; }
}

/// Takes something into the hand, throws it where the target stands, and lets the target see where it will come down.
public abstract class AbstractCurvedThrowSkill<T>(
    IUnit unit,
    T model,
    IConfigProviderService configs,
    IPlayerProvider playerProvider,
    EffectsPoolsManger effects
) : TargetFromTokenSkill<T>(unit, model, configs, playerProvider)
    where T : ActiveSkillModel
{
    private readonly DangerMark _mark = new(effects);
    private TriggeredPoolableElement? _thing;
    private bool _isStopped;

    protected abstract CurvedThrow Throw { get; }

    protected override Routine SkillSequence() => ThrowOnce();

    protected Routine ThrowOnce()
    {
        PutAway();
        _isStopped = false;
        var target = Target!;
        TurnTo(target);
        if (Throw.TakeAnimation is { } take)
            yield return Wait.For(StartTrigger(take));
        Take();
        var seconds = Unit.Animator.SetTrigger(Throw.Animation);
        yield return new WaitForAnimatorEvent(Unit.Animator, AnimatorEventsConfig.THROW, seconds);
        // Another hero may be there by now.
        if (_thing is null || (target.IsExist ? target : Target) is not { } seen)
            yield break;
        var goal = Ground.Below(Aim(seen));
        _mark.Show(Throw.Mark, goal, Throw.MarkSize, Throw.FlightTime);
        OnThrown(_thing.Transform);
        yield return Wait.For(Fly(_thing, goal));
        GlobalAudioPlayer.PlaySFXAtPosition(Throw.LandSound, _thing.Transform.Position);
        effects.ShowAt(Throw.LandEffect, _thing.Transform.Position);
        Land(goal);
    }

    /// Where it is thrown.
    protected virtual Vector3 Aim(IUnit target) =>
        target.Body.Position
        + (Unit.Body.Position - target.Body.Position).Normalized * Throw.TargetOffset
        + target.Body.Velocity.Flat * (Throw.FlightTime * Throw.Lead);

    /// The thing has just left the hand.
    protected virtual void OnThrown(Transform thing) { }

    /// The thing has come down, or somebody was in its way.
    protected abstract void Land(Vector3 goal);

    /// The player met the thing on its way. True: that ends the flight.
    protected virtual bool Meet(IUnit player) => false;

    protected override void FinalizeSkill()
    {
        PutAway();
        base.FinalizeSkill();
    }

    private void PutAway()
    {
        Unit.State.ResetThreat();
        _thing?.TriggerEnter -= Touch;
        _thing?.ReturnToPool();
        _thing = null;
        _mark.Hide();
    }

    private void Take()
    {
        var kind = Throw.Things[RandomServiceProvider.GetDefault().Range(0, Throw.Things.Count)];
        _thing = PoolsManager.Instance?.RetrieveElement<TriggeredPoolableElement>(kind);
        if (_thing is null)
            return;
        _thing.Transform.AttachTo(Unit.Animator.Bones.GetBone(Throw.Bone), new(Vector3.Zero, Quaternion.Identity));
        _thing.Transform.LocalScale = Throw.Scale;
    }

    private Routine Fly(TriggeredPoolableElement thing, Vector3 goal)
    {
        thing.Transform.AttachTo(null);
        thing.TriggerEnter += Touch;
        var from = thing.Transform.Position;
        for (var time = 0f; time < Throw.FlightTime && !_isStopped; time += Clock.Delta)
        {
            var share = time / Throw.FlightTime;
            thing.Transform.Position = Vector3.Lerp(from, goal, share) + Vector3.Up * (Throw.Height * 4 * share * (1 - share));
            Unit.SetAttackThreatProgress(share);
            yield return Wait.Frame;
        }
    }

    private void Touch(Collider other)
    {
        if (!_isStopped && other.SceneObject.Layer == UnitUtils.PlayerLayer && other.Find<IUnit>(In.Parents) is { } player)
            _isStopped = Meet(player);
    }
}
