/*
 * Passes the field of view straight through to its virtual camera, keeping no copy.
 */
namespace Korrin.Camera;

public sealed class LobbyCamera : SceneComponent, ILobbyCamera
{
    public required VirtualCamera Camera { get; init; }

    public float FOV => Camera.FieldOfView;

    public void SetFOV(float fov) => Camera.FieldOfView = fov;
}
