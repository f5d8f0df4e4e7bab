namespace Korrin.Common.Metagame.Core;

public interface IDistrictInfo
{
    DistrictId Id { get; }
}
