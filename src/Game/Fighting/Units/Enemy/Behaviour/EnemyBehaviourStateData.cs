namespace Korrin.Units;

/// The data that all states of an enemy share.
public sealed class EnemyBehaviourStateData
{
    /// Seconds during which it does not search for targets after giving up on one.
    private const float IgnoreSeconds = 20;

    private readonly List<IUnit> _targetsAround = [];

    /// Whether it has arrived in the world, and can act.
    public bool IsInitialized { get; set; }

    /// Whether it walks from where it appeared to its first position.
    public bool HasSpawningPoint { get; set; }

    /// Whether it runs from its target instead of fighting.
    public bool IsAfraid { get; set; }

    /// Its position while there is nothing to do.
    public Vector3 InitialPosition { get; set; }
    public Quaternion InitialRotation { get; set; } = Quaternion.Identity;

    /// The tactic at the start.
    public EnemyTactic Tactic { get; set; }
    public float Health { get; set; }

    public double AllowedToAttackTime { get; set; }

    /// Seconds of rest after a series.
    public float AttackCooldown { get; set; }

    /// The range in metres to the target for the next attack.
    public Vector2 KeepInRange { get; set; }

    /// Whether its target is beaten, and it knows of no other target.
    public bool IsTargetDead { get; set; }
    public bool IsTargetChanged { get; set; }
    public bool IsTargetLost { get; set; }

    /// The attack score of each known target.
    public Dictionary<IUnit, float> TargetsAttackScore { get; } = [];

    /// The known targets, in the order in which they were detected.
    public IReadOnlyList<IUnit> TargetsAround => _targetsAround;
    public IUnit? Target { get; set; }

    /// The last known position of its target.
    public Vector3 LastTargetPosition { get; set; }
    public double TargetLostTime { get; set; }

    /// The time of the last search for targets; 0: search again at once.
    public double LastTargetDetectTime { get; set; }

    /// Until this time only a hit or a target directly beside it makes it fight.
    public double IgnoresTargetsUntil { get; set; }

    public bool IsReachPoint { get; set; }
    public bool TakeHit { get; set; }
    public bool IsEvading { get; set; }

    /// The number of evasions since its last attack.
    public int EvasionsInARow { get; set; }

    public bool IsTargetFound => Target is not null;

    /// Adds a target. Without a present target its position is where the search starts.
    public void AddTarget(IUnit unit)
    {
        if (!TargetsAttackScore.TryAdd(unit, 0))
            return;
        _targetsAround.Add(unit);
        if (Target is null)
            LastTargetPosition = unit.Body.Position;
    }

    /// Removes a target that is not detected any more. After the last one the search starts where that one is now.
    public void RemoveTarget(IUnit unit)
    {
        ForgetTarget(unit);
        if (_targetsAround.Count > 0)
            return;
        Target = null;
        LastTargetPosition = unit.Body.Position;
    }

    /// Removes a known target. The present target stays.
    public void ForgetTarget(IUnit unit)
    {
        if (TargetsAttackScore.Remove(unit))
            _targetsAround.Remove(unit);
    }

    public void ForgetTargets()
    {
        TargetsAttackScore.Clear();
        _targetsAround.Clear();
        Target = null;
    }

    /// Gives up on targets that it cannot reach.
    public void GiveUpTargets()
    {
        ForgetTargets();
        IgnoresTargetsUntil = Clock.Now + IgnoreSeconds;
    }
}
