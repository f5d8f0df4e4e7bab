namespace Korrin.World;

public sealed class DistrictLockerDamageConfig : Asset
{
    public DamageObject Damage { get; init; } = new();
    /// Seconds between two hits.
    public float DamageDelay { get; init; } = 0.5f;
    /// Out of the salt.
    public ActiveSkillModel? LeaveSkill { get; init; }
}

/// Hurts its unit as long as it stands in the salt, and throws it back.
public sealed class DistrictLockerDamageListener : UnitComponent
{
    private IDistrictLockersStorage _districtLockers = null!;
    private float _nextHit;

    public required DistrictLockerDamageConfig DamageConfig { get; init; }

    public void Construct(IDistrictLockersStorage districtLockers) => _districtLockers = districtLockers;

    protected override void OnFrame()
    {
        _nextHit -= Clock.Delta;
        if (!Unit.IsActive || !_districtLockers.IsInsideAnyLocker(Unit.Body.Position))
        {
            _nextHit = MathF.Max(_nextHit, 0);
            return;
        }
        if (_nextHit > 0) return;
        _nextHit = DamageConfig.DamageDelay;
        Unit.CombatManager.TakeHit(new(DamageConfig.Damage));
        if (DamageConfig.LeaveSkill is not { } leave || Unit.CombatManager is not { ActiveSkills: { } skills, SkillTaskManager: { } tasks }) return;
        skills.Add(leave);
        tasks.StartSkill(skills.Get(leave), ButtonState.None, []);
    }
}
