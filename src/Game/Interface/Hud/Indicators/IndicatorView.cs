namespace Korrin.UI;

public sealed class IndicatorView : ComponentViewBase<IndicatorViewModel>
{
    /// The share of the way to its place that a mark has left after a sixtieth of a second.
    private const float LeftAfterFrame = 0.1f;
    private const float FramesASecond = 60;

    private const float LeastDistanceChange = 0.1f;

    /// Units at the upper edge that belong to the buttons: what is seen behind them is marked as if it were out of sight.
    private const float Buttons = 150;

    /// Marks that find room above each other.
    private const int MostAtSide = 5;

    /// Units aside, and up or down, within which one mark in the picture lies on another or on its distance.
    private static readonly Vector2 Apart = new(84, 96);

    /// Metres within which two marks are one to whoever looks.
    private const float SameSpot = 6;

    /// What a mark covers with its distance, from its middle, and how far its arrow reaches.
    private static readonly Rect Extent = new(new(-50, -66), new(50, 38));
    private const float ArrowReach = 92;

    /// Units that a written distance takes.
    private static readonly Vector2 Writing = new(90, 30);

    /// Metres from a hero's feet to a mark above his head, and the units on which a mark climbs there.
    private const float OverHead = 2.45f;
    private const float Slope = 110;

    /// Metres behind a hero, and above or below his feet, within which something lies at his heels, and over which that begins to count.
    private static readonly Vector2 Heels = new(6, 2.5f);
    private static readonly Vector2 HeelsBegin = new(3, 0.5f);

    /// Half heights of the picture within which a mark stands straight above or below its target; farther off it leans to the middle.
    private const float Straight = 3;

    private Canvas? _canvas;
    private FreeRoom? _room;
    private Transform? _target;
    private Transform? _playerTransform;
    private Vector2 _screenOffset;
    private bool _isHidden;
    private bool _isNew;
    private float _cachedDistance;

    /// Where the mark waits at the edge; none while it stands over its target.
    private Vector2? _waitsAt;

    /// Where it stands in the picture, if it is seen there.
    private Vector2? _standsAt;

    public required UiGroup Group { get; init; }
    public required UiBox Root { get; init; }
    public required Picture Icon { get; init; }
    public required UiGraphic Highlight { get; init; }

    /// Takes the place of the highlight for marks that name a picture for it.
    public required Picture HighlightPicture { get; init; }
    public required ClipPlayer HighlightAnimation { get; init; }
    public required ClipPlayer AppearAnimation { get; init; }
    public required ClipPlayer IconAnimation { get; init; }
    public required Label DistanceLabel { get; init; }
    public required Label TimerLabel { get; init; }

    /// The arrow; it points up when it is not turned.
    public required Transform DirectionArrow { get; init; }
    public required UiGraphic ArrowImage { get; init; }

    /// Room that an indicator at the edge needs.
    public Vector2 IconSize { get; init; } = new(110);

    /// Shrinks and shifts the ellipse within which indicators stay: above and below are the buttons, the hero's health and his skills.
    public Vector2 EllipseOffset { get; init; } = new(60, 190);
    public Vector2 ScreenBoundsOffset { get; init; } = new(0, 40);

