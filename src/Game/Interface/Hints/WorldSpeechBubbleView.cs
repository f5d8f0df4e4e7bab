namespace Korrin.UI;

/// A bubble that follows its speaker on the screen, or stays at the screen's edge, with its tail towards the speaker.
public sealed class WorldSpeechBubbleView : ComponentViewBase<WorldSpeechBubbleViewModel>
{
    private const float Epsilon = 0.0001f;

    /// How far a speaker below the screen has to move to the other side before the bubble changes sides, in shares of half the screen.
    private const float ChangesSides = 0.15f;

    /// Units from the edge of a bubble to its text.
    private const float Edge = 24;

    /// Seconds that the camera may take to reach a new speaker in a talk. The words appear only after that.
    private const float Arrival = 1;

    /// Metres from the chin to the top of the hair.
    private const float Face = 0.5f;

    /// The height of a speaker's waist as a share of the height of the chin.
    private const float Waist = 0.6f;

    /// How much nearer another free place has to be before the bubble moves to the other side of a face, as a share of its present way.
    private const float Habit = 0.5f;

    /// Seconds for which the speaker of a chat has to be hidden before the bubble disappears: walking past a lamp post takes less.
    private const float ForgetSeconds = 0.3f;
    private static readonly Layers Walls = Layers.Of("stage", "Environment", "Car");

    private readonly CoroutineContainer _alphaRoutine = new();
    private Transform? _target;
    private Vector3 _targetPosition;
    private float _chin; // metres above the target
    private bool _hasFace;
    private double _seen;
    private Vector3 _worldOffset;
    private Canvas? _canvas;
    private Vector2 _initialBubbleSize;
    private Vector2 _tailVelocity;
    private Vector2 _tailPosition;
    private float _tailAngle;
    private bool _isTailPlaced;
    private bool _isOnScreen;
    private bool _isNeedToHide;
    private Vector2 _aside;
    private HintsPopupView? _hints;
    private double _begun;

    public required LocalizedLabel TextLocalization { get; init; }

    /// Points straight down without rotation.
    public required UiBox Tail { get; init; }
    public required AbstractSpeechBubbleTailPlacementRule TailPlacementRule { get; init; }

    /// The bubble's height as a share of the canvas, at the near and at the far end of the distance range.
    public Vector2 BubbleSizePercentByDistance { get; init; } = new(0.16f, 0.09f);

    /// Metres.
    public Interval BubbleSizeDistanceRange { get; init; } = new(3, 20);
    public float HideDistance { get; init; } = 45;

    /// From this distance in metres, a passer-by's remark is no longer kept at the edge of the screen.
    public float LeaveDistance { get; init; } = 9;
    public float MoveToScreenCenterFactor { get; init; } = 0.12f;
    public float BehindScreenAlpha { get; init; } = 0.7f;
    public float ChangeAlphaDuration { get; init; } = 0.3f;

    /// Units a second in which the bubble follows its speaker; 0 follows at once.
    public float FollowSpeed { get; init; }
    public float ScreenPadding { get; init; } = 12;

    /// Units that stay free at the lower edge, for the hero's health and skills.
    public float RoomBelow { get; init; } = 290;
    public float TailBaseOffset { get; init; } = 2;

    /// Units a second in which the bubble moves out of the way of others.
    public float AsideSpeed { get; init; } = 2000;
    public bool HideTailWhenTargetBehindCamera { get; init; }
    public float TailPositionSmoothTime { get; init; } = 0.06f;

    /// Degrees a second.
    public float TailRotationSpeed { get; init; } = 720;

    /// The bubble's area, and whether its text is visible.
    public Rect Area => Rect.Around(Body.Offset, HalfSize * 2);
    public bool IsRead => IsWorking && !_isNeedToHide;

    private UiBox Body => Get<UiBox>();

