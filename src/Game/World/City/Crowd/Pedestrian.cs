using Art.City;

namespace Korrin.World;

/// A pedestrian who is drawn as scenery and reacts to events nearby. Close to a hero a real unit takes over.
public sealed class Pedestrian : ISpawnAreaSegment
{
    /// Metres a second. The quickest people stroll faster than the slowest by `Brisk`.
    private const float Strolling = 1.05f;
    private const float Brisk = 0.45f;
    private const float Running = 4.6f;
    private const float Turning = 5; // radians a second
    private const float KeepRight = 0.3f; // metres from the middle of the person's way

    /// Metres to a hero in a hurry: the room that calm and frightened people make, how far they may leave their place for it, and how much
    /// farther the hero has to be before they return.
    private const float ArmsLength = 0.75f;
    private const float BlowsLength = 1.8f;
    private const float Yielding = 1.25f;
    private const float Doubt = 0.1f;

    /// Metres to the hero within which people become afraid of a fight, stay afraid or cheer, stop for the hero, and turn their heads.
    private const float FleeWithin = 15;
    private const float WatchWithin = 40;
    private const float NoticeWithin = 11;
    private const float LookWithin = 9;

    /// Metres: the shortest way on which people stroll, and the greatest distance from which they walk back to it.
    private const float LeastStroll = 4;
    private const float FarFromHome = 60;
    private const float LongestCrossing = 18; // seconds

    /// Metres.
    private const float KerbHeight = 0.15f;
    private const float KerbWidth = 0.7f;

    private readonly Passerby _who;
    private readonly Vector3 _ahead;
    private readonly float _whim; // from 0 to 1
    private readonly SceneryMover _body;

    /// A bag or a balloon; without one the body itself.
    private readonly SceneryMover _belongings;
    private readonly Vector4? _leftArm;
    private readonly Gestures _gestures;

    private CrowdMood _mood;
    private double _moodUntil;
    private Vector3 _place;
    private Vector3 _pushed;
    private Vector3 _away;
    private float _along;
    private float _aside;
    private float _speed;
    private float _heading;
    private float _steps;
    private float _gait;
    private float _look;
    private int _way = 1;
    private bool _isLeaving;

    /// People without a kind are never replaced by a real unit.
    public Pedestrian(Passerby who, CityCrowdUnitConfiguration? kind = null)
    {
        if (kind?.Painted is { } look)
            who = who with { Body = look.Body, Tint = look.Tint, Size = look.Size };
        _who = who;
        Kind = kind;
        _whim = MathF.Abs(who.At.X * 7.31f + who.At.Z * 4.17f) % 1;
        _ahead = new(MathF.Sin(who.Heading), 0, MathF.Cos(who.Heading));
        _place = who.At;
        _heading = who.Heading;
        _steps = _whim * 40;
        _aside = KeepRight;
        _body = new()
        {
            Thing = who.Body.Name,
            Seat = Gestures.SeatOf(who),
            Tint = who.Tint,
            Size = who.Size,
        };
        _gestures = new(who, _whim, ownsUmbrella: kind is null);
        var isGoing = who.Pastime is Pastime.Walk or Pastime.Cross && kind is null;
        (_belongings, _leftArm) =
            isGoing && _whim % 0.25f < 0.07f ? (_gestures.Carry(People.Bag), Poses.BagArm)
            : isGoing && _whim % 0.25f < 0.09f ? (_gestures.Carry(People.Balloon), Poses.BalloonArm)
            : (_body, (Vector4?)null);
    }

    public Vector3 Position => _place + _away;

    /// Degrees.
    public float Heading => float.Degrees(_heading);
    public CityCrowdUnitConfiguration? Kind { get; }

    /// The real unit that has taken over; null if there is none.
    public CityCrowdUnit? Double { get; set; }

    /// Whether the person is hidden because they are too close to the camera.
    public bool IsAtLens { get; set; }

    /// The grid cell of the person's place.
    public GridCell? Cell { get; set; }

    /// A fixed random value from 0 to 1 that makes people differ from each other.
    public float Whim => _whim;
    public float Pace => 0.9f + _whim * 0.4f;
    public bool IsStrolling => _who.Pastime == Pastime.Walk && _who.Way > LeastStroll;
    public bool IsLoitering => _who.Pastime == Pastime.Stand;
    public bool IsInCompany => _who.Pastime == Pastime.Chat;
    public bool IsSeated => _who.Pastime == Pastime.Sit;

