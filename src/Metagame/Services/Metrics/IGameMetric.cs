namespace Korrin.Common.Metagame.Services;

/// One thing that the player did and that counts somewhere.
public interface IGameMetric;

/// A deed that happened in a district.
public interface IDistrictGameMetric : IGameMetric
{
    DistrictId? DistrictId { get; }
}
