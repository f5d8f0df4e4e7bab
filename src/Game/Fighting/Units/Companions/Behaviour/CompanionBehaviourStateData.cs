namespace Korrin.Units;

/// All that a companion knows and is up to. Its states share it.
public sealed class CompanionBehaviourStateData
{
    private readonly List<IUnit> _targetsAround = [];

    /// Whether it has come into the world.
    public bool IsInitialized { get; set; }
    public double AllowedToAttackTime { get; set; }

    /// Metres to the target that the next blow needs.
    public Vector2 KeepInRange { get; set; }

    /// The targets that it sees, in the order in which it saw them.
    public IReadOnlyList<IUnit> TargetsAround => _targetsAround;
    public IUnit? Target { get; set; }

    /// When it looked last; 0: it looks again at once.
    public double LastTargetDetectTime { get; set; }
    public bool IsEvading { get; set; }

    /// How often it has evaded since its last attack.
    public int EvasionsInARow { get; set; }

    public bool IsTargetFound => Target is not null;

    public void AddTarget(IUnit enemy)
    {
        if (!_targetsAround.Contains(enemy))
            _targetsAround.Add(enemy);
    }

    public void RemoveTarget(IUnit enemy)
    {
        _targetsAround.Remove(enemy);
        if (_targetsAround.Count == 0 || Target == enemy)
            Target = null;
    }

    public void ForgetTargets()
    {
        _targetsAround.Clear();
        Target = null;
    }
}