    /// Whether the person stays seated whatever happens, also while the hero talks to them.
    public bool KeepsSeat => IsSeated && _who.IsRegular;

    /// Degrees.
    public float HomeHeading => float.Degrees(_who.Heading);

    Vector3 ISpawnAreaSegment.SquareCenter => Position;
    bool ISpawnAreaSegment.IsEnabled => Kind is not null && Double is null;

    /// The farther end of the person's way, or their fixed place.
    public Vector3 NextGoal(Vector3 from)
    {
        var end = _who.At + _ahead * _who.Way;
        return IsStrolling && Vector3.DistanceSquared(from, end) > Vector3.DistanceSquared(from, _who.At) ? end : _who.At;
    }

    public bool IsTheirTurn(int round) => _gestures.IsTheirTurn(round);

    /// Returns to the person's way from the place where the real unit has left them.
    public void GoOnFrom(Vector3 position, float heading)
    {
        if (IsStrolling)
            _along = Math.Clamp(Vector3.Dot(position - _who.At, _ahead), 0, _who.Way);
        _place = IsStrolling ? _who.At + _ahead * _along : _who.At;
        _away = Vector3.Distance(position, _place) < FarFromHome ? position - _place : default;
        _heading = float.Radians(heading);
        _pushed = default;
        _aside = 0;
        _speed = 0;
    }

    /// Updates the person once for this many frames. The movement is spread over those frames.
    public void Live(float delta, double now, in Commotion commotion, int updates = 1)
    {
        delta *= updates;
        if (Double is { IsThere: true } real)
        {
            _place = real.Position;
            _away = default;
            return;
        }
        var toHero = commotion.Place - _place;
        var far = commotion.HasHero ? toHero.Length() : float.MaxValue;
        Feel(now, commotion, far);
        var towards = _who.Heading;
        if (_away != default)
            towards = GoHome(delta);
        else if (_who.Pastime == Pastime.Cross)
            towards = Cross(now);
        else if (_who.Pastime == Pastime.Walk)
            towards = Stroll(delta, toHero, far);
        if (!_isLeaving && _mood != CrowdMood.Calm && !IsSeated && _who.Pastime != Pastime.Cross)
            towards = MathF.Atan2(toHero.X, toHero.Z);
        var turn = MathF.IEEERemainder(towards - _heading, MathF.Tau);
        _heading += Math.Clamp(turn, -Turning * delta, Turning * delta);

        StepAside(delta, toHero, far);
        Hold(delta, now, commotion, toHero, far);
        var place = Position + _pushed;
        _body.MoveTo(place, _heading, updates);
        if (_belongings != _body)
            _belongings.MoveTo(place, _heading, updates);
        _gestures.InHand?.MoveTo(place, _heading, updates);
    }

    public void Show(List<SceneryMover> seen)
    {
        if (Double is { IsThere: true })
            return;
        seen.Add(_body);
        if (_belongings != _body)
            seen.Add(_belongings);
        if (_gestures.InHand is { } thing)
            seen.Add(thing);
    }

    private void Feel(double now, in Commotion commotion, float far)
    {
        var was = _mood;
        if (commotion.IsFight && far < (was == CrowdMood.Afraid ? WatchWithin : FleeWithin + _whim * 8))
            _mood = CrowdMood.Afraid;
        else if (commotion.IsWon(now) && far < WatchWithin)
            _mood = CrowdMood.Glad;
        else if (was is CrowdMood.Afraid or CrowdMood.Glad)
            _mood = CrowdMood.Calm;
        else if (was == CrowdMood.Curious && now > _moodUntil)
        {
            _mood = CrowdMood.Calm;
            _moodUntil = now + 25 + _whim * 60;
        }
        else if (was == CrowdMood.Calm && far < NoticeWithin && now > _moodUntil && !IsSeated && _who.Pastime != Pastime.Cross)
        {
            // Only half of the people stop for the hero.
            var stops = (_whim * 31 + (float)now * 0.37f) % 1 < 0.5f;
            _mood = stops ? CrowdMood.Curious : CrowdMood.Calm;
            _moodUntil = now + (stops ? 3 + _whim * 2.5f : 12);
        }
        if (was != _mood)
            _gestures.Change();
    }

