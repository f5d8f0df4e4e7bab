namespace Korrin.World;

/// How the player gets through a door that was not there before.
public sealed class TeleportPlayerConfigurations : Asset
{
    public required SceneObject Door { get; init; }

    /// The flash behind which the player is moved.
    public ScreenFadeConfig Fade { get; init; } = new();
}

/// A door that comes out of nowhere, opens, and goes again.
public sealed class DoorForTeleportController : SceneComponent
{
    public required ParticleEffect Particles { get; init; }

    /// How the door appears.
    public required MoveTransformController MoveTransformController { get; init; }

    /// How it opens.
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
