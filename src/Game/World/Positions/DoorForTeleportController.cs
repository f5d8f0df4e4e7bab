namespace Korrin.World;

/// Settings for moving the player through a door that appears from nowhere.
public sealed class TeleportPlayerConfigurations : Asset
{
    public required SceneObject Door { get; init; }

    /// The flash that hides the move.
    public ScreenFadeConfig Fade { get; init; } = new();
}

/// A door that appears from nowhere, opens, and disappears again.
public sealed class DoorForTeleportController : SceneComponent
{
    public required ParticleEffect Particles { get; init; }

    /// Lets the door appear.
    public required MoveTransformController MoveTransformController { get; init; }

    /// Opens the door.
    public required MoveTransformController OpenController { get; init; }

    public void Setup(PositionConfig from)
    {
        Transform.Place = new(from.Position, from.Rotation);
        MoveTransformController.Restore();
        OpenController.Restore();
        SceneObject.IsActive = true;
    }

    public async Task BeginAsync()
    {
        Particles.Stop();
        await MoveTransformController.PlayAnimationAsync(default);
        await OpenController.PlayAnimationAsync(default);
        Particles.Play();
    }

    public async Task CompleteAsync()
    {
        Particles.Stop();
        await OpenController.PlayReverseAnimationAsync(default);
        await MoveTransformController.PlayReverseAnimationAsync(default);
    }

    public void Disable() => SceneObject.IsActive = false;
}
