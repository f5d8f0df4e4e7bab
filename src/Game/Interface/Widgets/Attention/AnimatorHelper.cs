namespace Korrin.UI;

/// Switches one parameter of an animator, for designers' actions.
public sealed class AnimatorHelper : SceneComponent
{
    public required Animator Animator { get; init; }
    public string Param { get; init; } = "";

    public void SetBool(bool value)
    {
        if (Animator is { SceneObject.IsActiveInScene: true, Graph: not null }) Animator.Set(Param, value);
    }
}
