/*
 * Draws a two-point ribbon from the weapon to its aim point while it is switched on, with an
 * optional marker object at the end. Switching it on starts a coroutine that widens the ribbon,
 * and each late frame then asks GetLaserHit for the end point. That comes from the target getter
 * if one is set, otherwise from a physics cast. OnCreated has to run before the first switch-on,
 * because it stores the full width that the widening scales.
 */
using Newtonsoft.Json;

namespace Korrin.Units.CoreUnit.Combat;

/// The line from a gun to its target. It does no damage.
public sealed class WeaponLaser : SceneComponent
{
    /// Metres that the line continues into the body that it hits.
    private const float IntoBody = 0.25f;
    private static readonly Layers HitLayers = Layers.Of("Player", "SkillUsing");

    /// <summary>
    /// Reused by each cast to avoid an allocation per frame; a cast reports at most eight hits.
    /// </summary>
    private readonly Hit[] _raycastHits = new Hit[8];
    private readonly CoroutineContainer _growing = new();
    private float _lineWidth;
    private Func<Vector3>? _targetPositionGetter;

    public required Ribbon Laser { get; init; }
    public Transform? LaserEndPointObject { get; init; }

    /// Metres when there is no target.
    public float MaxDistance { get; set; } = 100;

    /// Seconds until the line has its full width.
    public float ShowDuration { get; init; } = 0.1f;

    [JsonIgnore]
    public bool IsEnabled
    {
        get;
        set
        {
            // Setting the same value again must not restart the widening.
            if (field == value)
                return;
            field = value;
            Laser.IsOn = value;
            LaserEndPointObject?.SceneObject.IsActive = value;
            if (value)
                _growing.Start(CoroutineExtention.StartLerp(ShowDuration, share => Laser.Width = share * _lineWidth));
        }
    }

    public void SetMaxDistance(float newMaxDistance) => MaxDistance = newMaxDistance;

    public void SetTargetPositionGetter(Func<Vector3>? getter) => _targetPositionGetter = getter;

    public Vector3 GetLaserHit(float maxDistance)
    {
        // A getter overrides the cast, and maxDistance does not limit its result.
        if (_targetPositionGetter is { } target)
            return target();
        // Reads only the entries that this cast has filled; those after them may be left from an
        // earlier one.
        foreach (
            var hit in _raycastHits.AsSpan(
                0,
                Physics.Cast(new(Transform.Position, Transform.Forward), maxDistance, HitLayers, _raycastHits)
            )
        )
            if (hit.Collider?.SceneObject.Tag == "Player")
                return hit.Point + Transform.Forward * IntoBody;
        return Transform.Position + Transform.Forward * maxDistance;
    }

    protected override void OnCreated()
    {
        _lineWidth = Laser.Width;
        Laser.IsOn = false;
        Laser.Count = 2;
    }

    protected override void OnLateFrame()
    {
        if (!IsEnabled)
            return;
        var end = GetLaserHit(MaxDistance);
        Laser.SetPoint(0, Transform.Position);
        Laser.SetPoint(1, end);
        LaserEndPointObject?.Position = end;
    }

    protected override void OnGone() => _growing.Stop();
}
