namespace Korrin.World;

public enum PetDuelOutcome
{
    PlayerWon = 0,
    PlayerLost = 1,
    Aborted = 2,
}

public readonly record struct PetDuelCombatant(PetId PetId, PetGrowthStage Stage);

/// Both sides of a duel. A unit is null if its pet could not be created.
public sealed record PetDuelSession(IUnit? PlayerUnit, IUnit? EnemyUnit)
{
    public IReadOnlyList<IActiveSkill> PlayerSkills => PlayerUnit?.CombatManager.ActiveSkills?.AllSkills ?? [];
}

/// Lets two pets fight until one has lost.
public sealed class PetDuelController(IPetUnitFactory petUnitFactory)
{
    private const float LeastWaySquared = 0.0001f;

    private IUnit? _playerUnit;
    private IUnit? _enemyUnit;
    private readonly CancellationTokenSource _end = new(); // exists from the start, because a duel can be cancelled before it begins

    public PetDuelSession Begin(PetDuelCombatant player, PetDuelCombatant enemy, Transform playerAnchor, Transform enemyAnchor)
    {
        var here = playerAnchor.Position;
        var there = enemyAnchor.Position;
        _playerUnit = Spawn(player, here, Facing(here, there), UnitTeam.Neutral);
        _enemyUnit = Spawn(enemy, there, Facing(there, here), UnitTeam.Enemy);
        return new(_playerUnit, _enemyUnit);
    }

    public async Task<PetDuelOutcome> RunAsync(float enemyCastInterval)
    {
        var brain = new PetDuelBrain(_enemyUnit, enemyCastInterval);
        while (!IsDefeated(_playerUnit) && !IsDefeated(_enemyUnit))
        {
            brain.Tick(Clock.Delta);
            if (!await Wait.Frame.Unless(_end.Token))
                return PetDuelOutcome.Aborted;
        }
        return IsDefeated(_playerUnit) ? PetDuelOutcome.PlayerLost : PetDuelOutcome.PlayerWon;
    }

    /// Leaves the fighters on view after the duel; false if the player leaves meanwhile.
    public async Task<bool> LingerAsync(float seconds) => seconds <= 0 || await Wait.Seconds(seconds).Unless(_end.Token);

    public void Abort() => _end.Cancel();

    public void Cleanup()
    {
        foreach (var unit in new[] { _playerUnit, _enemyUnit })
            if (unit is { IsExist: true })
                unit.Body.Transform.SceneObject.Destroy();
        _playerUnit = null;
        _enemyUnit = null;
    }

    private static bool IsDefeated(IUnit? unit) => unit is not { IsExist: true, Health.Normalize: > 0 };

    private static Quaternion Facing(Vector3 from, Vector3 to)
    {
        var way = (to - from).Flat;
        return way.LengthSquared() > LeastWaySquared ? Quaternion.Look(way) : Quaternion.Identity;
    }

    /// Creates a fighter from the pet. Fighters stand still and splash. They are not pushed, and a hit doesn't interrupt their own splash.
    private IUnit? Spawn(PetDuelCombatant combatant, Vector3 position, Quaternion rotation, UnitTeam team)
    {
        if (petUnitFactory.Spawn(combatant.PetId, combatant.Stage, position, rotation, team) is not { } unit)
            return null;
        unit.RestoreLayer();
        // The fighters' models are created before those of the crowd, because everybody looks at them.
        foreach (var figure in unit.Body.Transform.FindAll<Figure>(In.AllChildren))
            figure.IsAwaited = true;
        unit.CombatManager.HitLayers = team == UnitTeam.Enemy ? UnitUtils.PlayerLayer : UnitUtils.EnemyLayer;
        unit.IsActive = true;
        unit.State.Attributes.TryApply([UnitAttributesUtility.ForceStopMovement, UnitAttributesUtility.DontReactToHit]);
        unit.CombatManager.ReactionManager!.CanStartReactions = false;
        unit.Body.Gravity = false;
        return unit;
    }
}

/// Plays the opponent: uses any skill that is ready, at intervals.
public sealed class PetDuelBrain(IUnit? unit, float interval)
{
    private const float LeastInterval = 0.1f;

    private readonly float _interval = MathF.Max(LeastInterval, interval);
    private readonly List<IActiveSkill> _available = [];
    private float _timer;

    public void Tick(float deltaTime)
    {
        if (unit is not { IsExist: true, CombatManager.ActiveSkills: { HasRunningSkill: false } skills })
            return;
        _timer += deltaTime;
        if (_timer < _interval)
            return;
        _timer = 0;
        _available.Clear();
        foreach (var skill in skills.AllSkills)
            if (skill is { IsEnabled: true, HasCharges: true } && skill.Status != SkillStatus.Running)
                _available.Add(skill);
        if (_available.Count > 0)
            _available[Dice.Next(_available.Count)].Use(ButtonState.None, []);
    }
}
