using Korrin.Missions;

namespace Korrin.Units.CoreUnit.Skills;

public sealed class ProjectileSpawnUnitActiveSkillModel : ActiveSkillModel
{
    public required CurvedThrow Throw { get; init; }

    /// The units in the pod. All of them appear at each throw.
    public required IReadOnlyList<UnitPreset> UnitIDs { get; init; }

    /// Real seconds from the landing until each unit appears.
    public float SpawnUnitDelay { get; init; } = 0.1f;

    /// With this number of called units alive, it throws no more.
    public int MaxSpawnedUnits { get; init; } = 4;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<ProjectileSpawnUnitActiveSkill>(unit, this);
}

/// Throws a pod with units in it to a place before the target's feet.
public sealed class ProjectileSpawnUnitActiveSkill(
    IUnit unit,
    ProjectileSpawnUnitActiveSkillModel model,
    IConfigProviderService configs,
    IPlayerProvider playerProvider,
    EffectsPoolsManger effects,
    SpawnVariantsConfig formations
) : AbstractCurvedThrowSkill<ProjectileSpawnUnitActiveSkillModel>(unit, model, configs, playerProvider, effects)
{
    private readonly CalledUnits _called = new(unit);

    public override bool IsReady => base.IsReady && _called.Count < Data.MaxSpawnedUnits;

    protected override CurvedThrow Throw => Data.Throw;

    /// Ends the flight: the pod lands on a player in its way.
    protected override bool Meet(IUnit player) => true;

    protected override void Land(Vector3 goal) =>
        Unit.AdditionalUnitSpawner?.TrySpawnAdditionalUnits(
            new(Data.UnitIDs, goal, UnitBody.Transform.Rotation, Data.SpawnUnitDelay, formations.CircleSpawnScheme, _called.Add)
        );
}
