/*
 * Draws a unit's bar at the point of the canvas where its head appears, and a warning sign at the
 * screen's edge when a unit outside the picture is about to strike. Model values arrive through
 * the subscriptions of OnBind; each UpdatePosition then checks the distance to the player,
 * projects the head, corrects the place with OverFace and BesideFrames, and moves the box.
 * Distance switches the whole object, the group's alpha hides a bar that is off screen or
 * invisible, and the health part has its own switch. ShieldCells splits shield points over cells
 * and also serves the player's bar.
 */
namespace Korrin.UI.HealthBars;

public sealed class HealthBarView : ComponentViewBase<HealthBarViewModel>, IHealthBarView
{
    private const string WarningSound = "StrikeWarning";
    private const float EdgeDistance = 210;
    private const float VisibilityDelay = 0.1f;

    /// Units from the bar to the sign of a strike above it.
    private const float SignHeight = 57;
    /// <summary>
    /// World position that the bar marks: the head plus HeadOffset. Placement, distance, edge side
    /// and warning sound are all taken from it.
    /// </summary>
    private Vector3 _lastPosition;
    private Canvas? _anchorCanvas;
    private FreeRoom? _room;
    /// <summary>
    /// Besides visibility, this decides how the bar moves: true lets it glide, false makes it jump
    /// straight to its place.
    /// </summary>
    private bool _isOnScreen = true;
    private bool _isInvisible;
    private bool _isHealthShown;
    private bool _warnsAtEdge;
    /// <summary>
    /// Time at which a change of visibility is applied. NaN means that none is waiting, since a
    /// comparison with NaN is false.
    /// </summary>
    private double _refreshTime = double.NaN;
    /// <summary>
    /// Frame of the last ordinary move. If three frames have passed at a MoveSpeed of 60, the bar
    /// may move 180 units, so skipped updates are caught up.
    /// </summary>
    private int _movedAt;
    private float _distanceToHide;
    private HealthBarConfiguration? _configuration;
    private UiBox? _box;
    private UiGroup? _group;

    public required Canvas Canvas { get; init; }

    /// Shown just before the unit strikes.
    public SceneObject? AttackIcon { get; init; }

    /// Metres from the head bone.
    public Vector3 HeadOffset { get; init; }
    public required HealthBar HealthView { get; init; }
    public List<HealthBar> ShieldViews { get; init; } = [];

    /// Units of the canvas that the bar moves at most in a frame.
    public float MoveSpeed { get; init; } = 60;
    public Label? HealthPercentageText { get; init; }
    public Transform? PlayerTransform { get; private set; }

    protected override void OnPrepared()
    {
        _box = Get<UiBox>();
        _group = Find<UiGroup>();
        // A view that belongs to the window finds its canvas here. A pooled view looks for it when it becomes active.
        _anchorCanvas = FindAnchor();
    }

    protected override void OnBind(HealthBarViewModel model)
    {
        Follow(model.Scale, scale => Transform.LocalScale = scale);
        Follow(model.Health, ShowHealth);
        Follow(model.ShieldViews, shield => ShieldCells.Show(ShieldViews, shield));
        Follow(model.HasAttackToken, Warn);
        // The value is kept in a field as well, so that WarnAtEdge can restore it after hiding the
        // health part.
        Follow(model.IsHealthShown, isShown => HealthView.SceneObject.IsActive = _isHealthShown = isShown);
        Follow(
            model.IsInvisible,
            isInvisible =>
            {
                _isInvisible = isInvisible;
                UpdateViewsActive();
            }
        );
        Follow(model.HeadPosition, head => _lastPosition = head + HeadOffset);
        Follow(model.Configuration, Configure);
        Follow(model.ShieldConfiguration, look => ShieldCells.Configure(ShieldViews, look));
        Obey(model.UpdatePosition, UpdatePosition);
        // Init sets the place directly, without the step limit of UpdatePosition, so the bar does
        // not glide in from where it stood before.
        Obey(
            model.Init,
            (head, camera) =>
            {
                _lastPosition = head + HeadOffset;
                _box!.Offset = PlaceOn(camera).Offset;
            }
        );
        Follow(model.PlayerTransform, player => PlayerTransform = player);
    }

    /// <summary>
    /// Without a player, UpdatePosition skips the distance check and leaves the object's active
    /// state as it is.
    /// </summary>
    protected override void OnUnbind() => PlayerTransform = null;

