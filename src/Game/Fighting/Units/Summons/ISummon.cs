namespace Korrin.Units;

/// A short-lived object that a skill creates and that acts on its own.
public interface ISummon
{
    /// Whether its lifetime has ended.
    bool IsNeedDestroy { get; }
    void Tick(float deltaTime);
    void Destroy();
}

public interface IInitializableSummon<in T> : ISummon
{
    void Initialize(T model, IUnit owner);
}

/// The settings of a summon. Skills change only copies of it.
public interface ISummonModel
{
    /// The template. It needs the component that belongs to this model.
    SceneObject Template { get; }
}

public abstract record SummonModel : ISummonModel
{
    public required SceneObject Template { get; init; }

    /// The priority that a running skill needs to survive its hits.
    public int BreakPriority { get; init; }
}
