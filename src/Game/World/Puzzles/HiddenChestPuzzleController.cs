namespace Korrin.World;

/// Solved by revealing a hidden chest.
public sealed class HiddenChestPuzzleController : AbstractPuzzleController
{
    private readonly CoroutineContainer _reveal = new();
    private EffectsPoolsManger _effects = null!;

    public required MoveTransformController AnimationController { get; init; }
    public IReadOnlyList<SceneObject> ChestViews { get; init; } = [];
    public EffectId OpenEffect { get; init; } = new("lootOpenedGold");

    public void Construct(EffectsPoolsManger effects) => _effects = effects;

    public void RequestReveal()
    {
        if (!_reveal.IsPlaying && !IsSolved)
            _reveal.Start(Reveal());
    }

    public override void InitializeUnsolved()
    {
        base.InitializeUnsolved();
        AnimationController.Restore();
    }

    public override void InitializeSolved()
    {
        base.InitializeSolved();
        // The object that revealed the chest keeps its final pose.
        AnimationController.Lerp(1);
        foreach (var view in ChestViews)
            view.IsActive = false;
    }

    protected override void Rest() => _reveal.Stop();

    protected override void OnGone()
    {
        _reveal.Stop();
        base.OnGone();
    }

    private Routine Reveal()
    {
        yield return Wait.For(AnimationController.ForwardAnimationRoutine());
        _effects.ShowAt(OpenEffect, AnimationController.Transform.Position);
        CallCompletePuzzle();
    }
}
