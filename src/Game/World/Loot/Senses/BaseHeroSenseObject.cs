using Newtonsoft.Json;

namespace Korrin.World;

/// Lights up for a while, also behind walls, and shows where it is when it is out of sight.
public abstract class BaseHeroSenseObject : SceneComponent, IHeroSenseObject
{
    private const float StepSeconds = 0.2f;

    /// Metres from the bottom of an object to its middle, and the distance from there within which a hit may be part of the object itself.
    private const float Middle = 0.7f;
    private const float Size = 1.5f;

    private static readonly List<BaseHeroSenseObject> Working = [];

    private readonly CoroutineContainer _disableHighlightRunner = new();
    private HeroSenseObjectsSetConfig _highlightItemSetConfig = null!;
    private IDistrictIdProvider _districtIdProvider = null!;
    private Highlight? _highlightEffect;

    /// All objects that can be sensed now.
    public static IReadOnlyList<BaseHeroSenseObject> All => Working;

    public abstract string Id { get; }
    public abstract HeroSenseObjectType ObjectType { get; }
    public abstract IndicatorType IndicatorType { get; }

    /// The object doesn't change its look when it is sensed.
    public bool DisableHighlightEffect { get; init; }

    /// True while the object can be sensed.
    [JsonIgnore]
    public bool IsActive { get; set; } = true;

    [JsonIgnore]
    public bool IsHighlighted { get; private set; }

    protected IViewportIndicatorsService ViewportIndicatorsService { get; private set; } = null!;
    protected ISignalObserver SignalObserver { get; private set; } = null!;
    protected virtual string IndicatorName => Id;
    protected string DistrictId => _districtIdProvider.GetUnlockedDistrictId(Transform.Position)?.ToString() ?? "";

    protected HeroSenseObjectConfig HighlightConfig => _highlightItemSetConfig.GetHighlightConfig(ObjectType);

    public void Construct(
        HeroSenseObjectsSetConfig highlightItemSetConfig,
        ISignalObserver signalObserver,
        IDistrictIdProvider districtIdProvider,
        IViewportIndicatorsService viewportIndicatorsService
    )
    {
        _highlightItemSetConfig = highlightItemSetConfig;
        SignalObserver = signalObserver;
        _districtIdProvider = districtIdProvider;
        ViewportIndicatorsService = viewportIndicatorsService;
    }

    /// Lights the object up. If it is lit already, the time starts again.
    public virtual void EnableHighlight()
    {
        if (!IsHighlighted)
            SignalObserver.Fire(new EnableHeroSenseObjectHighlightSignal(this));
        if (!DisableHighlightEffect)
            SetMark(HighlightConfig);
        IsHighlighted = true;
        _disableHighlightRunner.Start(EndLater());
    }

    public virtual void DisableHighlight()
    {
        if (IsHighlighted)
        {
            ViewportIndicatorsService.RemoveIndicator(IndicatorName);
            SignalObserver.Fire(new DisableHeroSenseObjectHighlightSignal(this));
        }
        if (_highlightEffect.IsAlive)
            _highlightEffect.IsOn = false;
        IsHighlighted = false;
        _disableHighlightRunner.Stop();
    }

    protected void ShowIndicator(Transform target, IUnit? unit = null) =>
        ViewportIndicatorsService.ShowAlertIndicator(new(IndicatorName, target, IndicatorType, unit));

    protected override void OnEnabled()
    {
        IsActive = true;
        Working.Add(this);
    }

    protected override void OnDisabled()
    {
        Working.Remove(this);
        IsActive = false;
        DisableHighlight();
    }

    private Routine EndLater()
    {
        for (var time = 0f; time < HighlightConfig.LocationTime; time += StepSeconds)
        {
            if (_highlightEffect.IsAlive)
                _highlightEffect.ThroughWalls = IsBehindWall() ? HighlightConfig.SeeThroughIntensity : 0;
            yield return Wait.Seconds(StepSeconds);
        }
        DisableHighlight();
    }

    /// True if something solid is in front of it. People don't count: the highlight would shine through them.
    private bool IsBehindWall()
    {
        if (Graphics.MainCamera is not { } lens)
            return true;
        var way = Transform.Position + Vector3.Up * Middle - lens.Transform.Position;
        return way.Length() > Size && Physics.Cast(new(lens.Transform.Position, way), way.Length() - Size, Ground.Solid, out _);
    }

    private void SetMark(HeroSenseObjectConfig look)
    {
        var mark = _highlightEffect ??= Find<Highlight>() ?? SceneObject.Add(new Highlight());
        mark.OutlineColor = look.HighlightColor;
        mark.OutlineWidth = look.OutlineWidth;
        mark.Outline = 1;
        mark.ThroughWallsColor = look.SeeThroughColor;
        mark.ThroughWalls = look.SeeThroughIntensity;
        mark.IsOn = true;
        mark.Refresh();
    }
}
