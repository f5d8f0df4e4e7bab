/*
 * Lets rebinders ask for a unit without knowing whether it is the player, a companion or an enemy.
 * Prepare fetches the source, and Unit searches it anew at each read, so two reads may give
 * different units; before Prepare it is null.
 */
namespace Korrin.Missions;

/// Finds the unit of the game that takes part.
public interface ICutsceneUnitProvider
{
    IUnit? Unit { get; }
    void Prepare(Container container);
}

public sealed record CutscenePlayerUnitProvider : ICutsceneUnitProvider
{
    private IPlayerProvider? _player;

    public IUnit? Unit => _player?.Unit;

    public void Prepare(Container container) => _player = container.Get<IPlayerProvider>();
}

/// Finds one unit of a kind by its index, which starts at 0.
public abstract record AbstractCutsceneUnitProvider : ICutsceneUnitProvider
{
    public required UnitPreset Preset { get; init; }
    public int Number { get; init; }

    /// <summary>
    /// Number counts only units with the wanted preset: for presets A, B, A and a Preset of A,
    /// Number 1 gives the third unit. An index beyond the matches gives null.
    /// </summary>
    public IUnit? Unit => All.Where(unit => unit.Stats.Preset?.Id == Preset.Id).ElementAtOrDefault(Number);

    protected abstract IEnumerable<IUnit> All { get; }

    public abstract void Prepare(Container container);
}

public sealed record CutsceneCompanionsUnitProvider : AbstractCutsceneUnitProvider
{
    private ICompanionsManager? _companions;

    protected override IEnumerable<IUnit> All => _companions?.Companions ?? [];

    public override void Prepare(Container container) => _companions = container.Get<ICompanionsManager>();
}

public sealed record CutsceneEnemyUnitProvider : AbstractCutsceneUnitProvider
{
    private IActiveEnemyProvider? _enemies;

    protected override IEnumerable<IUnit> All => _enemies?.AllEnemies ?? [];

    public override void Prepare(Container container) => _enemies = container.Get<IActiveEnemyProvider>();
}
