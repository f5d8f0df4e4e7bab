/*
 * Ties a scene object to one district of the city plan. On construction it enters itself in the
 * storage, where others find it by position or id. While its object is active, a routine checks
 * the player's position and reports the district to the updater.
 */
using Art.City;

namespace Korrin.World;

/// The area of one district.
public interface IDistrictVolume
{
    DistrictId DistrictId { get; }

    /// Works also while the volume is disabled.
    bool Contains(Vector3 point);
    void Enable();
    void Disable();
}

/// While it is enabled, it reports that the player is in the district.
public sealed class DistrictVolume : SceneComponent, IDistrictVolume
{
    private static readonly string[] Names = Enum.GetNames<Art.City.District>();
    private static readonly Wait Pause = Wait.Seconds(0.25f);

    private IDistrictIdUpdater _districtIdUpdater = null!;
    private IPlayerProvider _playerProvider = null!;

    public required DistrictId DistrictId { get; init; }

    public void Construct(IDistrictIdUpdater districtIdUpdater, IDistrictVolumesStorage volumes, IPlayerProvider playerProvider)
    {
        _districtIdUpdater = districtIdUpdater;
        _playerProvider = playerProvider;
        volumes.Add(this);
    }

    /// <summary>
    /// The plan is flat, so height is ignored. The enum value serves as an index into the names,
    /// which needs values that run from 0 without gaps.
    /// </summary>
    public bool Contains(Vector3 point) => Names[(int)Plan.DistrictAt(new(point.X, point.Z))] == DistrictId;

    public void Enable() => SceneObject.IsActive = true;

    public void Disable() => SceneObject.IsActive = false;

    protected override void OnEnabled()
    {
        StartRoutine(Watch());

        Routine Watch()
        {
            while (true)
            {
                // The wait comes first, so a report follows up to a quarter of a second after
                // entry. Repeated reports are harmless, as DistrictManager ignores an unchanged
                // district.
                yield return Pause;
                if (_playerProvider.IsUnitExist && Contains(_playerProvider.Unit!.Body.Position))
                    _districtIdUpdater.SetPlayerCurrentDistrictId(DistrictId);
            }
        }
    }
}
