namespace Korrin.World;

public sealed class DistrictLockerDamageConfig : Asset
{
    public DamageObject Damage { get; init; } = new();

    /// Seconds between two hits.
    public float DamageDelay { get; init; } = 0.5f;

    /// The skill that takes the hero out of the salt.
    public ActiveSkillModel? LeaveSkill { get; init; }

    /// The hero's line in the salt.
    public LocalizationId Line { get; init; } = new();
}

/// Hurts its unit as long as it stands in the salt around a closed district, and throws it back.
public sealed class DistrictLockerDamageListener : UnitComponent
{
    private const float LineSeconds = 4;
    private const float SecondsBetweenLines = 12;

    private IDistrictLockersStorage _districtLockers = null!;
    private IUiHintService? _hints;
    private float _untilNextHit;
    private double _nextLine;

    public required DistrictLockerDamageConfig DamageConfig { get; init; }

    public void Construct(IDistrictLockersStorage districtLockers, IUiHintService? hints = null)
    {
        _districtLockers = districtLockers;
        _hints = hints;
    }

    protected override void OnFrame()
    {
        _untilNextHit -= Clock.Delta;
        if (!Unit.IsActive || !_districtLockers.IsInsideAnyLocker(Unit.Body.Position))
        {
            _untilNextHit = 0;
            return;
        }
        if (_untilNextHit > 0)
            return;
        _untilNextHit = DamageConfig.DamageDelay;
        Unit.CombatManager.TakeHit(new(DamageConfig.Damage));
        if (Clock.Now >= _nextLine && DamageConfig.Line.ToString() is { Length: > 0 })
        {
            _nextLine = Clock.Now + SecondsBetweenLines;
            _hints?.ShowBubbleMessage(Unit.Body.Transform, DamageConfig.Line, LineSeconds, Vector3.Up * 2.2f);
        }
        if (DamageConfig.LeaveSkill is { } leave)
            Unit.Launch(leave);
    }
}
