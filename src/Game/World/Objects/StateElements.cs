namespace Korrin.World;

public abstract class StateElementBase : SceneComponent
{
    public abstract void SetState(string state);
}

/// Has a value for each state. States that are not listed use the default.
public abstract class GenericStateElement<T> : StateElementBase
{
    public T DefaultState { get; init; } = default!;
    public required IReadOnlyDictionary<string, T> States { get; init; }

    public override void SetState(string state) => ApplyStateData(States.TryGetValue(state, out var data) ? data : DefaultState);

    protected abstract void ApplyStateData(T stateData);
}

/// Shows or hides an object.
public sealed class GameObjectStateElement : GenericStateElement<bool>
{
    protected override void ApplyStateData(bool isActive) => SceneObject.IsActive = isActive;
}

/// Shows or hides the mark of an object.
public sealed class IndicatorBlockerStateElement : GenericStateElement<bool>
{
    protected override void ApplyStateData(bool isEnabled) => SceneObject.IsActive = isEnabled;
}

/// Allows or forbids threads on all handles below it.
public sealed class WebHandlesEnableStateElement : GenericStateElement<bool>
{
    protected override void ApplyStateData(bool isEnabled)
    {
        foreach (var handle in FindAll<WebHandle>(In.AllChildren))
            handle.IsOn = isEnabled;
    }
}

/// Allows or forbids walking on all ground below it.
public sealed class EnableNavigationStateElement : GenericStateElement<bool>
{
    protected override void ApplyStateData(bool isEnabled)
    {
        foreach (var ground in FindAll<WalkableGround>(In.AllChildren))
            ground.IsOn = isEnabled;
    }
}

/// Keeps pedestrians away within this radius in metres.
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

/// Shows and hides an object with its own animation. The first state is set at once.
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
