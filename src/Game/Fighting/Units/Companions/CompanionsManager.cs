using R3;

namespace Korrin.Units;

/// All companions of the player.
public interface ICompanionsManager
{
    IReadOnlyList<IUnit> Companions { get; }
    ReactiveList<CompanionController> ActiveCompanions { get; }
    IUnit Spawn(CompanionModel companionModel);
    void Destroy(IUnit unit);

    /// Removes all companions of that preset.
    void Destroy(UnitPreset unit);
    void DestroyAll();
}

/// Creates, updates and removes the companions. Enemies attack companions as well as the player.
public sealed class CompanionsManager(
    IBotsBrainConfigStorage brainConfigs,
    IBotTargetsStorage targets,
    IUnitFactory unitFactory,
    IPlayerProvider playerProvider,
    EffectsPoolsManger effects,
    IHeroSquadConfiguration heroSquadConfiguration,
    ISignalObservable signalObservable
) : ICompanionsManager, INeedInitialize, INeedCleanup, ITick, IDisposable
{
    private readonly List<IUnit> _companionUnits = [];

    public IReadOnlyList<IUnit> Companions => _companionUnits;
    public ReactiveList<CompanionController> ActiveCompanions { get; } = new();

    public void Initialize()
    {
        signalObservable.Subscribe<LeaveSceneSignal>(DestroyAll);
        signalObservable.Subscribe<CharacterSkillObtainedSignal>(RefreshSkills);
        signalObservable.Subscribe<GadgetSkillObtainedSignal>(RefreshSkills);
    }

    public void Dispose()
    {
        signalObservable.Unsubscribe<LeaveSceneSignal>(DestroyAll);
        signalObservable.Unsubscribe<CharacterSkillObtainedSignal>(RefreshSkills);
        signalObservable.Unsubscribe<GadgetSkillObtainedSignal>(RefreshSkills);
    }

    public IUnit Spawn(CompanionModel companionModel)
    {
        // The player may be flying or standing at the edge of a roof, so the ground is searched for.
        var unit = unitFactory.SpawnPlayerCompanion(
            companionModel.Preset,
            Ground.At(Places.OutOfHill(companionModel.SpawnPosition), 1, Ground.AnyDepth),
            StandUp(companionModel.SpawnRotation),
            companionModel.UseCharacterSkin
        );
        unit.State.AttractivenessAsTarget = companionModel.AttractivenessAsTarget;
        unit.IsActive = true;
        var companion = unit.Body.Transform.Get<CompanionController>();
        companion.Initialize(companionModel.Lifetime);
        ActiveCompanions.Add(companion);
        _companionUnits.Add(unit);

        if (playerProvider is { IsUnitExist: true, Unit: { } player })
            brainConfigs.SetConfigForTarget(unit, brainConfigs.GetTargetConfig(player));
        targets.Add(unit);
        // The body stays hidden until the companion's behaviour shows it.
        foreach (var renderer in unit.Animator.ActiveRenderers)
            renderer.IsOn = false;
        effects.ShowAt(heroSquadConfiguration.ChangeEffectId, unit.Body.Position);
        return unit;
    }

    public void Tick()
    {
        if (Clock.Delta == 0)
            return;
        for (var i = ActiveCompanions.Count - 1; i >= 0; i--)
        {
            // A companion's update may remove others, so the list may be shorter by now.
            if (i >= ActiveCompanions.Count)
                continue;
            if (ActiveCompanions[i].IsNeedDestroy)
                Destroy(ActiveCompanions[i]);
            // Invisible companions are not updated, so they neither act nor talk.
            else if (!ActiveCompanions[i].Unit.HasAttribute(UnitAttributesUtility.Invisible))
                ActiveCompanions[i].Tick(Clock.Delta);
        }
    }

    public void Destroy(IUnit unit) => DestroyWhere(unit, static (companion, unit) => companion.Unit == unit);

    public void Destroy(UnitPreset unit) => DestroyWhere(unit, static (companion, preset) => companion.Unit.Stats.Preset == preset);

    public void Cleanup() => DestroyAll();

    public void DestroyAll() => DestroyWhere(this, static (_, _) => true);

    /// Makes a rotation upright, because the player may be on a wall or in the air.
    private static Quaternion StandUp(Quaternion rotation)
    {
        var ahead = (rotation * Vector3.Forward).Flat;
        return Quaternion.Look(ahead.HasLength ? ahead : (rotation * Vector3.Up).Flat);
    }

    private void DestroyWhere<T>(T state, Func<CompanionController, T, bool> isMeant)
    {
        for (var i = ActiveCompanions.Count - 1; i >= 0; i--)
            if (i < ActiveCompanions.Count && isMeant(ActiveCompanions[i], state))
                Destroy(ActiveCompanions[i]);
    }

    private void Destroy(CompanionController companion)
    {
        var unit = companion.Unit;
        ActiveCompanions.Remove(companion);
        _companionUnits.Remove(unit);
        brainConfigs.ResetConfig(unit);
        targets.Remove(unit);
        companion.Destroy();
    }

    private void RefreshSkills()
    {
        foreach (var companion in ActiveCompanions)
            companion.RefreshAvailableSkills();
    }
}
