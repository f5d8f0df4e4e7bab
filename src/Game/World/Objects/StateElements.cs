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

/// Calls for the player or not: its mark comes and goes with it.
public sealed class IndicatorBlockerStateElement : GenericStateElement<bool>
{
    protected override void ApplyStateData(bool isEnabled) => SceneObject.IsActive = isEnabled;
}

/// Can be reached by a thread or not: all handles below it.
public sealed class WebHandlesEnableStateElement : GenericStateElement<bool>
{
    protected override void ApplyStateData(bool isEnabled)
    {
        foreach (var handle in FindAll<WebHandle>(In.AllChildren))
            handle.IsOn = isEnabled;
    }
}

/// Can be walked on or not: all ground below it.
public sealed class EnableNavigationStateElement : GenericStateElement<bool>
{
    protected override void ApplyStateData(bool isEnabled)
    {
        foreach (var ground in FindAll<WalkableGround>(In.AllChildren))
            ground.IsOn = isEnabled;
    }
}

/// Nobody of the crowd is out within so many metres of it.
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

/// Comes and goes in its own way; how it is first, it is at once.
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