    protected override void OnBind(WorldSpeechBubbleViewModel model)
    {
        Follow(
            model.TargetTransform,
            target =>
            {
                _target = target;
                _chin = target is null ? 0 : SpeechExtensions.ChinOf(target);
                _hasFace = target is not null && SpeechExtensions.FindChin(target) is not null;
                _seen = double.MinValue;
            }
        );
        Follow(model.TargetPosition, position => _targetPosition = position);
        Follow(model.Offset, offset => _worldOffset = offset);
        Follow(
            model.MessageId,
            message =>
            {
                TextLocalization.SetTermOrRawText(message);
                UpdateBubble(true);
            }
        );
    }

    protected override void OnUnbind() => _target = null;

    protected override void OnEnabled()
    {
        _canvas = Find<Canvas>(In.Parents);
        _hints = Find<HintsPopupView>(In.Parents);
        if (_initialBubbleSize == Vector2.Zero)
            _initialBubbleSize = Body.Size;
        _isTailPlaced = false;
        _begun = Clock.Now;
        SetAlpha(BehindScreenAlpha);
        UpdateBubble(true);
    }

    protected override void OnDisabled() => _alphaRoutine.Stop();

    protected override void OnLateFrame() => UpdateBubble(false);

    private void UpdateBubble(bool snap)
    {
        if (_canvas is null || !IsWorking || Graphics.MainCamera is not { } camera)
            return;
        if (_target.IsAlive)
            _targetPosition = _target.Position;
        var above = _targetPosition + _worldOffset;
        var distance = Vector3.Distance(camera.Transform.Position, above);
        if (distance > HideDistance && ViewModel is { IsTold: true })
            distance = BubbleSizeDistanceRange.Min; // a conversation stays readable from any distance
        Resize(distance);

        var body = PlaceOf(camera, above, out var isInside);
        if (isInside)
            body.Y += HalfSize.Y; // the bubble's lower edge is over the head, not its middle
        var goal = Clamp(body);
        var aside = MakeRoom(goal, snap ? goal : Body.Offset, camera) - goal;
        _aside = snap ? aside : MoveTowards(_aside, aside, AsideSpeed * Clock.RealDelta);
        // The bubble slides around readable widgets, but never across them: where it would cross one, it jumps.
        if (_hints is not null && !IsFree(goal + _aside, _hints.TakenFor(this), margin: 2 * ScreenPadding))
            _aside = aside;
        goal = Clamp(goal + _aside);
        Body.Offset = snap || !isInside || FollowSpeed <= Epsilon ? goal : MoveTowards(Body.Offset, goal, FollowSpeed * Clock.RealDelta);
        _isTailPlaced &= !snap;
        UpdateTail(PointOf(camera, _targetPosition) - Body.Offset, !isInside);
        TryChangeAlpha(
            isInside || _hints?.ViewModel is { IsThingWatched: true },
            distance > HideDistance || (isInside ? IsHidden(camera) : IsLeftBehind(distance) || IsLensComing),
            snap
        );
    }

    private bool IsLensComing => _hints?.ViewModel is { IsTalkWatched: true, IsThingWatched: false } && Clock.Now < _begun + Arrival;

    private bool IsLeftBehind(float distance) =>
        ViewModel is { IsSmallTalk: true }
        || ViewModel is { IsByTheWay: true } && (distance > LeaveDistance || _target is not { IsAlive: true, SceneObject.IsActive: true });

    private bool IsHidden(SceneCamera camera)
    {
        if (ViewModel is not { IsChat: true } || !_hasFace || camera.Sees(_targetPosition + Vector3.Up * (_chin + Face / 2), Walls))
            _seen = Clock.Now;
        return Clock.Now > _seen + ForgetSeconds;
    }

    private void Resize(float distance)
    {
        var share = float.Share(BubbleSizeDistanceRange.Min, BubbleSizeDistanceRange.Max, distance);
        var height = float.Lerp(BubbleSizePercentByDistance.X, BubbleSizePercentByDistance.Y, share) * _canvas!.Size.Y;
        var scale = height / _initialBubbleSize.Y;
        if (!float.IsFinite(scale))
            return;
        // Scales the whole bubble with its text.
        Transform.LocalScale = new(scale, scale, 1);
    }

