/*
 * Offers each metric to all districts and asks for a save for each one that counted it. Several
 * requests still make one write, at the end of the frame.
 */
namespace Korrin.Common.Metagame.Services;

/// Counts for each district what is done there.
public sealed class DistrictActivityMetricConsumer(IDistrictProvider districtProvider, IGameStateStorage gameStateStorage)
    : IGameMetricConsumer
{
    public void ConsumeMetric(IGameMetric metric)
    {
        foreach (var district in districtProvider.GetAllDistricts())
            if (district.ConsumeMetric(metric))
                gameStateStorage.Save();
    }
}