    /// Moves to and fro on the person's way; during a fight away from it, as far as the way leads. Returns the wanted heading.
    private float Stroll(float delta, Vector3 toHero, float far)
    {
        var wanted = _mood == CrowdMood.Calm ? Strolling + _whim * Brisk : 0;
        if (_mood == CrowdMood.Afraid && far < WatchWithin * 0.8f)
        {
            _way = Vector3.Dot(toHero, _ahead) > 0 ? -1 : 1;
            wanted = Running;
        }
        if (_way > 0 ? _along >= _who.Way : _along <= 0)
        {
            if (_mood == CrowdMood.Calm)
                _way = -_way;
            else
                wanted = 0;
        }
        _isLeaving = wanted > 0;
        var towards = _who.Heading + (_way > 0 ? 0 : MathF.PI);
        // Slows down while the person still has to turn, so that nobody walks backwards.
        wanted *= Math.Max(MathF.Cos(towards - _heading), 0);
        _speed = float.MoveTowards(_speed, wanted, (wanted > _speed ? 6 : 9) * delta);
        _along = Math.Clamp(_along + _way * _speed * delta, 0, _who.Way);
        _aside = float.MoveTowards(_aside, _way * KeepRight, _speed * 0.35f * delta);
        _steps += _speed * delta / _who.Size;
        _place = _who.At + _ahead * _along + new Vector3(_ahead.Z, 0, -_ahead.X) * _aside;
        return towards;
    }

    private float GoHome(float delta)
    {
        var towards = MathF.Atan2(-_away.X, -_away.Z);
        _speed = Strolling + _whim * Brisk;
        _isLeaving = true;
        _steps += _speed * delta / _who.Size;
        _away = Vector3.MoveTowards(_away, default, _speed * delta);
        if (_away == default)
        {
            _speed = 0;
            _isLeaving = false;
        }
        return towards;
    }

    /// Crosses the road in time with the traffic lights.
    private float Cross(double now)
    {
        var speed = Math.Max(Strolling + _whim * Brisk, _who.Way / LongestCrossing);
        var moment = (float)((now + 2 * Crossing.Cycle - _who.Since) % (2 * Crossing.Cycle));
        var isBack = moment >= Crossing.Cycle;
        var gone = Math.Min((isBack ? moment - Crossing.Cycle : moment) * speed, _who.Way);
        var isThere = gone >= _who.Way;
        _speed = isThere ? 0 : speed;
        if (!isThere)
            _steps = gone / _who.Size;
        _place =
            _who.At
            + _ahead * (isBack ? _who.Way - gone : gone)
            + Vector3.UnitY * (KerbHeight * Math.Clamp(2 - Math.Min(gone, _who.Way - gone) / KerbWidth, 0, 1));
        return _who.Heading + (isBack ? MathF.PI : 0) + (isThere ? MathF.PI : 0);
    }

    /// Makes room for heroes in a hurry. A frightened person backs away with the hands before the face.
    private void StepAside(float delta, Vector3 toHero, float far)
    {
        var flat = (toHero - _pushed).Flat;
        var near = flat.Length();
        var room = _mood == CrowdMood.Afraid ? BlowsLength : ArmsLength;
        if (far < room + Yielding && near < room && !IsSeated)
            _pushed -= (near > 0.05f ? flat / near : _ahead) * MathF.Max(ArmsLength - near, MathF.Min(room - near, Running * delta));
        else if (_pushed != default && near > room + Doubt)
            _pushed = Vector3.MoveTowards(_pushed, default, delta * 0.8f);
    }

    private void Hold(float delta, double now, in Commotion commotion, Vector3 toHero, float far)
    {
        var pose = _gestures.Live(delta, now, _mood, far < FleeWithin, commotion.IsNight);
        _gait = float.MoveTowards(_gait, Math.Min(_speed * 1.5f, 1), 5 * delta);
        if (_gait > 0)
            pose = SceneryPose.Lerp(pose, _speed > 2.4f ? Poses.Run(_steps) : Poses.Walk(_steps), _gait);
        if (_leftArm is { } arm && _mood != CrowdMood.Glad)
            pose = pose with { Left = arm };
        if (_gestures.IsUnderUmbrella)
            pose = pose with { Right = Poses.UmbrellaArm };

        var wanted =
            far < LookWithin ? Math.Clamp(MathF.IEEERemainder(MathF.Atan2(toHero.X, toHero.Z) - _heading, MathF.Tau), -1.1f, 1.1f) : 0;
        _look = float.MoveTowards(_look, wanted, 3.5f * delta);
        _body.Pose = pose with { Trunk = pose.Trunk with { W = pose.Trunk.W + _look } };
        if (_belongings != _body)
            _belongings.Pose = pose;
        _gestures.InHand?.Pose = pose;
    }
}
