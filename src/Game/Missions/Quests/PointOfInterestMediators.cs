/*
 * Shows points of interest to the player: a mark on the screen and a beam of light for missions, a
 * sign overhead for quest givers. The factory picks the mediator by the kind of point, and the
 * caller owns it until Dispose. Both mediators work alike: a reactive subscription decides what is
 * visible and calls Show, while a loop started in the constructor calls Place to keep it at its
 * target. Dispose stops the loop and the subscription first and hides the rest afterwards, so that
 * neither can show it again.
 */
using R3;

namespace Korrin.World;

public sealed class PointOfInterestMediatorFactory(Container container) : IPointOfInterestMediatorFactory
{
    /// <summary>
    /// The mediator runs a loop and holds a subscription from its constructor on, so the caller has
    /// to dispose it when the point is gone. A kind of point without an arm here throws.
    /// </summary>
    public IDisposable Create(IPointOfInterest pointOfInterest) =>
        pointOfInterest switch
        {
            AbstractMissionPointOfInterest => container.Make<MissionPointOfInterestMediator>(pointOfInterest),
            QuestGiverPointOfInterest => container.Make<QuestGiverPointOfInterestMediator>(pointOfInterest),
            _ => throw new ArgumentOutOfRangeException(nameof(pointOfInterest)),
        };
}

/// Shows a mark on the screen, a beam of light, or both, while the point is visible.
public sealed class MissionPointOfInterestMediator : IDisposable
{
    /// Seconds between two updates of the mark on a fixed target: the player may have gone through a door.
    private const float LookAgain = 0.5f;

    /// Metres that the target may move before its beam of light follows.
    private const float BeaconReach = 5;

    private readonly AbstractMissionPointOfInterest _pointOfInterest;
    private readonly IViewportIndicatorsService _indicatorsService;
    private readonly IBeaconService _beaconService;
    private readonly ITargetPositionValidator _targetPositionValidator;
    /// <summary>
    /// An empty object that carries the mark: Place moves it, and the mark need not be added again.
    /// </summary>
    private readonly SceneObject _indicatorTransform;
    private readonly CancellationTokenSource _end = new();
    private readonly IDisposable _visibilityListener;
    /// <summary>
    /// Feeds the subscription in the constructor, so a change made by Place shows or hides the mark
    /// and the beam.
    /// </summary>
    private readonly ReactiveProperty<bool> _isInReach = new(true);

    /// The present place of the beam: the target may have moved since.
    private Vector3? _beaconAt;

    public MissionPointOfInterestMediator(
        AbstractMissionPointOfInterest pointOfInterest,
        IViewportIndicatorsService indicatorsService,
        IBeaconService beaconService,
        IPointOfInterestVisibilityService visibility,
        ITargetPositionValidator targetPositionValidator
    )
    {
        _pointOfInterest = pointOfInterest;
        _indicatorsService = indicatorsService;
        _beaconService = beaconService;
        _targetPositionValidator = targetPositionValidator;
        _indicatorTransform = new("Mark " + pointOfInterest.IndicatorType);
        _indicatorTransform.KeepAcrossScenes();
        // Has to come before the subscription: the first Show then finds the mark in place and the
        // reach already tested.
        Place();
        // A point with a visibility of its own needs both that and the common one to be true;
        // otherwise the common one decides alone.
        var isVisible = pointOfInterest.Visibility is { } own
            ? own.CombineLatest(visibility.IsVisible, (one, all) => one && all)
            : visibility.IsVisible;
        // Show runs only when the combined answer changes. If the target goes out of reach while
        // the point is hidden anyway, the answer stays false and nothing is removed twice.
        _visibilityListener = isVisible
            .CombineLatest(_isInReach, (isWanted, isInReach) => isWanted && isInReach)
            .DistinctUntilChanged()
            .Subscribe(Show);
        // Whether the target moves is read once, here; it sets the pace of the loop for the
        // mediator's whole life.
        Follow(pointOfInterest.PositionProvider.IsDynamic).Forget();
    }

    public void Dispose()
    {
        _end.Cancel();
        _visibilityListener.Dispose();
        // Has to come before the object is destroyed, because the mark still hangs on its
        // transform.
        Show(false);
        _indicatorTransform.Destroy();
    }

    private void Show(bool isVisible)
    {
        if (_pointOfInterest.ShowIndicator)
        {
            if (isVisible)
                _indicatorsService.AddIndicatorOnTransform(_indicatorTransform.Transform, _pointOfInterest.Id, _pointOfInterest.Look);
            else
                _indicatorsService.RemoveIndicator(_pointOfInterest.Id);
        }
        if (_pointOfInterest.ShowBeacon)
            LightBeacon(isVisible ? _pointOfInterest.PositionProvider.Position : null);
    }

    /// <summary>
    /// Moves the beam to a place, or only puts it out for null. A beam is turned off by its look
    /// and place, so the old place must be remembered exactly until then.
    /// </summary>
    private void LightBeacon(Vector3? at)
    {
        if (_beaconAt is { } lit)
            _beaconService.TurnOff(_pointOfInterest.Look, lit);
        _beaconAt = at;
        if (at is { } place)
            _beaconService.TurnOn(_pointOfInterest.Look, place);
    }

