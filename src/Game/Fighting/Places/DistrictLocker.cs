using System.Diagnostics.CodeAnalysis;
using Newtonsoft.Json;

namespace Korrin.World;

/// Keeps the player out of a district.
public interface IDistrictLocker
{
    DistrictId DistrictId { get; }

    /// Whether a point is locked. Always false while the locker is off.
    bool Contains(Vector3 point);
    void Enable();
    void Disable();
}

/// A curtain of salt all around a district that is still closed.
public sealed class DistrictLocker : SceneComponent, IDistrictLocker
{
    private bool _isClosed;
    private bool _isCrumbling;

    public required DistrictId DistrictId { get; init; }
    public required float Radius { get; init; }

    [JsonIgnore]
    public Vector3 Center => Transform.Position;

    public void Construct(IDistrictLockersStorage lockers)
    {
        lockers.Add(this);
        Disable();
    }

    public bool Contains(Vector3 point) =>
        _isClosed && SceneObject.IsActiveInScene && Vector3.DistanceSquared(point, Center) <= Radius * Radius;

    public void Enable()
    {
        SceneObject.IsActive = _isClosed = true;
        _isCrumbling = false;
        Find<DissolveEffectElement>()?.Restore();
    }

    /// Opens the district. A closed curtain dissolves slowly; one that was never closed is only switched off.
    public void Disable()
    {
        var wasClosed = _isClosed;
        _isClosed = false;
        if (wasClosed && Find<DissolveEffectElement>() is { } salt)
        {
            _isCrumbling = true;
            salt.StartDissolve();
        }
        else if (!_isCrumbling)
            SceneObject.IsActive = false;
    }
}

public interface IDistrictLockersStorage
{
    void Add(IDistrictLocker districtLocker);
    void Clear();
    bool TryGet(DistrictId districtId, [NotNullWhen(true)] out IDistrictLocker? districtLocker);
    bool IsInsideAnyLocker(Vector3 point);
}

public sealed class DistrictLockersStorage : IDistrictLockersStorage
{
    private readonly Dictionary<DistrictId, IDistrictLocker> _districtLockers = [];

    public void Add(IDistrictLocker districtLocker) => _districtLockers.Add(districtLocker.DistrictId, districtLocker);

    public void Clear() => _districtLockers.Clear();

    public bool TryGet(DistrictId districtId, [NotNullWhen(true)] out IDistrictLocker? districtLocker) =>
        _districtLockers.TryGetValue(districtId, out districtLocker);

    public bool IsInsideAnyLocker(Vector3 point)
    {
        foreach (var locker in _districtLockers.Values)
            if (locker.Contains(point))
                return true;
        return false;
    }
}
