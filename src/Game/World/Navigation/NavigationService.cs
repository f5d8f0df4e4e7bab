namespace Korrin.World;

/// Where a line leads. Without a scene, the one at that position is used.
public readonly record struct NavigationDestinationPoint(Vector3 TargetPosition, SceneId? SceneId = null);

public sealed class NavigationConfigurations : Asset
{
    /// The template of the line, with a NavigationLinePresenter.
    public required SceneObject LinePresenter { get; init; }

    /// Metres that the hero or the target has to move before the way is calculated again.
    public float SourceRecalculateDistance { get; init; } = 6;
    public float DestinationRecalculateDistance { get; init; } = 2;
}

/// Shows the player the way along the ground.
public interface INavigationService
{
    /// Draws a line from the hero to the point until the returned object is disposed.
    IDisposable CreateStaticNavigation(NavigationDestinationPoint staticDestination);
}

public sealed class NavigationService(
    NavigationConfigurations configurations,
    IPlayerProvider playerProvider,
    ITargetPositionValidator validator,
    IGameObjectFactory objects
) : INavigationService
{
    /// Seconds between two calculations, however fast the hero is.
    private const float Pause = 0.4f;

    public IDisposable CreateStaticNavigation(NavigationDestinationPoint staticDestination)
    {
        var line = objects.Instantiate(configurations.LinePresenter);
        line.IsActive = true;
        var presenter = line.Get<NavigationLinePresenter>();
        var end = new CancellationTokenSource();
        Lead(staticDestination, presenter, end.Token).Forget();
        return R3.Disposable.Create(() =>
        {
            end.Cancel();
            if (line.IsAlive)
                objects.Destroy(line);
        });
    }

    private async Task Lead(NavigationDestinationPoint destination, NavigationLinePresenter presenter, CancellationToken token)
    {
        var calculator = new NavMeshNavigationCalculator();
        List<Vector3> path = [];
        IUnit? led = null;
        Vector3? lastSource = null;
        Vector3? lastDestination = null;
        while (!token.IsCancellationRequested && presenter.IsAlive)
        {
            if (playerProvider.Unit is { IsExist: true } player)
            {
                var source = NavigationLinePresenter.SourceOf(player);
                var target = validator.ValidateTargetPoint(destination.TargetPosition, destination.SceneId, out _);
                if (
                    player != led
                    || HasMoved(lastSource, source, configurations.SourceRecalculateDistance)
                    || presenter.IsLeft
                    || HasMoved(lastDestination, target, configurations.DestinationRecalculateDistance)
                )
                {
                    calculator.Calculate(source, target, path);
                    presenter.SetPath(path, player);
                    led = player;
                    lastSource = source;
                    lastDestination = target;
                }
            }
            if (!await Wait.Seconds(Pause).Unless(token))
                return;
        }
    }

    private static bool HasMoved(Vector3? before, Vector3 now, float distance) =>
        before is not { } place || Vector3.DistanceSquared(place, now) >= distance * distance;
}