    /// The area of the text, relative to the bubble's middle.
    private Rect Words => Rect.Around(Vector2.Zero, _initialBubbleSize).Shrink(Edge);

    private Vector2 HalfSize => _initialBubbleSize * Transform.LocalScale.X / 2 + new Vector2(ScreenPadding);

    /// Relative to the middle of the canvas, where the bubble is anchored.
    private Vector2 PointOf(SceneCamera camera, Vector3 point) => Bearing.Find(camera, point, _canvas!.Size, Body.Offset.X);

    private Vector2 PlaceOf(SceneCamera camera, Vector3 point, out bool isInside)
    {
        var place = PointOf(camera, point);
        isInside = Rect.Around(Vector2.Zero, _canvas!.Size).Contains(place);
        return isInside ? place with { X = place.X * (1 - MoveToScreenCenterFactor.Clamped01) } : OnEdge(place);
    }

    /// The bubble's place at the screen's edge: on the line from the middle of the screen towards the target. For speakers behind the hero
    /// it is at one side, where it covers no character.
    private Vector2 OnEdge(Vector2 way)
    {
        var room = Room;
        var lowest = Below - room.Y;
        if (way.LengthSquared() < Epsilon)
            return new(room.X, lowest);
        var reach = MathF.Min(
            MathF.Abs(way.X) > Epsilon ? room.X / MathF.Abs(way.X) : float.PositiveInfinity,
            MathF.Abs(way.Y) > Epsilon ? room.Y / MathF.Abs(way.Y) : float.PositiveInfinity
        );
        var place = way * reach;
        if (place.Y >= lowest)
            return place;
        // For a speaker right below, the bubble stays on its present side.
        var side = !_isOnScreen && MathF.Abs(place.X) < room.X * ChangesSides ? Body.Offset.X : way.X;
        return new(side < 0 ? -room.X : room.X, lowest);
    }

    /// In a film a voice without a face may come from the lower edge: the hero's health and skills are hidden then.
    private float Below => !_hasFace && Receding.Pace == HeroPace.Bound ? 0 : RoomBelow;

    private Vector2 Room => Vector2.Max(Vector2.Zero, _canvas!.Size / 2 - HalfSize);

    private Vector2 Clamp(Vector2 place) => Vector2.Clamp(place, new(-Room.X, MathF.Min(Below - Room.Y, Room.Y)), Room);

    /// The nearest place at which the bubble covers nothing readable and not its speaker. If there is none, it covers the speaker's body,
    /// then the face, and at last all but other bubbles.
    private Vector2 MakeRoom(Vector2 place, Vector2 now, SceneCamera camera)
    {
        if (_hints is null || !_hasFace && IsFree(place, _hints.TakenFor(this)))
            return place;
        return FindRoom(place, now, _hints.TakenFor(this, BodyAt(camera, _chin * Waist)))
            ?? FindRoom(place, now, _hints.TakenFor(this, BodyAt(camera, _chin)))
            ?? FindRoom(place, now, _hints.TakenFor(this))
            ?? FindRoom(place, now, _hints.SpeechBefore(this))
            ?? place;
    }

    /// The area of the speaker from so many metres above the ground to the hair. It is as wide as the face.
    private Rect BodyAt(SceneCamera camera, float from)
    {
        var hair = _chin + Face;
        var (lowest, highest) = (
            PointOf(camera, _targetPosition + Vector3.Up * from),
            PointOf(camera, _targetPosition + Vector3.Up * hair)
        );
        var side = new Vector2(MathF.Max(0, highest.Y - lowest.Y) * Face / (hair - from) / 2, 0);
        return new(lowest - side, highest + side);
    }

