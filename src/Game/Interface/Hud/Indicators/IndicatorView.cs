namespace Korrin.UI;

public sealed class IndicatorView : ComponentViewBase<IndicatorViewModel>
{
    /// The share of its way that a mark still has to go after a sixtieth of a second.
    private const float LeftAfterFrame = 0.1f;
    private const float FramesASecond = 60;

    private const float LeastDistanceChange = 0.1f;

    /// Units at the upper edge that the buttons cover: targets behind them are marked as if they were outside the picture.
    private const float Buttons = 150;

    /// How many marks are stacked at most.
    private const int MostAtSide = 5;

    /// The horizontal and vertical distance in units within which one mark covers another or its distance text.
    private static readonly Vector2 Apart = new(84, 96);

    /// Metres between two targets within which one mark is enough for both.
    private const float SameSpot = 6;

    /// The area of a mark with its distance text, from its middle, and how far its arrow reaches.
    private static readonly Rect Extent = new(new(-50, -66), new(50, 38));
    private const float ArrowReach = 92;

    /// The size of a distance text, in units.
    private static readonly Vector2 Writing = new(90, 30);

    /// Metres from a hero's feet to a mark above the head, and the units over which a mark rises to that height.
    private const float OverHead = 2.45f;
    private const float Slope = 110;

    /// Metres over the ground, and in height, within which a target counts as close behind the hero, and the metres beyond that over which
    /// this effect fades.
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

    /// The mark's place at the edge of the screen; null while the mark stands over its target.
    private Vector2? _waitsAt;

    /// The mark's place over its target; null while the target is outside the picture.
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

    /// The arrow; without rotation it points up.
    public required Transform DirectionArrow { get; init; }
    public required UiGraphic ArrowImage { get; init; }

    /// The room that an indicator needs at the edge.
    public Vector2 IconSize { get; init; } = new(110);

    /// Shrinks and shifts the ellipse in which indicators stay: the buttons are above it, the hero's health and skills below.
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
            Transform.SiblingIndex = 0; // drawn first, below all other marks
        if (!_isHidden && ViewModel?.PlayHighlightAnimation.Value == true)
            HighlightAnimation.Play();
        StartRoutine(FollowTarget());
    }

    /// Follows the target after the camera has moved.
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
        var way = point - goal * 0.9f; // the factor keeps this from being zero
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

    /// The mark of a target close behind the hero points down, by the horizontal direction: so near the camera, a target above the ground
    /// would otherwise make it point up.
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

    /// While the hero is calm, marks stand above the hero's head, not in front of it.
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

    /// Whether a mark that leads has its target at the same spot: then this one is hidden.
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

    /// Moves a mark along the edge when the story's mark, or an earlier one of its own rank, is already there: first towards the middle of
    /// the edge, otherwise away from it. The places of buttons, heroes and texts stay free. A mark that finds no room covers the first one.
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

    /// Marks of targets in one direction are stacked, the farther ones higher.
    private Vector2 Climb(Vector2 goal, bool leads, Vector2 half)
    {
        var place = goal;
        for (var tries = 0; tries < MostAtSide && FindTaken(place, leads, waits: false) is { } other; tries++)
            place.Y = other.Y + Apart.Y;
        return place.Y + Extent.Max.Y < half.Y - Buttons ? place : goal;
    }

    /// The place of a mark that has precedence and overlaps this one; null if there is none. With waits it looks at marks at the edge,
    /// otherwise at those in the picture.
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

    /// Whether another mark's distance text is in the same place and has precedence: that of the leading mark, or else of the nearer one.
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

    /// The point itself, or the place at the ellipse's edge that leads there. The ellipse is nearly as large as the picture.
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

    /// The clip starts after the marker's appear animation.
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

    /// Counts down the remaining seconds.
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
