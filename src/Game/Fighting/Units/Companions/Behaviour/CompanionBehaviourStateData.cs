namespace Korrin.Units;

/// The data that all states of a companion share.
public sealed class CompanionBehaviourStateData
{
    private readonly List<IUnit> _targetsAround = [];

    /// Whether the companion has come into the scene and can act.
    public bool IsInitialized { get; set; }
    public double AllowedToAttackTime { get; set; }

    /// The range in metres to the target for the next attack.
    public Vector2 KeepInRange { get; set; }

    /// The known targets, in the order in which they were detected.
    public IReadOnlyList<IUnit> TargetsAround => _targetsAround;
    public IUnit? Target { get; set; }

    /// The time of the last search for targets; 0: search again at once.
    public double LastTargetDetectTime { get; set; }
    public bool IsEvading { get; set; }

    /// The number of evasions since its last attack.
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
