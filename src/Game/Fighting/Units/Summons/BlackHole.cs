/*
 * Pulls nearby enemies round and towards a centre, damages them at intervals, and sets off at most
 * one explosion and one closing effect. BlackHole takes its settings from BlackHoleModel and works
 * in Tick: it finds the enemies in range, moves those that it holds, then deals the damage that is
 * due. One attribute on caught enemies is common to all black holes, so a single hole moves an
 * enemy at a time. OnSummoned must run before Tick because it creates the two attributes of this
 * instance, and OnEnding takes the attributes off again.
 */
namespace Korrin.Units;

/// Seconds, metres and degrees.
public sealed record BlackHoleModel : SummonModel
{
    public float Lifetime { get; init; } = 10;

    /// How fast caught enemies are moved round the centre, in a second.
    public float RotationSpeed { get; init; } = 100;
    public float PullRange { get; init; } = 10;
    public float TickDamageRange { get; init; } = 5;

    /// How fast caught enemies are pulled to the centre, in a second.
    public float AttractionSpeed { get; init; } = 2;
    public float DamageInterval { get; init; } = 0.5f;

    /// Whether it ends with an additional effect. The explosion, which does the damage, comes in any case.
    public bool IsDetonationEnabled { get; init; }
    /// <summary>
    /// Counted back from the end of the lifetime: with Lifetime 10 and a value of 2, the closing
    /// effect starts at 8 seconds, and no new pull or damage begins after that.
    /// </summary>
    public float DurationAfterDetonation { get; init; }
    public float DamageRangeAfterDetonation { get; init; }

    /// Seconds from the start to the explosion.
    public float DurationBeforeDetonation { get; init; }
    public EffectId? DetonationEffect { get; init; }
    public SoundKey? ExplosionSound { get; init; }
    public SoundKey? AoeSound { get; init; }
    public HapticPresetType TickDamageHapticPreset { get; init; } = HapticPresetType.Success;
    public DamageObject DamagePerTick { get; init; } = new();

    /// The damage to each caught enemy. It is sent once.
    public DamageObject PullDamagePerTick { get; init; } = new();
    public DamageObject DetonationDamage { get; init; } = new();

    /// Enemies with these attributes are not pulled.
    public IReadOnlyList<UnitAttribute> PullExcludedAttributesSet { get; init; } = [];
}

/// Draws enemies in on a spiral, and hurts those who are near its middle.
public sealed class BlackHole : Summon<BlackHoleModel>
{
    private static readonly UnitAttribute Held = new("BlackHoled");

    private readonly HashSet<IUnit> _held = [];
    private readonly List<IUnit> _pulled = [];
    private readonly List<IUnit> _hurt = [];
    private float _time;
    /// <summary>
    /// Starts at the maximum so that the first tick with an enemy to pull deals damage at once.
    /// </summary>
    private float _sinceDamage = float.MaxValue;
    private bool _isBursting;
    private bool _hasExploded;
    private UnitAttribute _heldHere = null!;
    private UnitAttribute _stunnedHere = null!;

    public override bool IsNeedDestroy => _time >= Model.Lifetime;

    private bool IsDamageDue => _sinceDamage >= Model.DamageInterval;

    public override void Tick(float deltaTime)
    {
        _time += deltaTime;
        _sinceDamage += deltaTime;
        if (!_isBursting && Model.IsDetonationEnabled && _time + Model.DurationAfterDetonation >= Model.Lifetime)
            Burst();
        if (_isBursting || Player is not { } player)
            return;

        FindEnemies(Model.PullRange, _pulled);
        _pulled.RemoveAll(HasFirmStand);
        if (_pulled.Count == 0)
            return;
        foreach (var enemy in _pulled)
            TryPull(enemy, deltaTime);
        if (IsDamageDue)
            HurtCaught(player);
        if (!_hasExploded && _time > Model.DurationBeforeDetonation)
            Explode();
    }

    protected override void OnSummoned()
    {
        _heldHere = new($"BlackHoled{SceneObject.Name}");
        _stunnedHere = new($"BlackHole{SceneObject.Name}Stunned");
    }

    protected override void OnEnding()
    {
        // Without the removal of the shared mark, the survivors could not be caught by a later
        // black hole.
        foreach (var enemy in _held)
            if (enemy.IsExist)
                foreach (var attribute in (ReadOnlySpan<UnitAttribute>)[Held, _heldHere, _stunnedHere])
                    enemy.State.Attributes.TryRemove(attribute);
        _held.Clear();
    }

    private bool HasFirmStand(IUnit enemy) => enemy.HasAnyAttribute(Model.PullExcludedAttributesSet);

    /// Catches an enemy, unless another black hole has already caught it.
    private void TryPull(IUnit enemy, float deltaTime)
    {
        if (!enemy.HasAttribute(Held))
        {
            enemy.State.Attributes.TryApply(Held);
            enemy.State.Attributes.TryApply(_heldHere);
            _held.Add(enemy);
        }
        else if (!_held.Contains(enemy))
            return;

        var way = Transform.Position - enemy.Body.Position;
        var inwards = way.Normalized;
        // The sideways speed is radius times angular speed, which keeps the turn rate the same at
        // different distances: 3 metres away at 100 degrees a second gives 3 * 1.745, about 5.2
        // metres a second.
        var around = Vector3.Cross(Vector3.Up, inwards).Normalized * (way.Length() * float.Radians(Model.RotationSpeed));
        enemy.Body.Move((inwards * Model.AttractionSpeed + around) * deltaTime);
    }

    private void HurtCaught(IUnit player)
    {
        // Restarts from zero, so any overshoot is dropped: with an interval of 0.5 and ticks of
        // 0.2 seconds, damage comes every 0.6 seconds.
        _sinceDamage = 0;
        // ToList is needed because the filter reads the mark that the next loop sets; a lazy query
        // would run again afterwards and find nobody. The mark stays until OnEnding, which limits
        // this damage to once per enemy.
        var caught = _pulled.Where(enemy => _held.Contains(enemy) && !enemy.HasAttribute(_stunnedHere)).ToList();
        foreach (var enemy in caught)
            enemy.State.Attributes.TryApply(_stunnedHere);
        HurtInTurn(player, Model.PullDamagePerTick, caught);

        // This search does not apply PullExcludedAttributesSet or _held, so enemies that cannot be
        // pulled, or that another hole holds, can still take this damage.
        FindEnemies(Model.TickDamageRange, _hurt);
        if (_hurt.Count == 0)
            return;
        HurtInTurn(player, Model.DamagePerTick, _hurt);
        if (Owner.Team == UnitTeam.Player)
            HapticPlayback.PlayPreset(Model.TickDamageHapticPreset);
    }

    private void HurtInTurn(IUnit player, DamageObject damage, IReadOnlyList<IUnit> enemies)
    {
        if (enemies.Count > 0)
            player
                .CombatManager.SendDamageSequentiallyAsync(DamageOf(player, damage), enemies, static async () => await Wait.Frame)
                .Forget();
    }

    private void Explode()
    {
        _hasExploded = true;
        GlobalAudioPlayer.PlaySFXAtPosition(Model.ExplosionSound, Transform.Position);
        Strike(Model.DetonationDamage, Model.DamageRangeAfterDetonation);
    }

    private void Burst()
    {
        _isBursting = true;
        ShowEffect(Model.DetonationEffect, Transform.Position);
        GlobalAudioPlayer.PlaySFXAtPosition(Model.AoeSound, Transform.Position);
    }
}
