/*
 * Shows short texts over units in a fight, on the canvas but tied to points in the world.
 * CombatMessagesView makes a label for a model added to Items and calls Advance on its labels at
 * the end of each frame. A message needs Setup first, which stores the look and both end points,
 * and then Move, which shows the label and starts its age at 0. Advance animates it until its
 * lifetime is over; then it is hidden and its model marked as free for the next message.
 */
namespace Korrin.UI;

/// A text that stays with a point in the world while it drifts away, turns, changes its size and fades.
public abstract class CombatMessageView<T> : ComponentViewBase<T>, ICombatMessageView
    where T : CombatMessageViewModel
{
    private MessageViewInfo _viewSettings;
    private Vector3 _startWorldPosition;
    private Vector3 _finalWorldPosition;
    private Canvas? _parentCanvas;
    private float _finalRotation;
    private float _lifetime;
    private float _age;

    public required Label Label { get; init; }

    /// Units of the canvas that the text moves at most in a second when the camera turns.
    public float MoveSpeed { get; init; } = 2400;

    /// <summary>
    /// Does nothing here, so the miss and block texts ignore the value from Setup; the damage text
    /// overrides it.
    /// </summary>
    protected virtual void SetLabel(int value) { }

    public void Advance()
    {
        // Finished labels stay in the list of CombatMessagesView, so they are skipped here until
        // Move makes them active again.
        if (!SceneObject.IsActive || ViewModel is null)
            return;
        _age += Clock.Delta;
        // A lifetime of 0 counts as finished, which avoids dividing by it. Min holds the end state
        // when a frame overshoots: age 0.9 of 0.8 gives 1.
        var progress = _lifetime > 0 ? MathF.Min(_age / _lifetime, 1) : 1;
        // Must come before the camera test: it sets the whole colour anew, which would undo the
        // alpha of 0, and also brings the text back once its place is in front of the camera
        // again.
        Live(progress);
        var place = Vector3.Lerp(_startWorldPosition, _finalWorldPosition, _viewSettings.MoveCurve.At(progress).Clamped01);
        if (Graphics.MainCamera?.Transform is { } lens && Vector3.Dot(place - lens.Position, lens.Forward) <= 0)
            Label.Color = Label.Color with { A = 0 }; // a place behind the camera would be drawn in front of it
        var box = Get<UiBox>();
        // Limits the step for this frame: at 0.02 seconds a frame, 2400 allows 48 units, so a jump
        // of 100 is spread over three frames.
        box.Offset = box.Offset.MoveTowards(OnCanvas(place), MoveSpeed * Clock.Delta);
        if (_age > _lifetime)
            LoopComplete();
    }

    protected override void OnBind(T model)
    {
        Obey(model.Setup, Setup);
        Obey(model.Move, StartMovement);
    }

    private void Setup(MessageViewInfo viewSettings, int value, Vector3 worldPosition, Vector3 hitDirection)
    {
        // Claims the model until LoopComplete releases it. The label stays hidden until Move, so a
        // half-prepared text is not seen.
        ViewModel!.IsPooled = false;
        SceneObject.IsActive = false;
        _parentCanvas ??= Find<Canvas>(In.Parents);
        _viewSettings = viewSettings;
        SetLabel(value);
        _startWorldPosition = worldPosition;
        _finalWorldPosition = worldPosition + GetRandomOffset(viewSettings.Look, hitDirection);
        _finalRotation = viewSettings.Look.Rotation.At(Dice.NextSingle());
    }

    /// <summary>
    /// Picks how far the text drifts. One share serves both distance and height, so they vary
    /// together; the result is then turned around the vertical axis by a random angle in degrees.
    /// The height of the hit direction is ignored: direction (0, 0, 1), along 2 and up 1 give (0,
    /// 1, 2) before the turn.
    /// </summary>
    private static Vector3 GetRandomOffset(MessageViewSettings look, Vector3 hitDirection)
    {
        var share = Dice.NextSingle();
        var along = look.Along.At(share);
        var way = new Vector3(hitDirection.X * along, look.Up.At(share), hitDirection.Z * along);
        var aside = (Dice.NextSingle() > 0.5f ? look.AsideLeft : look.AsideRight).At(Dice.NextSingle());
        return Vector3.Transform(way, Quaternion.CreateFromAxisAngle(Vector3.Up, float.Radians(aside)));
    }

    private void StartMovement()
    {
        SceneObject.IsActive = true;
        // Set directly, without the speed limit of Advance, or a reused label would slide in from
        // where its last message ended.
        Get<UiBox>().Offset = OnCanvas(_startWorldPosition);
        _lifetime = _viewSettings.Look.Lifetime.At(Dice.NextSingle());
        _age = 0;
        // Applies the first size, angle and colour now, so that a reused label does not start with
        // the look it ended with.
        Live(0);
    }

    /// <summary>
    /// Sets angle, size and colour for a progress from 0 to 1. Size.X is the first scale and Size.Y
    /// the last: 1 and 2 with a curve value of 0.5 give 1.5. Curve values outside 0 to 1 are cut
    /// off.
    /// </summary>
    private void Live(float progress)
    {
        Transform.LocalAngles = new(0, 0, _finalRotation * _viewSettings.RotateCurve.At(progress).Clamped01);
        var start = _viewSettings.Look.Size.X;
        var end = _viewSettings.Look.Size.Y;
        Transform.LocalScale = new(float.Lerp(start, end, _viewSettings.SizeCurve.At(progress).Clamped01));
        Label.Color = _viewSettings.Look.TextColor.At(progress);
    }

    private void LoopComplete()
    {
        SceneObject.IsActive = false;
        ViewModel!.IsPooled = true;
    }

    private Vector2 OnCanvas(Vector3 worldPosition)
    {
        var place = UiUtility.WorldToUISpace(_parentCanvas, Graphics.MainCamera, worldPosition);
        return new(place.X, place.Y);
    }
}

public interface ICombatMessageView
{
    void Advance();
}

public sealed class DamageCombatMessageView : CombatMessageView<DamageCombatMessageViewModel>
{
    protected override void SetLabel(int value) => Label.SetText(value);
}

public sealed class MissCombatMessageView : CombatMessageView<MissCombatMessageViewModel>;

public sealed class BlockCombatMessageView : CombatMessageView<BlockCombatMessageViewModel>;

/// Holds all texts of the fight, and moves them after the camera has moved.
public sealed class CombatMessagesView : PopupViewBase<CombatMessagesViewModel>
{
    private readonly List<ICombatMessageView> _labels = [];

    public required Transform LabelsParent { get; init; }

    protected override void OnBind(CombatMessagesViewModel model) => Follow(model.Items, AddItem, _ => { });

    protected override void OnEnabled() => StartRoutine(MoveAll());

    private void AddItem(CombatMessageViewModel item)
    {
        // Each arm passes the item as its concrete type. A kind of message without an arm gives
        // null and gets no label, so a new kind needs one here.
        object? label = item switch
        {
            DamageCombatMessageViewModel damage => ComponentFactory!.Get(damage, LabelsParent, useDi: false),
            MissCombatMessageViewModel miss => ComponentFactory!.Get(miss, LabelsParent, useDi: false),
            BlockCombatMessageViewModel block => ComponentFactory!.Get(block, LabelsParent, useDi: false),
            _ => null,
        };
        if (label is not ICombatMessageView view)
            return;
        ((View)label).SceneObject.IsActive = false;
        _labels.Add(view);
    }

    private Routine MoveAll()
    {
        while (true)
        {
            yield return Wait.EndOfFrame;
            foreach (var label in _labels)
                label.Advance();
        }
    }
}
