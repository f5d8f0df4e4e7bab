using Korrin.Missions;

namespace Korrin.Units.CoreUnit.Skills;

public sealed class SpawnUnitActiveSkillModel : ActiveSkillModel
{
    public required AnimatorTriggerInfo SkillAnimationTriggerInfo { get; init; }
    /// Who comes, in order.
    public required IReadOnlyList<UnitPreset> UnitIDs { get; init; }
    /// Of the animation: that is when they come.
    public string SpawnEvent { get; init; } = "spawnUnit";
    /// At a time.
    public int MaxSpawnedUnits { get; init; } = 2;
    /// Does nothing else as long as they stand.
    public bool WaitsForThem { get; init; }

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<SpawnUnitActiveSkill>(unit, this);
}

/// Calls for more.
public sealed class SpawnUnitActiveSkill(IUnit unit, SpawnUnitActiveSkillModel model, IConfigProviderService configs, SpawnVariantsConfig formations)
    : AbstractActiveSkill<SpawnUnitActiveSkillModel>(unit, model, configs)
{
    private const float Delay = 0.1f;

    private readonly List<IUnit> _spawnedUnits = [];

    protected override Routine SkillSequence()
    {
        RegisterAnimatorEvents();
        if (CountFree() > 0) yield return Wait.For(StartTrigger(Data.SkillAnimationTriggerInfo));
        while (Data.WaitsForThem && CountFree() < Data.MaxSpawnedUnits) yield return Wait.Frame;
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        if (eventName != Data.SpawnEvent || CountFree() is var free && free <= 0) return;
        Unit.AdditionalUnitSpawner?.TrySpawnAdditionalUnits(new([.. Data.UnitIDs.Take(free)], UnitBody.Transform, Delay, formations.CircleSpawnScheme, _spawnedUnits.Add));
    }

    private int CountFree()
    {
        _spawnedUnits.RemoveAll(static unit => !unit.IsExist || unit.State.IsDead);
        return Data.MaxSpawnedUnits - _spawnedUnits.Count;
    }
}
