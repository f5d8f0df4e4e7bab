namespace Korrin.Units.CoreUnit.Skills;

/// All seconds are real ones, because the skill slows down the game's time.
public sealed class ShadowStrikeSkillModel : ActiveSkillModel
{
    /// The number of shadows. Each takes another enemy.
    public int Targets { get; init; }

    /// The damage for the first enemy, the second and so on; the last number goes for all further ones.
    public IReadOnlyList<int> StrikeDamageValues { get; init; } = [];
    public DamageObject StrikeDamage { get; init; } = new();
    public AnimatorTriggerInfo PrepareAnimation { get; init; } = new();
    public AnimatorTriggerInfo ReleaseAnimation { get; init; } = new();

    /// The pose of the moving shadow.
    public AnimatorTriggerInfo TrailPose { get; init; } = new();

    /// The waiting and the striking poses of the shadows, in order. Further shadows use random ones.
    public IReadOnlyList<AnimatorTriggerInfo> SpiritPoses { get; init; } = [];
    public IReadOnlyList<AnimatorTriggerInfo> SpiritFinalPoses { get; init; } = [];
    public float SpiritSpawnDuration { get; init; }
    public float SpiritDestroyDuration { get; init; }

    /// The share of a blow after which it hits.
    public float SpiritSendDamageTimeScale { get; init; } = 0.5f;
    public EffectPreset? SpawnSpiritEffect { get; init; }
    public EffectPreset? DissolveSpiritEffect { get; init; }
    public Color ShadowColor { get; init; } = Color.Black;

    /// Metres a second, from one to the next.
    public float TrailSpeed { get; init; } = 40;

    /// The share of each way over the share of its time.
    public Curve ReleaseSpiritAcceleration { get; init; } = Curve.Line(0, 0, 1, 1);

    /// Seconds that it stays at each enemy.
    public float SpiritJumpDelay { get; init; }

    /// Effects on the hero when she turns into a shadow and back.
    public EffectPreset? ShawnShadowEffect { get; init; }
    public EffectPreset? DissolveShadowEffect { get; init; }
    public float TimeScaleStartDuration { get; init; }
    public float TimeScaleReleaseDuration { get; init; }

    /// The share of the start after which the hero is a shadow.
    public float SpawnShadowAfter { get; init; }

    /// The share of the release after which the shadows strike.
    public float DissolveShadowAfter { get; init; }

    /// How fast the game runs from the first step until the shadow is back, and from there to the end.
    public Curve? TimeScaleStart { get; init; }
    public Curve? TimeScaleRelease { get; init; }

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<ShadowStrikeSkill>(unit, this);
}