    protected override void OnBind(IndicatorViewModel model)
    {
        _isNew = true;
        _cachedDistance = 0;
        Follow(model.Icon, icon => Icon.Sprite = icon ?? Icon.Sprite);
        Follow(
            model.HighlightIcon,
            icon =>
            {
                HighlightPicture.Sprite = icon;
                HighlightPicture.IsOn = icon is not null;
                Highlight.IsOn = icon is null;
            }
        );
        Follow(
            model.IsHidden,
            isHidden =>
            {
                _isHidden = isHidden;
                SetAlpha(isHidden ? 0 : 1);
            }
        );
        Follow(model.PlayerTransform, player => _playerTransform = player);
        Follow(model.Target, target => _target = target);
        Follow(model.Offset, offset => _screenOffset = offset);
        Follow(model.ShowDistance, isShown => DistanceLabel.SceneObject.IsActive = isShown);
        Follow(model.ShowTimer, isShown => TimerLabel.SceneObject.IsActive = isShown);
        Follow(model.HighlightAnimation, clip => HighlightAnimation.Clips = clip is null ? HighlightAnimation.Clips : [clip]);
        Follow(model.IconAnimation, clip => IconAnimation.Clips = clip is null ? IconAnimation.Clips : [clip]);
        Follow(model.HighlightColor, color => Highlight.Color = HighlightPicture.Color = color);
        Follow(model.ArrowColor, color => ArrowImage.Color = color);
        Follow(model.IconColor, color => Icon.Color = color);
        Follow(model.DistancePosition, position => DistanceLabel.Box.Offset = position);
        Follow(
            model.PlayAppearAnimation,
            plays =>
            {
                if (plays)
                    AppearAnimation.Play();
                else
                    AppearAnimation.Stop();
            }
        );
        Follow(model.PlayIconAnimation, plays => PlayOrRest(IconAnimation, plays));
        Follow(model.PlayHighlightAnimation, plays => PlayOrRest(HighlightAnimation, plays));
        Follow(model.RootOffset, offset => Root.Offset = offset);
        Follow(model.ScaleMultiplier, scale => Root.Transform.LocalScale = new(scale));
        Obey(model.TryChangeVisibility, TryChangeVisibility);
        Texts.LanguageChanged += ForgetDistance;
        OnUnbinding(() => Texts.LanguageChanged -= ForgetDistance);

        void ForgetDistance() => _cachedDistance = 0;
    }

    protected override void OnUnbind()
    {
        _playerTransform = null;
        _target = null;
    }

    protected override void OnEnabled()
    {
        _canvas = Find<Canvas>(In.Parents);
        _room = Find<IndicatorsPopupView>(In.Parents)?.Room;
        if (ViewModel?.Leads == false)
            Transform.SiblingIndex = 0; // what comes later is drawn over it
        if (!_isHidden && ViewModel?.PlayHighlightAnimation.Value == true)
            HighlightAnimation.Play();
        StartRoutine(FollowTarget());
    }

    /// Follows the target once the camera stands.
    private Routine FollowTarget()
    {
        while (true)
        {
            yield return Wait.EndOfFrame;
            Place();
        }
    }

    private void Place()
    {
        if (
            ViewModel is not { } model
            || _isHidden
            || !_target.IsAlive
            || !_canvas.IsAlive
            || Graphics.MainCamera is not { IsAlive: true } camera
        )
            return;
        Switch(Root.SceneObject, !IsCovered(_target.Position));
        var half = _canvas.Size / 2;
        var point = Bearing.Find(camera, _target.Position + new Vector3(_screenOffset, 0), _canvas.Size, _waitsAt?.X ?? 0);
        var isOnScreen = point.X >= -half.X && point.X < half.X && point.Y >= -half.Y && point.Y < half.Y - Buttons;
        point = isOnScreen ? OverHero(point, camera) : AtHeels(point, _target.Position, camera);
        var goal = InEllipse(point, half);
        var waits = !isOnScreen || goal != point;
        var way = point - goal * 0.9f; // never quite nothing
        var arrow = isOnScreen || !model.ShowArrow.Value ? default : Vector2.Normalize(way) * ArrowReach;
        var extent = new Rect(Vector2.Min(Extent.Min, arrow), Vector2.Max(Extent.Max, arrow));
        if (!waits)
            goal.Y += _room?.FindWayOffBoards(new(goal + extent.Min, goal + extent.Max)) ?? 0;
        goal.Y += _room?.FindWay(new(goal + extent.Min, goal + extent.Max)) ?? 0;
        goal = waits ? MakeWay(goal, extent, model.Leads, half) : Climb(goal, model.Leads, half);
        _waitsAt = waits ? goal : null;
        _standsAt = !waits && Group.Alpha > 0 && Root.SceneObject.IsActive ? goal : null;
        var box = Get<UiBox>();
        box.Offset = _isNew ? goal : Vector2.Lerp(box.Offset, goal, 1 - MathF.Pow(LeftAfterFrame, Clock.Delta * FramesASecond));
        _isNew = false;
        Switch(DirectionArrow.SceneObject, !isOnScreen && model.ShowArrow.Value);
        Switch(Icon.SceneObject, isOnScreen || model.ShowIconOffscreen);
        if (!isOnScreen)
            DirectionArrow.LocalAngles = new(0, 0, AngleOf(way) - 90);
        if (model.ShowTimer.Value)
            Count(model);
        if (model.ShowDistance.Value)
            ProcessDistance(model, isOnScreen);
        if (model.OnlyOffScreen)
            SetAlpha(isOnScreen ? 0 : 1);
    }