    /// <summary>
    /// Runs until Dispose cancels the token: in each late frame for a moving target, otherwise
    /// every half second.
    /// </summary>
    private async Task Follow(bool isDynamic)
    {
        while (await (isDynamic ? Wait.LateFrame : Wait.Seconds(LookAgain)).Unless(_end.Token))
            Place();
    }

    private void Place()
    {
        var way = _targetPositionValidator.ValidateTargetPoint(
            _pointOfInterest.PositionProvider.PurePosition,
            _pointOfInterest.SceneId,
            out var isPortalPosition
        );
        // If the way leads through a portal, the mark points to the portal, while the beam stays
        // at the target itself.
        _indicatorTransform.Transform.Position = isPortalPosition ? way : _pointOfInterest.PositionProvider.Position;
        // The distance is measured from where the beam was lit, not from the last frame, so slow
        // steps add up: after 4 metres it stays, after 6 it is lit anew. A hidden point has no lit
        // place and is skipped.
        if (_beaconAt is { } lit && Vector3.Distance(lit, _pointOfInterest.PositionProvider.Position) > BeaconReach)
            LightBeacon(_pointOfInterest.PositionProvider.Position);
        _isInReach.Value = _targetPositionValidator.IsInReach(_pointOfInterest.PositionProvider.PurePosition, _pointOfInterest.SceneId);
    }
}

/// A sign over a quest giver's head that shows the state of their missions.
public sealed class QuestGiverPointOfInterestMediator : IDisposable
{
    private readonly QuestGiverPointOfInterest _pointOfInterest;
    private readonly IQuestGiverDatabase _questGiverDatabase;
    private readonly IAssetDatabase _assetDatabase;
    private readonly IGameObjectFactory _gameObjectFactory;
    private readonly CancellationTokenSource _end = new();
    private readonly IDisposable _listener;
    private SceneObject? _indicator;

    public QuestGiverPointOfInterestMediator(
        QuestGiverPointOfInterest pointOfInterest,
        IQuestGiverDatabase questGiverDatabase,
        IAssetDatabase assetDatabase,
        IGameObjectFactory gameObjectFactory,
        IQuestChainStatusProvider statuses,
        IPointOfInterestVisibilityService visibility
    )
    {
        _pointOfInterest = pointOfInterest;
        _questGiverDatabase = questGiverDatabase;
        _assetDatabase = assetDatabase;
        _gameObjectFactory = gameObjectFactory;
        // Tested before anything is subscribed or created, so a wrong chain id leaves nothing
        // behind to clean up.
        if (!statuses.TryGet(pointOfInterest.QuestChainId, out var status))
            throw new ConfigurationException($"Chain with id ({pointOfInterest.QuestChainId}) not found!");
        // Compares signs rather than states: a change from NotAccepted to ChainCompleted gives
        // null both times, and nothing is rebuilt.
        _listener = status
            .CombineLatest(visibility.IsVisible, (value, isVisible) => isVisible ? SignOf(value) : null)
            .DistinctUntilChanged()
            .Subscribe(Show);
        Follow().Forget();
    }

    public void Dispose()
    {
        _end.Cancel();
        _listener.Dispose();
        Show(null);
    }

    private GameObjectAssetId? SignOf(QuestChainStatus status) =>
        status switch
        {
            QuestChainStatus.ReadyToAccept => _questGiverDatabase.QuestIndicatorAssetId,
            QuestChainStatus.Accepted => _questGiverDatabase.QuestAcceptedIndicatorAssetId,
            QuestChainStatus.QuestReadyToComplete => _questGiverDatabase.QuestCompleteIndicatorAssetId,
            _ => null,
        };

    /// <summary>
    /// Replaces the sign; null only removes it. An old sign that is no longer alive is not
    /// destroyed again. The new one is placed at once, without waiting for the next frame of the
    /// loop.
    /// </summary>
    private void Show(GameObjectAssetId? sign)
    {
        if (_indicator is { IsAlive: true } old)
            _gameObjectFactory.Destroy(old);
        _indicator = sign is null ? null : _gameObjectFactory.Instantiate(_assetDatabase.GetGameObject(sign));
        _indicator?.IsActive = true;
        Place();
    }

    private async Task Follow()
    {
        while (await Wait.Frame.Unless(_end.Token))
            Place();
    }

    private void Place() =>
        _indicator?.Transform.Position = _pointOfInterest.PositionProvider.Position + _questGiverDatabase.QuestIndicatorOffset;
}

public static class PointOfInterestBindingUtility
{
    /// <summary>
    /// The mediators are not bound here, because the factory makes each of them with its point as
    /// an argument.
    /// </summary>
    public static void BindPointsOfInterest(Container container)
    {
        container.Bind<BeaconService>();
        container.Bind<PointOfInterestMediatorFactory>();
        container.Bind<PointsOfInterestStorage>();
        container.Bind<PointOfInterestVisibilityService>();
    }
}