/// Shadows leave the hero, take places behind the enemies and strike together. The hero herself stays where she is.
public sealed class ShadowStrikeSkill(IUnit unit, ShadowStrikeSkillModel model, IConfigProviderService configs, IUnitAnimatorFactory skins)
    : AbstractActiveSkill<ShadowStrikeSkillModel>(unit, model, configs)
{
    private readonly List<(IUnit Target, UnitDouble Shadow)> _spirits = [];
    private UnitDouble? _trail;
    private bool _isShadow;

    protected override Routine SkillSequence()
    {
        var chain = FindChain();
        TryInitTarget(chain.Count > 0 ? chain[0] : null);
        TurnTo(chain.Count > 0 ? chain[0] : null);
        SlowTime(Data.TimeScaleStart, Data.TimeScaleStartDuration + FlightSeconds(chain));
        Unit.Animator.SetTrigger(Data.PrepareAnimation);
        yield return Wait.UnslowedSeconds(Data.TimeScaleStartDuration * Data.SpawnShadowAfter);
        Unit.Animator.Effects.CreateAndPlayEffect(Data.ShawnShadowEffect);
        _isShadow = true;

        _trail = MakeShadow(new(UnitBody.Position, UnitBody.Transform.Rotation), Data.TrailPose);
        yield return Wait.UnslowedSeconds(Data.TimeScaleStartDuration * (1 - Data.SpawnShadowAfter));
        foreach (var target in chain)
        {
            yield return Wait.For(FlyTo(target.Body.Transform));
            if (target.IsExist)
                PlaceSpirit(target);
            if (Data.SpiritJumpDelay > 0)
                yield return Wait.UnslowedSeconds(Data.SpiritJumpDelay);
        }
        yield return Wait.For(FlyTo(UnitBody.Transform));
        RemoveTrail();

        SlowTime(Data.TimeScaleRelease, Data.TimeScaleReleaseDuration);
        Unit.Animator.SetTrigger(Data.ReleaseAnimation);
        yield return Wait.UnslowedSeconds(Data.TimeScaleReleaseDuration * Data.DissolveShadowAfter);
        for (var i = 0; i < _spirits.Count; i++)
            Strike(i, _spirits[i].Target, _spirits[i].Shadow);
        _spirits.Clear();
        LeaveShadow();
        yield return Wait.UnslowedSeconds(Data.TimeScaleReleaseDuration * (1 - Data.DissolveShadowAfter));
    }

    protected override void OnInterrupt()
    {
        if (Unit.IsExist)
            Unit.Animator.Camera.EndSlowMotion();
        base.OnInterrupt();
    }

    /// Shadows that have begun to strike finish their blow, even when the skill is cancelled.
    protected override void FinalizeSkill()
    {
        RemoveTrail();
        foreach (var (_, shadow) in _spirits)
            shadow.Leave();
        _spirits.Clear();
        LeaveShadow();
        base.FinalizeSkill();
    }

    private void LeaveShadow()
    {
        if (!_isShadow)
            return;
        _isShadow = false;
        if (Unit.IsExist)
            Unit.Animator.Effects.CreateAndPlayEffect(Data.DissolveShadowEffect);
        Unit.Animator.AnimatorEvent(AnimatorEventsConfig.DISABLE_CAMERA);
    }

    private void SlowTime(Curve? scale, float seconds)
    {
        Unit.Animator.Camera.EndSlowMotion();
        if (scale is not null)
            Unit.Animator.Camera.SlowMotion(new SlowMotionSettings { Duration = seconds, ScaleCurve = scale });
    }

    /// How long the shadow takes from one to the next and back, if they stay where they are.
    private float FlightSeconds(List<IUnit> chain)
    {
        var seconds = 0f;
        var place = UnitBody.Position;
        foreach (var stop in chain.Select(target => target.Body.Position).Append(place))
        {
            seconds += Vector3.Distance(place, stop) / Data.TrailSpeed;
            place = stop;
        }
        return seconds + chain.Count * Data.SpiritJumpDelay;
    }

    /// The targets of the shadows. Each search starts at the position of the previous target.
    private List<IUnit> FindChain()
    {
        var chain = new List<IUnit>();
        var (position, forward) = (UnitBody.Position, UnitBody.Forward);
        while (chain.Count < Data.Targets && FindNext(chain) is { } next)
        {
            chain.Add(next);
            UnitBody.Forward = (next.Body.Position - UnitBody.Position).Flat;
            UnitBody.Transform.Position = next.Body.Position;
        }
        UnitBody.Transform.Position = position;
        UnitBody.Forward = forward;
        FoundTargets = chain;
        return chain;
    }

    private IUnit? FindNext(List<IUnit> chain)
    {
        foreach (var found in chain.Count == 0 ? FoundTargets : UnitSearcher.GetUnits())
            if (found.IsExist && !chain.Contains(found))
                return found;
        return null;
    }

    private Routine FlyTo(Transform goal)
    {
        if (!goal.IsAlive || _trail is not { } shadow)
            yield break;
        var start = shadow.Position;
        var seconds = Vector3.Distance(start, goal.Position) / Data.TrailSpeed;
        for (var time = 0f; time < seconds && goal.IsAlive; time += Clock.UnslowedDelta)
        {
            shadow.MoveTo(Vector3.Blend(start, goal.Position, Data.ReleaseSpiritAcceleration.At(time / seconds)), goal.Position);
            yield return Wait.Frame;
        }
    }

    /// Places a shadow on the far side of the target.
    private void PlaceSpirit(IUnit target)
    {
        var way = (target.Body.Position - UnitBody.Position).Flat.Normalized;
        var place = new Place(target.Body.Position + way * (target.Body.Radius + UnitBody.Radius + 0.3f), Quaternion.Look(-way));
        var shadow = MakeShadow(place, PoseOf(_spirits.Count, Data.SpiritPoses));
        shadow.Grow(Data.SpiritSpawnDuration);
        shadow.Animator.Effects.CreateAndPlayEffect(Data.SpawnSpiritEffect);
        _spirits.Add((target, shadow));
    }

    private void Strike(int index, IUnit target, UnitDouble shadow)
    {
        var damage = ConstructDamage(Data.StrikeDamage);
        if (Data.StrikeDamageValues.Count > 0)
            damage.Data.Damage = Data.StrikeDamageValues[Math.Min(index, Data.StrikeDamageValues.Count - 1)];
        shadow.Animator.Effects.CreateAndPlayEffect(Data.DissolveSpiritEffect);
        shadow.Strike(
            PoseOf(index, Data.SpiritFinalPoses),
            Data.SpiritSendDamageTimeScale,
            Data.SpiritDestroyDuration,
            () =>
            {
                if (target.IsExist)
                    Unit.CombatManager.SendDamage(damage, [target]);
            }
        );
    }

    private UnitDouble MakeShadow(Place place, AnimatorTriggerInfo pose) => new(Unit, place, Data.ShadowColor, pose, skins);

    private static AnimatorTriggerInfo PoseOf(int index, IReadOnlyList<AnimatorTriggerInfo> poses) =>
        index < poses.Count ? poses[index] : RandomUtility.GetRandom(poses);

    private void RemoveTrail()
    {
        _trail?.Leave();
        _trail = null;
    }
}
