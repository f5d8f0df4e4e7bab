namespace Korrin.World;

/// Beams of light over places worth going to, in the colour of the marks there. The farther away, the higher they are.
public interface IBeaconService
{
    /// Shows a beam. There is one for each type and position.
    void TurnOn(IndicatorType indicatorType, Vector3 position);
    void TurnOff(IndicatorType indicatorType, Vector3 position);
    void TurnOff(IndicatorType indicatorType);
}

public interface IBeaconCheatOption
{
    void TurnOffAllBeacons();
}

/// Settings for beams of light.
public sealed class BeaconConfiguration : Asset
{
    public required SceneObject BeaconPrefab { get; init; }
    public IReadOnlyList<IndicatorType> ExcludeFromMissions { get; init; } = [];

    public IReadOnlyList<BeaconConfig> BeaconConfigs { get; init; } = [];

    public BeaconConfig GetBeaconInfo(IndicatorType indicatorType) =>
        BeaconConfigs.FirstOrDefault(config => config.IndicatorType == indicatorType) ?? new();
}

public sealed record BeaconConfig
{
    public IndicatorType IndicatorType { get; init; }

    /// Distance between the player and the beam in metres.
    public float MinDistance { get; init; } = 12;
    public float MaxDistance { get; init; } = 300;

    /// Height of the lowest beam in metres; below 0.01 it is invisible.
    public float MinHeight { get; init; }
    public float MaxHeight { get; init; } = 60;

    /// The share of the greatest height for each share of the distance. That share is calculated from squared distances.
    public Curve AltitudeCurve { get; init; } = Curve.Line(0, 0, 1, 1);
}

/// A beam of light, which is higher the farther away the player is.
public sealed class Beacon : SceneComponent
{
    private const float Epsilone = 0.01f;

    /// Height in metres below which the beam is also narrower. Otherwise it would look like a bar that floats above the ground.
    private const float Slim = 8;

    private IPlayerProvider _playerProvider = null!;

    public required Transform BeaconTransform { get; init; }
    public BeaconConfig Config { get; private set; } = new();

    public void Construct(IPlayerProvider playerProvider) => _playerProvider = playerProvider;

    public void SetInfo(BeaconConfig config, Color color)
    {
        Config = config;
        foreach (var light in FindAll<Billboard>(In.AllChildren))
            light.Color = color;
    }

    protected override void OnFrame()
    {
        if (_playerProvider.Unit is not { } player)
            return;
        var least = Config.MinDistance;
        var range = Config.MaxDistance - Config.MinDistance;
        var share = (Vector3.DistanceSquared(player.Body.Position, Transform.Position) - least * least) / (range * range);
        var height = Config.MinHeight + MathF.Max(0, Config.AltitudeCurve.At(share) * Config.MaxHeight);
        BeaconTransform.SceneObject.IsActive = height > Epsilone;
        var width = MathF.Min(height / Slim, 1);
        BeaconTransform.LocalScale = new(width, height, width);
    }
}

public sealed class BeaconService(BeaconConfiguration configuration, IndicatorSetConfig indicators, IGameObjectFactory gameObjectFactory)
    : IBeaconService,
        IBeaconCheatOption
{
    private readonly Dictionary<(IndicatorType Type, Vector3 Position), Beacon> _activeBeacons = [];
    private readonly Stack<Beacon> _beaconsPool = [];

    public void TurnOn(IndicatorType indicatorType, Vector3 position)
    {
        if (configuration.ExcludeFromMissions.Contains(indicatorType))
            return;
        if (!_activeBeacons.TryGetValue((indicatorType, position), out var beacon))
            _activeBeacons[(indicatorType, position)] = beacon = GetBeacon();
        beacon.Transform.Position = position;
        beacon.SetInfo(configuration.GetBeaconInfo(indicatorType), indicators.Get(indicatorType).IconColor);
        beacon.SceneObject.IsActive = true;
    }

    public void TurnOff(IndicatorType indicatorType, Vector3 position)
    {
        if (_activeBeacons.Remove((indicatorType, position), out var beacon))
            PutBack(beacon);
    }

    public void TurnOff(IndicatorType indicatorType) => TurnOffAll(key => key.Type == indicatorType);

    public void TurnOffAllBeacons() => TurnOffAll(_ => true);

    private void TurnOffAll(Func<(IndicatorType Type, Vector3 Position), bool> isMeant)
    {
        foreach (var key in _activeBeacons.Keys.Where(isMeant).ToArray())
            TurnOff(key.Type, key.Position);
    }

    private Beacon GetBeacon()
    {
        if (_beaconsPool.TryPop(out var beacon) && beacon.IsAlive)
            return beacon;
        var made = gameObjectFactory.Instantiate(configuration.BeaconPrefab);
        made.KeepAcrossScenes();
        return made.Get<Beacon>();
    }

    private void PutBack(Beacon beacon)
    {
        if (!beacon.IsAlive)
            return;
        beacon.SceneObject.IsActive = false;
        _beaconsPool.Push(beacon);
    }
}
