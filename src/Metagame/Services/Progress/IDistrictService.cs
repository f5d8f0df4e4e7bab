/*
 * Joins the saved state of the districts with their configuration. DistrictProvider wraps stored
 * entries in District objects, and DistrictService adds missing entries and refreshes activities.
 * RefreshDistricts has to run before a newly configured district can be found or have its
 * activities refreshed, because the provider looks only at stored entries.
 */
namespace Korrin.Common.Metagame.Services;

public interface IDistrictProvider
{
    IReadOnlyList<District> GetAllDistricts();
    District GetDistrict(DistrictId districtId);
}

public sealed class DistrictProvider(
    IGameStateStorage gameStateStorage,
    IDistrictConfiguration districtConfiguration,
    ICampaignLevelProvider campaignLevelProvider
) : IDistrictProvider
{
    public IReadOnlyList<District> GetAllDistricts() => [.. gameStateStorage.Get().DistrictSet.Districts.Select(Show)];

    public District GetDistrict(DistrictId districtId)
    {
        districtId.NotEmpty();
        // A district that is configured but has no stored entry yet ends in the exception as well.
        return gameStateStorage.Get().DistrictSet.Districts.Find(district => district.DistrictId == districtId) is { } found
            ? Show(found)
            : throw new InvalidOperationException($"Can't get district with id {districtId}");
    }

    /// <summary>
    /// Builds a new District on each call; lasting data belongs in the DistrictState behind it.
    /// </summary>
    private District Show(DistrictState state) => new(state, districtConfiguration, campaignLevelProvider);
}

/// Makes room in the saved game for the districts that are configured now.
public interface IDistrictService
{
    void RefreshDistricts();
    void RefreshActivities();
}

public sealed class DistrictService(
    IGameStateStorage gameStateStorage,
    IDistrictConfiguration districtConfiguration,
    IDistrictProvider districtProvider
) : IDistrictService
{
    public void RefreshDistricts()
    {
        var districts = gameStateStorage.Get().DistrictSet.Districts;
        // Only adds: existing entries keep their progress, and entries whose id is no longer
        // configured remain. Running it twice adds nothing the second time.
        foreach (var id in districtConfiguration.GetAllDistrictIds())
            if (!districts.Exists(district => district.DistrictId == id))
                districts.Add(new() { DistrictId = id });
        gameStateStorage.Save();
    }

    public void RefreshActivities()
    {
        foreach (var district in districtProvider.GetAllDistricts())
            district.RefreshActivities();
        // One save after the loop covers the activities of all districts.
        gameStateStorage.Save();
    }
}
