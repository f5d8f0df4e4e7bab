using Newtonsoft.Json;

namespace Korrin.Missions;

/// A rival on the race's path who stays near the player: a little ahead if possible, and faster when behind.
public sealed class SplineRacingEnemy : SceneComponent
{
    private SplinePath? _path;
    private IUnit? _player;
    private float _length;
    private float _progress;
    private float _speed;
    private float _zeal = 1;

    /// Metres a second.
    public float BaseSpeed { get; init; } = 6;
    public float MaxSpeed { get; init; } = 14;
    public float SpeedChangeRate { get; init; } = 8;

    /// Whether the rival continues from the beginning at the end of the path, instead of waiting there.
    public bool Loop { get; init; } = true;

    /// The lead in metres from which on the rival gets no bonus to the speed.
    public float DesiredLeadDistance { get; init; } = 8;
    public float ClosePlayerSpeedBonus { get; init; } = 5;

    /// Laps within which that bonus decreases to nothing, so that the player can overtake in the end. Null keeps it.
    public float? Stamina { get; init; }

    /// Metres behind the player at which the rival gets the full bonus for catching up.
    public float CatchUpDistance { get; init; } = 18;
    public float BehindCatchUpSpeedBonus { get; init; } = 3;
    public float RotationLerpSpeed { get; init; } = 10;

    /// Completed laps since the start.
    [JsonIgnore]
    public int Laps { get; private set; }

    [JsonIgnore]
    public bool IsLeadingRace { get; private set; } = true;

    /// Starts the race; `zeal` is the share of the usual speed.
    public void SetPath(IUnit player, SplinePath path, float startProgress, float zeal = 1)
    {
        _zeal = zeal;
        _player = player;
        _path = path;
        _progress = Normalize(startProgress);
        _speed = BaseSpeed;
        Laps = 0;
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
        path.Splines[0].Nearest(path.Transform.ToLocal(player.Body.Position), out var playerProgress);
        var gap = _length * (_progress - playerProgress);
        if (Loop)
            gap -= _length * MathF.Round(gap / _length);
        IsLeadingRace = gap >= 0;
        var freshness = Stamina is { } stamina ? (1 - (Laps + _progress) / stamina).Clamped01 : 1;
        var bonus = IsLeadingRace
            ? freshness * ClosePlayerSpeedBonus * ((DesiredLeadDistance - gap) / DesiredLeadDistance).Clamped01
            : BehindCatchUpSpeedBonus * (-gap / CatchUpDistance).Clamped01;
        _speed = float.MoveTowards(_speed, MathF.Min(BaseSpeed + bonus, MaxSpeed) * _zeal, SpeedChangeRate * Clock.Delta);
        var next = _progress + _speed * Clock.Delta / _length;
        if (next >= 1)
            Laps++;
        _progress = Normalize(next);
        if (path.TryAt(_progress, out var place))
            Transform.Place = new(
                place.Position,
                Quaternion.Slerp(Transform.Rotation, place.Rotation, (RotationLerpSpeed * Clock.Delta).Clamped01)
            );
    }

    private float Normalize(float progress) => Loop ? progress - MathF.Floor(progress) : progress.Clamped01;
}