    private Vector2? FindRoom(Vector2 place, Vector2 now, IReadOnlyList<Rect> taken)
    {
        if (IsFree(place, taken))
            return place;
        var half = HalfSize;
        Vector2? best = null;
        var least = float.PositiveInfinity;
        TryColumn(place.X);
        foreach (var area in taken)
        {
            TryColumn(area.Min.X - half.X);
            TryColumn(area.Max.X + half.X);
        }
        return best;

        void TryColumn(float x)
        {
            Try(new(x, place.Y));
            foreach (var area in taken)
            {
                Try(new(x, area.Min.Y - half.Y));
                Try(new(x, area.Max.Y + half.Y));
            }
        }

        void Try(Vector2 other)
        {
            var way = Vector2.Distance(other, place) + Vector2.Distance(other, now) * Habit;
            if (way < least && Clamp(other) == other && IsFree(other, taken))
                (best, least) = (other, way);
        }
    }

    private bool IsFree(Vector2 at, IReadOnlyList<Rect> taken, float margin = 0.5f)
    {
        var own = Rect.Around(at, (HalfSize - new Vector2(margin)) * 2); // bubbles that only touch do not cover each other
        foreach (var area in taken)
            if (area.Overlaps(own))
                return false;
        return true;
    }

    private static Vector2 MoveTowards(Vector2 from, Vector2 to, float most) =>
        Vector2.Distance(from, to) <= most ? to : from + Vector2.Normalize(to - from) * most;

    private void UpdateTail(Vector2 delta, bool isBehind)
    {
        delta /= Transform.LocalScale.X;
        var isShown = !(HideTailWhenTargetBehindCamera && isBehind) && !Rect.Around(Vector2.Zero, _initialBubbleSize).Contains(delta);
        if (Tail.SceneObject.IsActive != isShown)
            Tail.SceneObject.IsActive = isShown;
        _isTailPlaced &= isShown;
        if (!isShown)
            return;

        var (attach, way) = TailPlacementRule.Evaluate(delta, _initialBubbleSize);
        var place = attach + way * TailBaseOffset;
        var angle = float.Degrees(MathF.Atan2(way.Y, way.X)) + 90;
        // The tail slides along an edge and round a corner, but never across the text.
        if (_isTailPlaced && !Words.Contains((_tailPosition + place) / 2))
        {
            var velocity = new Vector3(_tailVelocity, 0);
            var next = Vector3.Smooth(
                new(_tailPosition, 0),
                new(place, 0),
                ref velocity,
                MathF.Max(Epsilon, TailPositionSmoothTime),
                Clock.RealDelta
            );
            _tailPosition = new(next.X, next.Y);
            _tailVelocity = new(velocity.X, velocity.Y);
            var turn = MathF.IEEERemainder(angle - _tailAngle, 360);
            _tailAngle += Math.Clamp(turn, -TailRotationSpeed * Clock.RealDelta, TailRotationSpeed * Clock.RealDelta);
        }
        else
        {
            _tailPosition = place;
            _tailAngle = angle;
            _tailVelocity = Vector2.Zero;
            _isTailPlaced = true;
        }
        Tail.Offset = _tailPosition;
        Tail.Transform.LocalAngles = new(0, 0, _tailAngle);
    }

    private void TryChangeAlpha(bool isOnScreen, bool isNeedToHide, bool instant)
    {
        if (!instant && isOnScreen == _isOnScreen && isNeedToHide == _isNeedToHide)
            return;
        _isOnScreen = isOnScreen;
        _isNeedToHide = isNeedToHide;
        var target =
            isNeedToHide ? 0
            : isOnScreen ? 1
            : BehindScreenAlpha;
        _alphaRoutine.Stop();
        if (instant)
        {
            SetAlpha(target);
            return;
        }
        var from = Find<UiGroup>()?.Alpha ?? 1;
        _alphaRoutine.Start(CoroutineExtention.StartLerp(ChangeAlphaDuration, share => SetAlpha(float.Lerp(from, target, share))));
    }

    private void SetAlpha(float alpha)
    {
        if (Find<UiGroup>() is { } group)
            group.Alpha = alpha;
    }
}
