namespace Korrin.World;

/// Lies on the table until it is picked, then flies into the pot.
public sealed class PotionMakingIngredient : SceneComponent
{
    private static readonly Color MarkColor = Color.Hex("#FFB130");

    private Highlight? _outline;

    public enum IngredientState
    {
        Available,
        Selected,
        Flying,
        Consumed,
    }

    public PotionIngredientId IngredientId { get; private set; } = new();
    public IngredientState State { get; private set; }
    public bool CanSelect => State == IngredientState.Available;

    public void Initialize(PotionIngredientId ingredientId)
    {
        IngredientId = ingredientId;
        State = IngredientState.Available;
    }

    public bool TrySelect()
    {
        if (!CanSelect)
            return false;
        State = IngredientState.Selected;
        return true;
    }

    /// Marks the ingredient while the pointer is on it.
    public void Mark(bool isMarked)
    {
        if (!this.IsAlive)
            return;
        _outline ??= SceneObject.Add(new Highlight { OutlineColor = MarkColor, OutlineWidth = 0.015f });
        _outline.Refresh(); // the ingredient's body may have been made later
        _outline.Outline = isMarked ? 1 : 0;
    }

    public async Task FlyToPotAsync(Vector3 pot, PotionMakingAnimationsConfig config, CancellationToken cancellationToken)
    {
        State = IngredientState.Flying;
        var start = Transform.Position;
        var middle = (start + pot) / 2;
        var top = MathF.Max(start.Y, pot.Y) + MathF.Max(config.IngredientFlyHeight, 0);
        // The control point is so high that the curve reaches the top halfway.
        var control = middle with
        {
            Y = 2 * top - middle.Y,
        };
        await FrameTaskExtensions.LerpAsync(
            config.IngredientFlyDuration,
            share => Transform.Position = EvaluateApexEasePosition(start, control, pot, share, config.IngredientFlyApexSlowdownPower),
            token: cancellationToken
        );
        State = IngredientState.Consumed;
        SceneObject.IsActive = false;
    }

    /// A point on a quadratic curve. The movement is fast at both ends and slow around the middle.
    public static Vector3 EvaluateApexEasePosition(
        Vector3 start,
        Vector3 control,
        Vector3 target,
        float normalizedTime,
        float slowdownPower
    )
    {
        var fromHalf = normalizedTime * 2 - 1;
        var share = (1 + MathF.Sign(fromHalf) * MathF.Pow(MathF.Abs(fromHalf), MathF.Max(slowdownPower, 1))) / 2;
        return Vector3.Lerp(Vector3.Lerp(start, control, share), Vector3.Lerp(control, target, share), share);
    }
}
