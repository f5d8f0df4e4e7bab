namespace Korrin.Camera;

public interface IBaseCamera
{
    /// The field of view from top to bottom, in degrees.
    float FOV { get; }
    void SetFOV(float fov);
}

/// Looks at a hero in a window.
public interface ILobbyCamera : IBaseCamera;
