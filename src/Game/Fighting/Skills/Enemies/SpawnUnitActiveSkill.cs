/*
 * Calls units up to a limit. SkillSequence only plays the animation and, if asked, waits; the
 * units are called in AnimatorEventsListener when the spawn event comes. The spawner reports them
 * to _called, and CountFree turns that count into the free places on which readiness, the number
 * of new units and the end of the wait depend.
 */
using Korrin.Missions;

namespace Korrin.Units.CoreUnit.Skills;

public sealed class SpawnUnitActiveSkillModel : ActiveSkillModel
{
    public required AnimatorTriggerInfo SkillAnimationTriggerInfo { get; init; }

    /// The units to call, in order.
    public required IReadOnlyList<UnitPreset> UnitIDs { get; init; }

    /// The animation event at which they appear.
    public string SpawnEvent { get; init; } = "spawnUnit";

    /// The greatest number of called units at a time.
    public int MaxSpawnedUnits { get; init; } = 2;

    /// Whether the skill runs on until the called units are beaten.
    public bool WaitsForThem { get; init; }

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<SpawnUnitActiveSkill>(unit, this);
}

/// Calls further units.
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
        // Waits while any called unit still counts: with a limit of 2 and one unit left, one place
        // is free, and 1 < 2 keeps the skill running.
        while (Data.WaitsForThem && CountFree() < Data.MaxSpawnedUnits)
            yield return Wait.Frame;
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        // The pattern with var matches any number and only names it. With a limit of 2 and one
        // unit left, free is 1, so only the first preset is called.
        if (eventName != Data.SpawnEvent || CountFree() is var free && free <= 0)
            return;
        var around = (FirstTarget ?? Unit).Body.Transform;
        Unit.AdditionalUnitSpawner?.TrySpawnAdditionalUnits(
            new([.. Data.UnitIDs.Take(free)], around, Delay, formations.CircleSpawnScheme, _called.Add)
        );
    }

    private int CountFree() => Data.MaxSpawnedUnits - _called.Count;
}