    /// What is just behind the hero is below, by the way over the ground: so near the camera, a mark that floats would lead upwards.
    private Vector2 AtHeels(Vector2 point, Vector3 place, SceneCamera camera)
    {
        if (!_playerTransform.IsAlive)
            return point;
        var offset = place - _playerTransform.Position;
        var way = Bearing.OverGround(camera.Transform, offset);
        var near = Vector2.One - (new Vector2(way.Length(), MathF.Abs(offset.Y)) - Heels) / HeelsBegin;
        var share = near.X.Clamped01 * near.Y.Clamped01 * (-way.Y).Clamped01;
        return share > 0 ? Bearing.Towards(Vector2.Lerp(Vector2.Normalize(point), Vector2.Normalize(way), share)) : point;
    }

    /// While nothing presses, marks stand over the hero's head, not before it.
    private Vector2 OverHero(Vector2 point, SceneCamera camera)
    {
        if (Receding.Pace != HeroPace.Calm || !_playerTransform.IsAlive)
            return point;
        var view = camera.ToView(_playerTransform.Position + Vector3.Up * OverHead);
        var head = (new Vector2(view.X, view.Y) - new Vector2(0.5f)) * _canvas!.Size;
        var missing = MathF.Min(head.Y, _canvas.Size.Y / 2 - Buttons) - point.Y;
        var share = MathF.Min(2 - MathF.Abs(point.X - head.X) / Slope, (point.Y + _canvas.Size.Y / 2) / Slope).Clamped01;
        return missing > 0 ? point with { Y = point.Y + missing * share } : point;
    }

    /// Whether a mark that leads stands on the same spot: one of them is enough.
    private bool IsCovered(Vector3 place)
    {
        if (ViewModel is { Leads: false })
            foreach (var other in Transform.Parent?.Children ?? default)
                if (
                    other.Find<IndicatorView>() is { _isHidden: false, ViewModel.Leads: true, _target: { IsAlive: true } target }
                    && Vector3.Distance(target.Position, place) < SameSpot
                )
                    return true;
        return false;
    }

    /// Steps aside where the story's mark already waits, or one of its own rank that came before: towards the middle of the edge, or else
    /// away from it. Above are the buttons, below the heroes, and between them may be words: a mark that finds no room lies on the first.
    private Vector2 MakeWay(Vector2 goal, Rect extent, bool leads, Vector2 half)
    {
        if (FindTaken(goal, leads, waits: true) is not { } first)
            return goal;
        var toMiddle = first.Y > 0 ? -IconSize.Y : IconSize.Y;
        return FindRoom(toMiddle) ?? FindRoom(-toMiddle) ?? first;

        Vector2? FindRoom(float step)
        {
            var place = goal;
            Vector2? taken = first;
            for (var tries = 0; tries < MostAtSide && taken is { } other; tries++)
            {
                place.Y = other.Y + step;
                var isFree = _room is null || _room.FindWay(new(place + extent.Min, place + extent.Max)) == 0;
                if (!isFree || place.Y < InEllipse(place, half).Y - 1 || place.Y > half.Y - Buttons - Extent.Max.Y)
                    return null;
                taken = FindTaken(place, leads, waits: true);
            }
            return taken is null ? place : null;
        }
    }

    /// Things in one direction are marked one above the other, the farther ones higher.
    private Vector2 Climb(Vector2 goal, bool leads, Vector2 half)
    {
        var place = goal;
        for (var tries = 0; tries < MostAtSide && FindTaken(place, leads, waits: false) is { } other; tries++)
            place.Y = other.Y + Apart.Y;
        return place.Y + Extent.Max.Y < half.Y - Buttons ? place : goal;
    }

    /// Where a mark that goes before this one waits at the edge or stands in the picture, if it is in the way.
    private Vector2? FindTaken(Vector2 goal, bool leads, bool waits)
    {
        var isBefore = true;
        foreach (var other in Transform.Parent?.Children ?? default)
        {
            if (other == Transform)
                isBefore = false;
            else if (
                other.Find<IndicatorView>() is { _isHidden: false, ViewModel: { } model } mark
                && (waits ? mark._waitsAt : mark._standsAt) is { } taken
                && (
                    model.Leads != leads ? model.Leads
                    : waits ? isBefore
                    : IsNearer(mark, isBefore)
                )
                && (waits ? Vector2.Distance(taken, goal) < IconSize.Y - 1 : IsOver(Vector2.Abs(taken - goal)))
            )
                return taken;
        }
        return null;
    }

