namespace Korrin.Units;

/// Something short-lived that a skill leaves in the world and that acts by itself.
public interface ISummon
{
    /// Whether its time is over.
    bool IsNeedDestroy { get; }
    void Tick(float deltaTime);
    void Destroy();
}

public interface IInitializableSummon<in T> : ISummon
{
    void Initialize(T model, IUnit owner);
}

/// What designers say of a summon. Skills change copies of it.
public interface ISummonModel
{
    /// The template, with the component that this is for.
    SceneObject Template { get; }
}

public abstract record SummonModel : ISummonModel
{
    public required SceneObject Template { get; init; }

    /// What a running skill must withstand to go on.
    public int BreakPriority { get; init; }
}
