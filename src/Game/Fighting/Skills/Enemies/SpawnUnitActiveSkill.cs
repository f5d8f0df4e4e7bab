using Korrin.Missions;

namespace Korrin.Units.CoreUnit.Skills;

public sealed class SpawnUnitActiveSkillModel : ActiveSkillModel
{
    public required AnimatorTriggerInfo SkillAnimationTriggerInfo { get; init; }

    /// Who comes, in order.
    public required IReadOnlyList<UnitPreset> UnitIDs { get; init; }

    /// The event of the animation at which they come.
    public string SpawnEvent { get; init; } = "spawnUnit";

    /// How many may be there at a time.
    public int MaxSpawnedUnits { get; init; } = 2;

    /// Whether it does nothing else as long as they stand.
    public bool WaitsForThem { get; init; }

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<SpawnUnitActiveSkill>(unit, this);
}

/// Calls for more.
public sealed class SpawnUnitActiveSkill(
    IUnit unit,
    SpawnUnitActiveSkillModel model,
    IConfigProviderService configs,
    SpawnVariantsConfig formations
) : AbstractActiveSkill<SpawnUnitActiveSkillModel>(unit, model, configs)
{
    private const float Delay = 0.1f;

    private readonly CalledUnits _called = new(unit);

    public override bool IsReady => base.IsReady && CountFree() > 0;

    protected override Routine SkillSequence()
    {
        RegisterAnimatorEvents();
        if (CountFree() > 0)
            yield return Wait.For(StartTrigger(Data.SkillAnimationTriggerInfo));
        while (Data.WaitsForThem && CountFree() < Data.MaxSpawnedUnits)
            yield return Wait.Frame;
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        if (eventName != Data.SpawnEvent || CountFree() is var free && free <= 0)
            return;
        var around = (FirstTarget ?? Unit).Body.Transform;
        Unit.AdditionalUnitSpawner?.TrySpawnAdditionalUnits(
            new([.. Data.UnitIDs.Take(free)], around, Delay, formations.CircleSpawnScheme, _called.Add)
        );
    }

    private int CountFree() => Data.MaxSpawnedUnits - _called.Count;
}
