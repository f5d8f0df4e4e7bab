using Newtonsoft.Json;

namespace Korrin.Missions;

/// A rival on the race's path who stays near the player: a little ahead if possible, and faster when behind.
public sealed class SplineRacingEnemy : SceneComponent
{
    private SplinePath? _path;
    private IUnit? _player;
    private float _length;
    private float _progress;
    private float? _playerProgress;
    private float _speed;

    /// Metres a second.
    public float BaseSpeed { get; init; } = 6;
    public float MaxSpeed { get; init; } = 14;
    public float SpeedChangeRate { get; init; } = 8;

    /// Whether the rival continues from the beginning at the end of the path, instead of waiting there.
    public bool Loop { get; init; } = true;

    /// The lead in metres from which on the rival gets no bonus to the speed.
    public float DesiredLeadDistance { get; init; } = 8;
    public float ClosePlayerSpeedBonus { get; init; } = 5;

    /// Metres behind the player at which the rival gets the full bonus for catching up.
    public float CatchUpDistance { get; init; } = 18;
    public float BehindCatchUpSpeedBonus { get; init; } = 3;
    public float RotationLerpSpeed { get; init; } = 10;

    /// The player is searched for on the whole path first, then only within this share of it before and behind the last place.
    public float LocalProjectionWindow { get; init; } = 0.12f;
    public int InitialProjectionSamples { get; init; } = 24;
    public int LocalProjectionSamples { get; init; } = 12;

    [JsonIgnore]
    public bool IsLeadingRace { get; private set; } = true;

    public void SetPath(IUnit player, SplinePath path, float startProgress)
    {
        _playerProgress = null;
        _player = player;
        _path = path;
        _progress = Normalize(startProgress);
        _speed = BaseSpeed;
        _length = MathF.Max(path.Splines[0].Length, 0.001f);
        if (path.TryAt(_progress, out var place))
            Transform.Place = place;
    }

    protected override void OnStarted()
    {
        if (Find<Animator>(In.Children) is not { } rider)
            return;
        rider.Set("IsMounted", true);
        rider.Set("MovementSpeed", 1);
    }

    protected override void OnFrame()
    {
        if (_path is not { IsAlive: true } path || _player is not { IsExist: true } player)
            return;
        var around = _playerProgress is null ? 1 : LocalProjectionWindow;
        var samples = _playerProgress is null ? InitialProjectionSamples : LocalProjectionSamples;
        _playerProgress = Nearest(path, player.Body.Position, _playerProgress ?? 0, around, samples);
        var gap = _length * (_progress - _playerProgress.Value);
        if (Loop)
            gap -= _length * MathF.Round(gap / _length);
        IsLeadingRace = gap >= 0;
        var bonus = IsLeadingRace
            ? ClosePlayerSpeedBonus * ((DesiredLeadDistance - gap) / DesiredLeadDistance).Clamped01
            : BehindCatchUpSpeedBonus * (-gap / CatchUpDistance).Clamped01;
        _speed = float.MoveTowards(_speed, MathF.Min(BaseSpeed + bonus, MaxSpeed), SpeedChangeRate * Clock.Delta);
        _progress = Normalize(_progress + _speed * Clock.Delta / _length);
        if (path.TryAt(_progress, out var place))
            Transform.Place = new(
                place.Position,
                Quaternion.Slerp(Transform.Rotation, place.Rotation, (RotationLerpSpeed * Clock.Delta).Clamped01)
            );
    }

    /// The nearest of several places on the path, so that a course may cross itself.
    private float Nearest(SplinePath path, Vector3 point, float middle, float around, int samples)
    {
        var (nearest, least) = (middle, float.MaxValue);
        for (var i = 0; i <= samples; i++)
        {
            var progress = Normalize(middle - around + 2 * around * i / samples);
            if (!path.TryAt(progress, out var place) || Vector3.DistanceSquared(place.Position, point) is var distance && distance >= least)
                continue;
            (nearest, least) = (progress, distance);
        }
        return nearest;
    }

    private float Normalize(float progress) => Loop ? progress - MathF.Floor(progress) : progress.Clamped01;
}
