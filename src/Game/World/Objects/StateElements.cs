namespace Korrin.World;

public abstract class StateElementBase : SceneComponent
{
    public abstract void SetState(string state);
}

/// Knows for each state what to do; those that are not named have the default.
public abstract class GenericStateElement<T> : StateElementBase
{
    public T DefaultState { get; init; } = default!;
    public required IReadOnlyDictionary<string, T> States { get; init; }

    public override void SetState(string state) => ApplyStateData(States.TryGetValue(state, out var data) ? data : DefaultState);

    protected abstract void ApplyStateData(T stateData);
}

/// Is there or not.
public sealed class GameObjectStateElement : GenericStateElement<bool>
{
    protected override void ApplyStateData(bool isActive) => SceneObject.IsActive = isActive;
}

/// Can be reached by a thread or not: all handles below it.
public sealed class WebHandlesEnableStateElement : GenericStateElement<bool>
{
    protected override void ApplyStateData(bool isEnabled)
    {
        foreach (var handle in FindAll<WebHandle>(In.AllChildren)) handle.IsOn = isEnabled;
    }
}

/// Can be walked on or not: all ground below it.
public sealed class EnableNavigationStateElement : GenericStateElement<bool>
{
    protected override void ApplyStateData(bool isEnabled)
    {
        foreach (var ground in FindAll<WalkableGround>(In.AllChildren)) ground.IsOn = isEnabled;
    }
}
