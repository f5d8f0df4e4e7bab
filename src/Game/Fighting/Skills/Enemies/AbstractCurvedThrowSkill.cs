namespace Korrin.Units.CoreUnit.Skills;

/// A kind of thing that is thrown. Metres and seconds.
public sealed record TriggeredElementConfig
{
    public required PoolableElementId PoolableElementId { get; init; }
    public Vector3 ElementScale { get; init; } = Vector3.One;

    /// How long it flies.
    public float Duration { get; init; } = 1.1f;

    /// What is seen and heard where it comes down.
    public EffectId? DamageEffect { get; init; }
    public SoundKey? ExplodeSound { get; init; }
}

/// The object of a throw in a high arc, and the throw's values in metres and seconds.
public sealed record CurvedThrow
{
    public required AnimatorTriggerInfo Animation { get; init; }

    /// The animation of taking the object, if there is one.
    public AnimatorTriggerInfo? TakeAnimation { get; init; }

    /// The things to throw. One of them is chosen at random each time.
    public required IReadOnlyList<TriggeredElementConfig> PoolableElements { get; init; }
    public HumanBone Bone { get; init; } = HumanBone.RightHand;

    /// The top of the arc. The curves give the height and the share of the way over the share of the time.
    public float MaxHeight { get; init; } = 3.5f;
    public Curve HeightCurve { get; init; } = new(new(0, 0, 4, 4), new(0.5f, 1, 0, 0), new(1, 0, -4, -4));
    public Curve DistanceCurve { get; init; } = new(new(0, 0, 1, 1), new(1, 1, 1, 1));

    /// Metres before the target at which it lands.
    public float TargetOffset { get; init; }

    /// The marker on the ground at the landing point.
    public EffectId? Mark { get; init; } = DangerMark.Usual;
    public float MarkSize { get; init; } = 1.6f;
}

/// Marks the target's position, takes an object into the hand and throws it there. Whoever walks on during the wind-up is not hit.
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
    private TriggeredElementConfig _kind = null!;
    private bool _isStopped;

    protected abstract CurvedThrow Throw { get; }

    /// Whether the object meets the player also while it is still in the hand.
    protected virtual bool MeetsInHand => false;

    protected override Routine SkillSequence() => ThrowOnce();

    protected Routine ThrowOnce()
    {
        PutAway();
        _isStopped = false;
        TurnTo(Target);
        _kind = ChooseKind();
        var goal = Ground.Below(Aim(Target!));
        _mark.Show(Throw.Mark, goal, Throw.MarkSize, float.PositiveInfinity);
        if (Throw.TakeAnimation is { } take)
            yield return Wait.For(StartTrigger(take));
        Take();
        var seconds = Unit.Animator.SetTrigger(Throw.Animation);
        yield return new WaitForAnimatorEvent(Unit.Animator, AnimatorEventsConfig.THROW, seconds);
        if (_thing is null)
            yield break;
        _mark.Fill(_kind.Duration);
        OnThrown(_thing.Transform);
        yield return Wait.For(Fly(_thing, goal));
        GlobalAudioPlayer.PlaySFX(_kind.ExplodeSound);
        effects.ShowAt(_kind.DamageEffect, _thing.Transform.Position);
        Land(goal);
        PutAway();
    }

    /// The landing point.
    protected virtual Vector3 Aim(IUnit target) =>
        target.Body.Position + (Unit.Body.Position - target.Body.Position).Normalized * Throw.TargetOffset;

    /// The kind of thing that comes next.
    protected virtual TriggeredElementConfig ChooseKind() => RandomUtility.GetRandom(Throw.PoolableElements);

    /// Called when the object has left the hand.
    protected virtual void OnThrown(Transform thing) { }

    /// Called when the object has landed or hit a unit on its way.
    protected virtual void Land(Vector3 goal) { }

    /// Called when the object meets the player on its way. True ends the flight.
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
        _thing = PoolsManager.Instance?.RetrieveElement<TriggeredPoolableElement>(_kind.PoolableElementId);
        if (_thing is null)
            return;
        _thing.Transform.AttachTo(Unit.Animator.Bones.GetBone(Throw.Bone), new(Vector3.Zero, Quaternion.Identity));
        _thing.Transform.LocalScale = _kind.ElementScale;
        if (MeetsInHand)
            _thing.TriggerEnter += Touch;
    }

    private Routine Fly(TriggeredPoolableElement thing, Vector3 goal)
    {
        thing.Transform.AttachTo(null);
        if (!MeetsInHand)
            thing.TriggerEnter += Touch;
        var from = thing.Transform.Position;
        for (var time = 0f; time < _kind.Duration && !_isStopped; time += Clock.Delta)
        {
            var share = time / _kind.Duration;
            thing.Transform.Position =
                Vector3.Lerp(from, goal, Throw.DistanceCurve.At(share)) + Vector3.Up * (Throw.MaxHeight * Throw.HeightCurve.At(share));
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
