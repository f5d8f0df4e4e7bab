using Korrin.Missions;

namespace Korrin.Units.CoreUnit.Skills;

/// Seconds.
public sealed class PeriodicUnitSpawnPassiveSkillModel : PassiveSkillModel
{
    /// One of these presets is called each time.
    public required IReadOnlyList<UnitPreset> UnitPresets { get; init; }

    /// Seconds between two calls, least and most.
    public Vector2 SpawnDelay { get; init; }
    public int SpawnBatchSize { get; init; } = 2;

    /// The greatest number of called units alive at a time.
    public int MaxSpawnCount { get; init; } = 10;

    public override IPassiveSkill CreateSkill(IUnit unit, Container container) => container.Make<PeriodicUnitSpawnPassiveSkill>(unit, this);
}

/// Calls further units as long as the unit fights.
public sealed class PeriodicUnitSpawnPassiveSkill(IUnit unit, PeriodicUnitSpawnPassiveSkillModel model, SpawnVariantsConfig formations)
    : AbstractPassiveSkill<PeriodicUnitSpawnPassiveSkillModel>(model, unit)
{
    private readonly List<IUnit> _spawnedUnits = [];
    private float _untilNext;

    protected override void EnableOnUnit() => _untilNext = 0;

    protected override void DisableOnUnit() { }

    protected override void OnTick(float step)
    {
        if (!Unit.State.HasAgro)
            _untilNext = 0; // the first unit appears as soon as the fight begins
        if (!IsActive || !Unit.State.HasAgro || Unit.HasAnyAttribute(UnitAttributesUtility.DeadAttributes) || (_untilNext -= step) > 0)
            return;
        _untilNext = RandomUtility.GetRandom(Model.SpawnDelay);
        _spawnedUnits.RemoveAll(static unit => !unit.IsExist || unit.State.IsDead);
        if (_spawnedUnits.Count >= Model.MaxSpawnCount)
            return;
        var dice = RandomServiceProvider.GetDefault();
        IReadOnlyList<UnitPreset> called =
        [
            .. Enumerable.Range(0, Model.SpawnBatchSize).Select(_ => Model.UnitPresets[dice.Range(0, Model.UnitPresets.Count)]),
        ];
        Unit.AdditionalUnitSpawner?.TrySpawnAdditionalUnits(
            new(called, Unit.Body.Transform, 0, formations.CircleSpawnScheme, _spawnedUnits.Add)
        );
    }
}

public sealed class SpawnUnitOnDyingPassiveSkillModel : PassiveSkillModel
{
    public required IReadOnlyList<UnitPreset> UnitPresets { get; init; }

    /// If true, the skill does nothing.
    public bool CanSpawnAfterMissionEnd { get; init; }

    public override IPassiveSkill CreateSkill(IUnit unit, Container container) => container.Make<SpawnUnitOnDyingPassiveSkill>(unit, this);
}

/// Creates other units when the unit dies.
public sealed class SpawnUnitOnDyingPassiveSkill(IUnit unit, SpawnUnitOnDyingPassiveSkillModel model, SpawnVariantsConfig formations)
    : AbstractPassiveSkill<SpawnUnitOnDyingPassiveSkillModel>(model, unit)
{
    protected override void EnableOnUnit()
    {
        if (!Model.CanSpawnAfterMissionEnd)
            Unit.State.Attributes.OnAttributesChanged += FallApart;
    }

    protected override void DisableOnUnit() => Unit.State.Attributes.OnAttributesChanged -= FallApart;

    private void FallApart()
    {
        if (!Unit.HasAttribute(UnitAttributesUtility.StartDying))
            return;
        DisableOnUnit();
        Unit.AdditionalUnitSpawner?.TrySpawnAdditionalUnits(new(Model.UnitPresets, Unit.Body.Transform, 0, formations.CircleSpawnScheme));
    }
}
