namespace Korrin.Units.CoreUnit.Skills;

public abstract partial class AbstractActiveSkill<T>
{
    private Collider[]? _things;
    private UnitSearcher[]? _extraUnitSearchers;

    public IReadOnlyList<IUnit> FoundTargets { get; protected set; } = [];

    /// The best target that was found, if there is any.
    protected IUnit? FirstTarget => FoundTargets.Count > 0 ? FoundTargets[0] : null;
    protected IUnitSearcher UnitSearcher => field ??= Data.SearchConfig is { } config ? SearcherFor(config) : new MockUnitSearcher();
    protected IReadOnlyList<IUnitSearcher> UnitExtraSearchers =>
        _extraUnitSearchers ??= Data.SearchConfig is null ? [] : [.. Data.ExtraSearchConfigs.Select(SearcherFor)];

    /// Uses the first search that finds a valid target.
    protected bool TrySearchTargets()
    {
        if (TrySearchTargets(Data.SearchConfig, UnitSearcher))
            return true;
        for (var i = 0; i < UnitExtraSearchers.Count; i++)
            if (TrySearchTargets(Data.ExtraSearchConfigs[i], UnitExtraSearchers[i]))
                return true;
        return false;
    }

    protected bool TrySearchTargets(SearchUnitConfig? searchConfig, IUnitSearcher unitSearcher)
    {
        if (!unitSearcher.CanSearch)
            return false;
        if (searchConfig is null)
            return true;
        var units = unitSearcher.GetUnits();
        if (!searchConfig.Accepts(units.Count))
            return false;
        FoundTargets = units;
        return units.Count > 0 == searchConfig.AllowUnitsInSearchArea;
    }

    protected bool IsTargetCorrect(IUnit unit)
    {
        if (Data.SearchConfig is not { } config)
            return false;
        var units = UnitSearcher.GetUnits();
        if (!config.Accepts(units.Count))
            return false;
        FoundTargets = units;
        return config.AllowUnitsInSearchArea && units.Contains(unit);
    }

    /// Turns to a unit at once.
    protected void TurnTo(IUnit? target)
    {
        if (target is { IsExist: true })
            Unit.Movement.LookAtTarget(target.Body.Position, ignoreState: true);
    }

    /// Turns the hero to the nearest breakable object, which is the target when there is no enemy. A standing player may look at it while
    /// the hero faces elsewhere.
    protected void TurnToThing(float within)
    {
        if (!Unit.IsPlayer() || Unit.HasAttribute(UnitAttributesUtility.ControlledByJoystick))
            return;
        var (own, things) = (Unit.Body.Position, _things ??= new Collider[16]);
        var count = Physics.Overlap(Shape.Sphere(within), new(own, default), (Layers)UnitUtils.DestroyableObjectLayer, things);
        var (nearest, least) = (own, float.MaxValue);
        foreach (var collider in things.AsSpan(0, count))
            if (
                collider.Find<DestroyableObject>(In.Parents) is { IsDestroyed: false, Transform.Position: var place }
                && Vector3.Distance(place, own) is var distance
                && distance < least
            )
                (nearest, least) = (place, distance);
        if (least < float.MaxValue)
            Unit.Movement.LookAtTarget(nearest, ignoreState: true);
    }

    /// The dash ends when the skill takes its next step. With `hits` false the dash itself does no damage. A wall run ends first.
    protected Routine DashTo(IUnit target, DashConfig dash, bool hits = true)
    {
        Unit.State.Attributes.TryRemove(UnitAttributesUtility.WallRunning);
        return StateMachine
            .Enter<DashToUnitWithDamageState, DashConfig, DamageObject?, IUnit>(dash, hits ? ConstructDamage(dash.Damage) : null, target)
            .Play();
    }

    /// Turns to the unit's chosen target, otherwise to the nearest enemy ahead.
    protected void TurnToEnemy()
    {
        if (Unit.EnemyController?.Target is { } chosen)
            TurnTo(chosen);
        else
            Unit.TryTurnToClosestEnemy(Data.UsageRange, isRange: false);
    }

    /// Aims at a unit; with null, straight ahead.
    protected void TryInitTarget(IUnit? unit) => SkillTarget = unit is null ? new EmptySkillTarget(Unit) : new UnitSkillTarget(unit);

    protected void CheckIsTargetDead(IReadOnlyList<IUnit> hitUnits)
    {
        foreach (var unit in hitUnits)
        {
            if (unit.Health.Normalize > 0)
                continue;
            TargetUnitDead();
            return;
        }
    }

    private UnitSearcher SearcherFor(SearchUnitConfig config) => new(Unit, config, ConfigProvider.Get<TargetsSearchConfig>() ?? new());
}
