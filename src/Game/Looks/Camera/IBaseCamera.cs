namespace Korrin.Camera;

public interface IBaseCamera
{
    /// Upright, in degrees.
    float FOV { get; }
    void SetFOV(float fov);
}

/// Looks at a hero in a window.
public interface ILobbyCamera : IBaseCamera;