    protected override void OnEnabled()
    {
        // Both searches are repeated on enabling only while their result is null. A bar outside
        // the popup gets no room, and BesideFrames then leaves its place alone.
        _anchorCanvas ??= FindAnchor();
        _room ??= Find<HealthBarSetPopupView>(In.Parents)?.Room;
    }

    public void UpdatePosition(SceneCamera? camera)
    {
        if (PlayerTransform is { IsAlive: true } player)
        {
            // Squares are compared to avoid a root. With a limit of 30, a unit at 29 metres gives
            // 841 < 900 and is shown; at exactly 30 it is hidden. This must come before the return
            // below, because an inactive bar can be switched on again only here.
            var isNear = Vector3.DistanceSquared(_lastPosition, player.Position) < _distanceToHide * _distanceToHide;
            if (SceneObject.IsActive != isNear)
                SceneObject.IsActive = isNear;
        }
        if (!camera.IsAlive || !_anchorCanvas.IsAlive || !SceneObject.IsActiveInScene)
            return;
        // Whether the unit is inside is judged from the projected head, before the two corrections
        // shift the bar.
        var (place, isInside) = PlaceOn(camera);
        place = BesideFrames(OverFace(place, camera));
        WarnAtEdge(!isInside && !_isInvisible && AttackIcon is { IsActive: true });
        if (_warnsAtEdge)
        {
            _box!.Offset = AtEdge(camera);
            return;
        }
        _box!.Offset = _isOnScreen ? _box.Offset.MoveTowards(place, MoveSpeed * (Clock.Frame - _movedAt)) : place;
        _movedAt = Clock.Frame;
        if (isInside != _isOnScreen)
        {
            _isOnScreen = isInside;
            // A waiting time is not pushed back by further changes. A unit that leaves and returns
            // within 0.1 seconds is still on screen when the time comes, so its bar does not
            // flicker.
            if (double.IsNaN(_refreshTime))
                _refreshTime = Clock.Now + VisibilityDelay;
        }
        if (Clock.Now >= _refreshTime)
            UpdateViewsActive();
    }

    /// Resets the view for the next unit.
    public void Rest()
    {
        HealthView.Reset();
        _warnsAtEdge = false;
        AttackIcon?.IsActive = false;
    }

    /// When a unit outside the picture is about to strike, only the sign is shown, at that side of the screen.
    private void WarnAtEdge(bool warns)
    {
        if (warns == _warnsAtEdge)
            return;
        _warnsAtEdge = warns;
        HealthView.SceneObject.IsActive = _isHealthShown && !warns;
        // At the start of a warning, true keeps the group visible though the unit is outside. At
        // the end, false hides the bar and makes the next move a jump, so it does not glide in
        // from the edge; a unit inside the picture then reappears after VisibilityDelay.
        _isOnScreen = warns;
        UpdateViewsActive();
    }

    private Vector2 AtEdge(SceneCamera camera)
    {
        // Turns the direction to the unit into the camera's own axes: negative X is left, positive
        // Z is ahead.
        var way = Vector3.Transform(_lastPosition - camera.Transform.Position, Quaternion.Inverse(camera.Transform.Rotation));
        var size = _anchorCanvas!.Size;
        // Runs from 0 straight ahead through 0.5 at the side to 1 straight behind. On a canvas
        // 1000 high the sign stands at 680, 540 and 400. The lower bound of 0.01 prevents a
        // division by zero when the unit is at the camera.
        var behind = (0.5f - way.Z / (2 * MathF.Max(way.Length(), 0.01f))).Clamped01;
        return new(way.X < 0 ? EdgeDistance : size.X - EdgeDistance, size.Y * float.Lerp(0.68f, 0.4f, behind));
    }

    /// <summary>
    /// The search starts at the parent, so a canvas on the bar's own object is not taken.
    /// </summary>
    private Canvas? FindAnchor() => Transform.Parent?.Find<Canvas>(In.Parents);

    private (Vector2 Offset, bool IsInside) PlaceOn(SceneCamera? camera)
    {
        var point = UiUtility.WorldToUISpace(_anchorCanvas, camera, _lastPosition);
        var size = _anchorCanvas?.Size ?? default;
        // The lower edges count as inside, the upper ones do not, and a negative Z is outside.
        // Without a canvas the size is zero, so no point is inside.
        return (new(point.X, point.Y), point.X >= 0 && point.X < size.X && point.Y >= 0 && point.Y < size.Y && point.Z >= 0);
    }

