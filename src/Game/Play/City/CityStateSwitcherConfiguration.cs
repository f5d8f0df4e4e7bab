using System.Diagnostics.CodeAnalysis;

namespace Korrin.Session;

public interface ICityStateSwitcherConfiguration
{
    bool TryGet(string id, [NotNullWhen(true)] out IReadOnlyList<ICityStateSwitcherControllerConfig>? config);
}

/// Which controllers decide how the parts of the city look.
public sealed class CityStateSwitcherConfiguration : Asset, ICityStateSwitcherConfiguration
{
    public IReadOnlyList<CityStateSwitcherConfig> Switchers { get; init; } = [];

    public bool TryGet(string id, [NotNullWhen(true)] out IReadOnlyList<ICityStateSwitcherControllerConfig>? config) =>
        (config = Switchers.FirstOrDefault(switcher => switcher.Id == id)?.ControllerConfigs) is not null;
}

public sealed record CityStateSwitcherConfig(string Id, IReadOnlyList<ICityStateSwitcherControllerConfig> ControllerConfigs);

public interface ICityStateSwitcherControllerConfig;

/// Chooses the highest entry that the campaign level has reached. An entry counts from its lowest level up to, but not including, its
/// highest.
public sealed record CityStateSwitcherByLevelControllerConfig : ICityStateSwitcherControllerConfig
{
    public int MinLevelForEnable { get; init; }
    public int MaxLevelForEnable { get; init; } = int.MaxValue;
    public required IReadOnlyList<StateByLevel> StatesByLevel { get; init; }
}

public sealed record StateByLevel(string State, int Level);

public sealed record CityStateSwitcherByCampControllerConfig : ICityStateSwitcherControllerConfig
{
    public int MinLevelForEnable { get; init; }
    public int MaxLevelForEnable { get; init; } = int.MaxValue;
    public required CampSetId CampSetId { get; init; }
    public required IReadOnlyList<StateByCampProgress> StatesByCampProgress { get; init; }
}

public sealed record StateByCampProgress(string State, int CompletedCampCount);

/// Chooses by a signal of the weather: one state for good, one for bad weather.
public sealed record CityStateSwitcherBySignalControllerConfig(string EnableState, string DisableState)
    : ICityStateSwitcherControllerConfig;
