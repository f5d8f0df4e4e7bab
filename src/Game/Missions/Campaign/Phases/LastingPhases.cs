namespace Korrin.Missions.Campaign;

/// Adds a companion until the mission is over or another phase removes them.
public sealed record SpawnCompanionPhaseConfig(CompanionModel Companion, SpawnPointId? InstantPoint) : IPhaseConfig;

public sealed class SpawnCompanionPhase(SpawnCompanionPhaseConfig config, ICompanionsManager companions, ISpawnPointsProvider spawnPoints)
    : FunctionPhase<SpawnCompanionPhaseConfig>(config)
{
    private IUnit? _companion;

    protected override void OnEnter()
    {
        var place = Config.InstantPoint is { } id ? spawnPoints.Get(id) : null;
        _companion = companions.Spawn(
            place is null ? Config.Companion : Config.Companion with { SpawnPosition = place.Position, SpawnRotation = place.Rotation }
        );
        Complete();
    }

    protected override Routine OnClear()
    {
        if (_companion is { IsExist: true } companion)
            companions.Destroy(companion);
        _companion = null;
        yield break;
    }
}

/// Starts bad weather, which lasts until the mission is over.
public sealed record EnableBadWeatherPhaseConfig : IPhaseConfig;

public sealed class EnableBadWeatherPhase(EnableBadWeatherPhaseConfig config, CityMood mood)
    : FunctionPhase<EnableBadWeatherPhaseConfig>(config)
{
    protected override void OnEnter()
    {
        mood.AskForBadWeather(this, true);
        Complete();
    }

    protected override Routine OnClear()
    {
        mood.LeaveWeather(this);
        yield break;
    }
}

/// Shows an ad if one is due. The mission waits until this is over, also when there was no ad.
public sealed record TryShowInterstitialPhaseConfig(InterstitialPlacementName InterstitialPlacementName) : IPhaseConfig;

public sealed class TryShowInterstitialPhase(TryShowInterstitialPhaseConfig config, IInterstitialAdsService ads)
    : FunctionPhase<TryShowInterstitialPhaseConfig>(config)
{
    protected override bool RunsByItself => true;

    protected override void OnEnter() => Show().Forget();

    private async Task Show()
    {
        await ads.TryShowAsync(Config.InterstitialPlacementName);
        Complete();
    }
}
