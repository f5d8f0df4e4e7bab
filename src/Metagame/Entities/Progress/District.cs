/*
 * Counts what the player does in one district and tells whether it is open at the current campaign
 * level. Metrics pass to the activity counters only if they belong to this district.
 * RefreshActivities has to run before AllActivities is first read, because a configured activity
 * without saved state makes First throw.
 */
namespace Korrin.Common.Metagame.Entities;

/// A part of the city, and what the player has done there.
public sealed class District(
    DistrictState state,
    IDistrictConfiguration districtConfiguration,
    ICampaignLevelProvider campaignLevelProvider
)
{
    private IReadOnlyList<IProgressionCounter>? _allActivities;

    public DistrictId DistrictId => state.DistrictId;
    public bool IsUnlocked => campaignLevelProvider.CurrentLevel >= districtConfiguration.GetCampaignLevelRequiredForUnlock(DistrictId);

    /// <summary>
    /// Built once and then kept. The reward of 0 means that activities count deeds but earn no
    /// experience.
    /// </summary>
    public IReadOnlyList<IProgressionCounter> AllActivities =>
        _allActivities ??= [
            .. districtConfiguration
                .GetAllActivities(DistrictId)
                .Select(activity =>
                    ProgressionCounterFactoryHelper.Create(state.Counters.First(saved => saved.Id == activity.Id), activity, 0)
                ),
        ];

    public bool ConsumeMetric(IGameMetric metric)
    {
        AssertUtils.NotNull(metric, nameof(metric));
        if (metric is not IDistrictGameMetric deed || deed.DistrictId != DistrictId)
            return false;
        var isCounted = false;
        foreach (var activity in AllActivities)
            isCounted |= activity.ConsumeMetric(metric, out _);
        return isCounted;
    }

    public void RefreshActivities()
    {
        foreach (var activity in districtConfiguration.GetAllActivities(DistrictId))
            if (!state.Counters.Exists(saved => saved.Id == activity.Id))
                state.Counters.Add(new() { Id = activity.Id });
    }
}

/// The player has walked over a border.
public sealed record PlayerDistrictChangedSignal(DistrictId? NewDistrictId, DistrictId? PreviousDistrictId);
