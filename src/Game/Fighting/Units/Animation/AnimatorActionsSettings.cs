/*
 * Maps two animation events to lists of camera actions. Enable and Disable differ only in the list
 * that they pass to Run, which carries it out on the camera of the unit's animator.
 */
namespace Korrin.Units.Animation;

/// Controls the camera at events of an animation.
public sealed record AnimatorActionsSettings : IAnimatorChildsSettings
{
    public IReadOnlyList<AnimatorAction> EnableActions { get; init; } = [];
    public IReadOnlyList<AnimatorAction> DisableActions { get; init; } = [];
    public AnimatorEventId EnableKeyId { get; init; } = new();
    public AnimatorEventId DisableKeyId { get; init; } = new();

    public void Enable(IUnit? unit) => Run(EnableActions, unit);

    public void Disable(IUnit? unit) => Run(DisableActions, unit);

    private static void Run(IReadOnlyList<AnimatorAction> actions, IUnit? unit)
    {
        // A missing unit, animator or camera makes the call do nothing.
        if (unit?.Animator?.Camera is not { } camera)
            return;
        // The actions run in the order of the list.
        foreach (var action in actions)
        {
            if (action == AnimatorAction.ResetGameCamera)
                camera.SetCameraToGameState();
            if (action == AnimatorAction.CompleteCameraBlend)
                camera.CompleteCameraBlend();
        }
    }
}
