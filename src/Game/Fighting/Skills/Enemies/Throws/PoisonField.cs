/*
 * Damages units inside a collider at even intervals and then destroys its own object. Init stores
 * the settings and the thrower and activates the object; StartAttackSequence then starts the
 * rounds of hits. Collider events keep _units up to date, and Attack goes through that list in
 * each round. Construct has to come before activation, because OnEnabled takes the cloud from the
 * effects pool.
 */
namespace Korrin.Units.CoreUnit.Skills;

/// Seconds.
public sealed record PoisonSettings
{
    /// Whether a unit is damaged at once when it enters.
    public bool InstantAttackWhenEnter { get; init; }
    public float Duration { get; init; } = 2;

    /// The number of hits during the duration, at even intervals.
    public int AttacksCount { get; init; } = 4;
    public DamageObject Damage { get; init; } = new();

    /// <summary>
    /// Seconds between two hits, not hits per second: 2 seconds and 4 attacks give 0.5, with hits
    /// at 0, 0.5, 1 and 1.5. The check for 0 avoids a division by zero.
    /// </summary>
    public float AttackFrequency => AttacksCount == 0 ? Duration : Duration / AttacksCount;
}

/// An area that damages the units in it repeatedly until its duration is over.
public sealed class PoisonField : SceneComponent
{
    private readonly List<IUnit> _units = [];
    private readonly CoroutineContainer _attackRoutine = new();
    private EffectsPoolsManger _effects = null!;
    private EffectPoolableElement? _cloud;
    private PoisonSettings _settings = new();
    private IUnit? _thrower;

    /// The visible effect.
    public EffectId? Cloud { get; init; }

    public void Construct(EffectsPoolsManger effects) => _effects = effects;

    public PoisonField Init(PoisonSettings settings, IUnit receiver)
    {
        _settings = settings;
        _thrower = receiver;
        // Comes last, so that whatever activation sets off finds the new settings and thrower.
        SceneObject.IsActive = true;
        return this;
    }

    public void StartAttackSequence() => _attackRoutine.Start(Attack());

    protected override void OnCreated()
    {
        var area = Get<Collider>();
        area.Entered += Enter;
        area.Exited += other =>
        {
            if (other.Find<IUnit>() is { } unit)
                _units.Remove(unit);
        };
    }

    protected override void OnEnabled()
    {
        _cloud = _effects.RetrieveElement<EffectPoolableElement>(Cloud);
        _cloud?.Transform.Position = Transform.Position;
    }

    protected override void OnGone()
    {
        _attackRoutine.Stop();
        _cloud?.StopLoop();
    }

    private void Enter(Collider other)
    {
        if (other.Find<IUnit>() is not { } unit)
            return;
        // A unit that enters before the rounds have started gets no extra hit, as the first round
        // strikes at once.
        if (_settings.InstantAttackWhenEnter && _attackRoutine.IsPlaying)
            TryAttack(unit);
        // A body with several colliders counts once.
        if (!_units.Contains(unit))
            _units.Add(unit);
    }

    private Routine Attack()
    {
        for (var attack = 0; attack < _settings.AttacksCount; attack++)
        {
            // Runs backwards because TryAttack may remove the unit at this index. Going forwards,
            // the next unit would move into its place and be skipped.
            for (var i = _units.Count - 1; i >= 0; i--)
                TryAttack(_units[i]);
            yield return Wait.Seconds(_settings.AttackFrequency);
        }
        yield return Wait.Frame;
        SceneObject.Destroy();
    }

    private void TryAttack(IUnit unit)
    {
        // Units that died or vanished inside the area are dropped from the list here, without
        // waiting for an exit event.
        if (unit is not { IsExist: true, State.IsDead: false })
        {
            _units.Remove(unit);
            return;
        }
        var damage = new DamageObject(_settings.Damage);
        damage.TemporaryData.Inflictor = _thrower;
        unit.TakeHit(damage);
    }
}
