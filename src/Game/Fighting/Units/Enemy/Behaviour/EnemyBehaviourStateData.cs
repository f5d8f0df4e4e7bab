namespace Korrin.Units;

/// All that an enemy knows and is up to. Its states share it.
public sealed class EnemyBehaviourStateData
{
    /// Seconds for which it looks at nobody whom it has let go.
    private const float Sulk = 20;

    private readonly List<IUnit> _targetsAround = [];

    /// Whether it has come into the world.
    public bool IsInitialized { get; set; }

    /// Whether it walks from where it appeared to its first position.
    public bool HasSpawningPoint { get; set; }

    /// Whether it runs from its target instead of fighting.
    public bool IsAfraid { get; set; }

    /// Where it stands when there is nothing to do.
    public Vector3 InitialPosition { get; set; }
    public Quaternion InitialRotation { get; set; } = Quaternion.Identity;

    /// What it begins with.
    public EnemyTactic Tactic { get; set; }
    public float Health { get; set; }

    public double AllowedToAttackTime { get; set; }

    /// Seconds of rest after a series.
    public float AttackCooldown { get; set; }

    /// Metres to the target that the next blow needs.
    public Vector2 KeepInRange { get; set; }

    /// Whether its target lies there, and it knows of nobody else to fight.
    public bool IsTargetDead { get; set; }
    public bool IsTargetChanged { get; set; }
    public bool IsTargetLost { get; set; }

    /// How much it pays to attack each whom it knows.
    public Dictionary<IUnit, float> TargetsAttackScore { get; } = [];

    /// The targets that it sees, in the order in which it saw them.
    public IReadOnlyList<IUnit> TargetsAround => _targetsAround;
    public IUnit? Target { get; set; }

    /// Where it has seen its target.
    public Vector3 LastTargetPosition { get; set; }
    public double TargetLostTime { get; set; }

    /// When it looked last; 0: it looks again at once.
    public double LastTargetDetectTime { get; set; }

    /// Until when only a blow or somebody beside it gets it to fight.
    public double SulksUntil { get; set; }

    public bool IsReachPoint { get; set; }
    public bool TakeHit { get; set; }
    public bool IsEvading { get; set; }

    /// How often it has evaded since its last attack.
    public int EvasionsInARow { get; set; }

    public bool IsTargetFound => Target is not null;

    /// Whoever is told of somebody also knows where to look for them.
    public void AddTarget(IUnit unit)
    {
        if (!TargetsAttackScore.TryAdd(unit, 0))
            return;
        _targetsAround.Add(unit);
        if (Target is null)
            LastTargetPosition = unit.Body.Position;
    }

    public void RemoveTarget(IUnit unit)
    {
        ForgetTarget(unit);
        if (_targetsAround.Count == 0)
            Target = null;
    }

    /// Forgets somebody; the current target stays.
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

    /// Gives up on whom it can't reach.
    public void LetGo()
    {
        ForgetTargets();
        SulksUntil = Clock.Now + Sulk;
    }
}
