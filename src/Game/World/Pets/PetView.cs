namespace Korrin.World;

/// Turns the camera when a pet is tamed or grows, so that neither the pet nor the hero hides the other.
internal static class PetView
{
    /// The hero has to be within this many metres.
    private const float Near = 6;

    /// Degrees between the direction to the pet and the direction of the camera.
    private static readonly float[] Asides = [-50, 50, -38, 38, -64, 64];

    public static void Show(Vector3 pet, Vector3 hero, IThirdPersonCamera? camera)
    {
        var way = (pet - hero).Flat;
        if (camera is null || !way.HasLength || way.Length() > Near)
            return;
        var now = camera.AxisRotations.X;
        Vector3[] views = [.. Asides.Select(aside => way.Turned(aside)).OrderBy(view => MathF.Abs(float.AngleBetween(now, view.Heading)))];
        camera.SetLookDirection(LensRoom.FindView(hero, views) ?? views[0], isForce: false);
    }
}

/// Turns the camera so that the pet is seen when the hero offers it food.
public sealed record ShowPetActionConfig : IInteractableActionConfig;

public sealed class ShowPetAction : InstantInteractableAction
{
    private readonly ICameraManager _cameras;

    public ShowPetAction(ShowPetActionConfig _, ICameraManager cameras) => _cameras = cameras;

    protected override void Invoke(IInteractable interactable, IUnit? influencer) =>
        PetView.Show(interactable.Target.Position, influencer!.Body.Position, _cameras.PlayerCamera);
}
