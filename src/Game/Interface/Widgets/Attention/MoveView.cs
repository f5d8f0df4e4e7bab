/*
 * Moves a widget's box while it is enabled and puts it back afterwards. Play is sealed so that the
 * place is stored before any kind of Move changes it; subclasses vary Move only.
 */
namespace Korrin.UI;

public class MoveView : AttentionView
{
    private Vector2 _startPosition;

    public MoveAnimationConfig Config { get; init; } = new();

    protected UiBox Box => Get<UiBox>();

    protected sealed override Tween Play()
    {
        _startPosition = Box.Offset;
        return Move();
    }

    protected virtual Tween Move() => TweenPresetUtility.StartMove(Box, Config);

    protected override void Reset() => Box.Offset = _startPosition;
}

/// Slides in from the side once, then moves like the base class.
public sealed class MoveWithPrepareView : MoveView
{
    protected override Tween Move() => TweenPresetUtility.StartPrepareMove(Box, Config).Then(() => Continue(base.Move()));
}