    /// When a unit stands behind the player, its bar is drawn above the player's head, not across the face.
    private Vector2 OverFace(Vector2 place, SceneCamera camera)
    {
        var eye = camera.Transform.Position;
        if (
            ViewModel?.PlayerHead is not { IsAlive: true, Position: var head }
            || Vector3.DistanceSquared(eye, _lastPosition) < Vector3.DistanceSquared(eye, head)
        )
            return place;
        var top = UiUtility.WorldToUISpace(_anchorCanvas, camera, head + HeadOffset);
        var chin = UiUtility.WorldToUISpace(_anchorCanvas, camera, head - HeadOffset / 2);
        // Only the height is changed, and only for a bar between chin and top whose middle is less
        // than half its width from the head. With a bar 200 wide and the head at X 960, that means
        // between 860 and 1060.
        var isAcross = place.Y > chin.Y && place.Y < top.Y && MathF.Abs(place.X - top.X) < _box!.Size.X / 2;
        return isAcross ? place with { Y = top.Y } : place;
    }

    private Vector2 BesideFrames(Vector2 place)
    {
        if (_room is null)
            return place;
        // The room measures from the middle of the canvas: on 1920 by 1080, the place (960, 800)
        // becomes (0, 260). FindWay's result is a vertical shift, so it can be added to the
        // unconverted place.
        var middle = place - _anchorCanvas!.Size / 2; // bars are placed relative to the lower left corner
        var area = Rect.Around(middle, _box!.Size);
        if (AttackIcon is { IsActive: true })
            area = area with { Max = area.Max + Vector2.UnitY * SignHeight };
        return place with { Y = place.Y + _room.FindWay(area) };
    }

    private void Warn(bool isAboutToStrike)
    {
        AttackIcon?.IsActive = isAboutToStrike;
        UpdateViewsActive();
        if (isAboutToStrike)
            GlobalAudioPlayer.PlaySFXAtPosition(WarningSound, _lastPosition);
    }

    private void ShowHealth(float health)
    {
        HealthView.SetHealthImpact(health);
        if (_configuration is { ShowHealthPercent: true })
            HealthPercentageText?.SetText((int)MathF.Round(health * 100), null, "%");
    }

    private void Configure(HealthBarConfiguration? look)
    {
        HealthView.SetConfiguration(look);
        HealthView.ApplyBaseAlpha();
        _configuration = look;
        _distanceToHide = look?.DistanceToHide ?? 0;
    }

    private void UpdateViewsActive()
    {
        // Every call applies the newest state at once and cancels a waiting change. Alpha is used
        // because UpdatePosition stops early on an inactive object and could not notice the unit's
        // return.
        _refreshTime = double.NaN;
        _group?.Alpha = _isOnScreen && !_isInvisible ? 1 : 0;
    }
}

/// A health bar that is hidden by switching off its canvas.
public interface IHealthBarView
{
    Canvas Canvas { get; }
    void Rest();
}

/// Each cell stands for 100 points of shield, which are lost before the unit's own health.
internal static class ShieldCells
{
    private const float ShieldCellCapacity = 100;

    /// <summary>
    /// With 250 points, cells 0 and 1 give 1, cell 2 gives 0.5, and cell 3 is clamped from -0.5 to
    /// 0.
    /// </summary>
    public static float ShareOf(int cell, float amount) => ((amount - ShieldCellCapacity * cell) / ShieldCellCapacity).Clamped01;

    /// Only the last, partly filled cell is animated; full ones appear at once.
    public static bool IsMoving(float share, float amount) => amount % ShieldCellCapacity != 0 && share > 0;

    public static void Show(List<HealthBar> cells, float amount)
    {
        // Empty cells are hidden. Points beyond the last cell are not drawn, so three cells show
        // 300 at most.
        for (var i = 0; i < cells.Count; i++)
        {
            var share = ShareOf(i, amount);
            if (IsMoving(share, amount))
                cells[i].SetHealthImpact(share);
            else
                cells[i].SetHealthNoImpact(share);
            cells[i].SetIsVisible(share > 0);
        }
    }

    public static void Configure(List<HealthBar> cells, HealthBarConfiguration? look)
    {
        foreach (var cell in cells)
            cell.SetConfiguration(look);
    }
}
