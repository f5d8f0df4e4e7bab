namespace Korrin.Missions;

/// Who of the game takes part.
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

/// A companion of that kind, the first being 0.
public sealed record CutsceneCompanionsUnitProvider : ICutsceneUnitProvider
{
    private ICompanionsManager? _companions;

    public required UnitPreset Preset { get; init; }
    public int Number { get; init; }

    public IUnit? Unit => _companions?.Companions.Where(unit => unit.Stats.Preset?.Id == Preset.Id).ElementAtOrDefault(Number);
    public void Prepare(Container container) => _companions = container.Get<ICompanionsManager>();
}

/// An enemy of that kind, the first being 0.
public sealed record CutsceneEnemyUnitProvider : ICutsceneUnitProvider
{
    private IActiveEnemyProvider? _enemies;

    public required UnitPreset Preset { get; init; }
    public int Number { get; init; }

    public IUnit? Unit => _enemies?.AllEnemies.Where(unit => unit.Stats.Preset?.Id == Preset.Id).ElementAtOrDefault(Number);
    public void Prepare(Container container) => _enemies = container.Get<IActiveEnemyProvider>();
}
