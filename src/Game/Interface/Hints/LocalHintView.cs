namespace Korrin.UI;

/// A text that rises from a place and fades, also while the game is paused.
public sealed class LocalHintView : SceneComponent
{
    /// Units that a text keeps from the edges of the screen.
    private const float Margin = 50;

    private readonly CoroutineContainer _routine = new();

    public required LocalizedLabel HintTextValue { get; init; }
    public float HintLifeDuration { get; init; } = 2;
    public float MoveHeight { get; init; } = 170;
    public Curve MovementCurve { get; init; } = Curve.Line(0, 0, 1, 1);
    public Curve OpacityCurve { get; init; } = new(new CurveKey(0, 0), new CurveKey(0.1f, 1), new CurveKey(0.7f, 1), new CurveKey(1, 0));

    /// The hint goes straight up if no other way is given.
    public void ShowHint(Vector3 position, string text, Action<LocalHintView> completeAction, Vector2? way = null) =>
        _routine.Start(Rise(position, text, completeAction, way ?? new(0, MoveHeight)));

    private Routine Rise(Vector3 position, string text, Action<LocalHintView> completeAction, Vector2 way)
    {
        SceneObject.IsActive = true;
        HintTextValue.SetTermOrRawText(text);
        Transform.Position = position;
        var group = Get<UiGroup>();
        group.Alpha = 0;
        yield return Wait.Frame;

        var box = Get<UiBox>();
        var start = box.Offset + new Vector2(ShiftIntoScreen(), 0);
        for (var elapsed = 0f; elapsed < HintLifeDuration; elapsed += Clock.RealDelta)
        {
            var share = elapsed / HintLifeDuration;
            box.Offset = start + way * MovementCurve.At(share).Clamped01;
            group.Alpha = OpacityCurve.At(share);
            yield return Wait.Frame;
        }
        SceneObject.IsActive = false;
        completeAction(this);
    }

    private float ShiftIntoScreen()
    {
        var canvas = Get<Canvas>(In.Parents);
        var box = Get<UiBox>();
        var x = box.ScreenArea.Center.X / canvas.Scale;
        var half = box.Size.X / 2 + Margin;
        var shift = MathF.Max(0, half - x);
        return x + half > canvas.Size.X ? shift + canvas.Size.X - x - half : shift;
    }
}
