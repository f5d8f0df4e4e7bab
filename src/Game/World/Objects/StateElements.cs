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

/// Lets an object be there or not.
public sealed class GameObjectStateElement : GenericStateElement<bool>
{
    protected override void ApplyStateData(bool isActive) => SceneObject.IsActive = isActive;
}

/// Lets a thing call for the player or not: its mark comes and goes with it.
public sealed class IndicatorBlockerStateElement : GenericStateElement<bool>
{
    protected override void ApplyStateData(bool isEnabled) => SceneObject.IsActive = isEnabled;
}

/// Lets threads reach all handles below it, or none.
public sealed class WebHandlesEnableStateElement : GenericStateElement<bool>
{
    protected override void ApplyStateData(bool isEnabled)
    {
        foreach (var handle in FindAll<WebHandle>(In.AllChildren))
            handle.IsOn = isEnabled;
    }
}

/// Lets units walk on all ground below it, or nowhere.
public sealed class EnableNavigationStateElement : GenericStateElement<bool>
{
    protected override void ApplyStateData(bool isEnabled)
    {
        foreach (var ground in FindAll<WalkableGround>(In.AllChildren))
            ground.IsOn = isEnabled;
    }
}

/// Keeps the crowd away, so many metres around.
public sealed class CityCrowdBlockerStateElement : GenericStateElement<bool>
{
    private ICityCrowdService? _cityCrowdService;
    private string _currentArea = "";

    public required float Radius { get; init; }

    public void Construct(ICityCrowdService? cityCrowdService = null) => _cityCrowdService = cityCrowdService;

    protected override void OnGone() => _cityCrowdService?.TryRemoveBlockSpawnAreas(_currentArea);

    protected override void ApplyStateData(bool isBlocked)
    {
        if (_cityCrowdService is null)
            return;
        _cityCrowdService.TryRemoveBlockSpawnAreas(_currentArea);
        if (isBlocked)
            _currentArea = _cityCrowdService.AddBlockSpawnAreas(
                new(Transform.Position - new Vector3(Radius), Transform.Position + new Vector3(Radius))
            );
    }
}

/// Lets an object come and go in its own way. The first state is there at once.
public sealed class ShowHideAnimationStateElement : GenericStateElement<bool>
{
    private bool? _isShown;

    public required IReadOnlyList<HideShowAnimationObject> Objects { get; init; }

    protected override void ApplyStateData(bool isShown)
    {
        if (_isShown == isShown)
            return;
        foreach (var thing in Objects)
        {
            if (_isShown is null)
            {
                thing.Init();
                if (isShown)
                    thing.ForceSetShowState();
                else
                    thing.ForceSetHideState();
            }
            else if (isShown)
                thing.PlayShow();
            else
                thing.PlayHide();
        }
        _isShown = isShown;
    }
}