    private bool IsNearer(IndicatorView mark, bool isBefore) =>
        mark._cachedDistance < _cachedDistance || isBefore && mark._cachedDistance <= _cachedDistance;

    private static bool IsOver(Vector2 apart) => apart.X < Apart.X && apart.Y < Apart.Y - 1;

    /// Whether another distance is written just there: that of the mark that leads, or else of the nearer one.
    private bool IsWrittenOver(float distance)
    {
        var place = Get<UiBox>().Offset;
        foreach (var other in Transform.Parent?.Children ?? default)
            if (
                other.Find<IndicatorView>() is { _isHidden: false, ViewModel: { } model } mark
                && mark != this
                && mark.Group.Alpha > 0
                && mark.Root.SceneObject.IsActive
                && mark.DistanceLabel.SceneObject.IsActive
                && Vector2.Abs(mark.Get<UiBox>().Offset - place) is var apart
                && apart.X < Writing.X
                && apart.Y < Writing.Y
                && (model.Leads == ViewModel!.Leads ? mark._cachedDistance < distance : model.Leads)
            )
                return true;
        return false;
    }

    /// The point itself, or the place at the edge that leads there. The ellipse is nearly as full as the picture.
    private Vector2 InEllipse(Vector2 point, Vector2 half)
    {
        var reach = half - EllipseOffset;
        var side = half.X - IconSize.X * 0.8f;
        var x = Math.Clamp(point.X / MathF.Max(1, MathF.Abs(point.Y) / (half.Y * Straight)), -side, side);
        var y = point.Y / MathF.Max(1, MathF.Abs(point.X) / side);
        var highest = reach.Y * MathF.Sqrt(MathF.Sqrt(1 - MathF.Pow(x / reach.X, 4)));
        return new(x + ScreenBoundsOffset.X, Math.Clamp(y, ScreenBoundsOffset.Y - highest, ScreenBoundsOffset.Y + highest));
    }

    private static float AngleOf(Vector2 way) => float.Degrees(MathF.Atan2(way.Y, way.X));

    private static void Switch(SceneObject part, bool isOn)
    {
        if (part.IsActive != isOn)
            part.IsActive = isOn;
    }

    /// A clip waits until the marker has appeared.
    private void PlayOrRest(ClipPlayer animation, bool plays)
    {
        if (!plays)
            animation.Show(0);
        else if (!AppearAnimation.IsPlaying)
            animation.Play();
        else if (SceneObject.IsActiveInScene)
            StartRoutine(PlayWhenThere(animation));
    }

    private Routine PlayWhenThere(ClipPlayer animation)
    {
        yield return Wait.Until(() => !AppearAnimation.IsPlaying);
        if (ViewModel is { } model && (animation == IconAnimation ? model.PlayIconAnimation : model.PlayHighlightAnimation).Value)
            animation.Play();
    }

    private void TryChangeVisibility(bool isVisible)
    {
        if (ViewModel!.IsHidden.Value)
            return;
        _isHidden = !isVisible;
        SetAlpha(isVisible ? 1 : 0);
    }

    private void SetAlpha(float alpha) => Group.Alpha = alpha;

    /// Counts the seconds that are left.
    private void Count(IndicatorViewModel model)
    {
        TimerLabel.SetText((int)model.Timer);
        model.Timer -= Clock.Delta;
    }

    private void ProcessDistance(IndicatorViewModel model, bool isOnScreen)
    {
        if (!_playerTransform.IsAlive)
            return;
        var distance = Vector3.Distance(_target!.Position, _playerTransform.Position);
        if (MathF.Abs(_cachedDistance - distance) >= LeastDistanceChange)
        {
            _cachedDistance = distance;
            DistanceLabel.SetText((int)MathF.Round(distance), null, Texts.Get("hud/Metres"));
            SetAlpha(distance <= model.MinIndicatorShowDistance ? 0 : 1);
        }
        var isTold = isOnScreen ? distance >= model.MinDistanceShowDistance : model.ShowDistanceOffScreen;
        Switch(DistanceLabel.SceneObject, isTold && !IsWrittenOver(distance));
    }
}
