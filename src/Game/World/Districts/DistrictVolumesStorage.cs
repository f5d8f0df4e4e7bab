/*
 * Holds the district volumes that have registered themselves, and finds them by id or by position
 * with a linear search.
 */
using System.Diagnostics.CodeAnalysis;

namespace Korrin.World;

public interface IDistrictVolumesStorage
{
    void Add(IDistrictVolume districtVolume);
    void Clear();
    bool TryGet(DistrictId districtId, [NotNullWhen(true)] out IDistrictVolume? districtVolume);
    IDistrictVolume? FindByPosition(Vector3 position);
}

public sealed class DistrictVolumesStorage : IDistrictVolumesStorage
{
    private readonly List<IDistrictVolume> _volumes = [];

    public void Add(IDistrictVolume districtVolume)
    {
        // One volume per district is a rule here, because TryGet could return only the first of
        // two.
        if (_volumes.Exists(known => known.DistrictId == districtVolume.DistrictId))
            throw new ArgumentException($"The district {districtVolume.DistrictId} has two volumes.");
        _volumes.Add(districtVolume);
    }

    public void Clear() => _volumes.Clear();

    public bool TryGet(DistrictId districtId, [NotNullWhen(true)] out IDistrictVolume? districtVolume) =>
        (districtVolume = _volumes.Find(known => known.DistrictId == districtId)) is not null;

    /// <summary>
    /// Where volumes overlap, the one added first wins; null means that the point lies in none of
    /// them.
    /// </summary>
    public IDistrictVolume? FindByPosition(Vector3 position) => _volumes.Find(volume => volume.Contains(position));
}
