namespace Korrin.Session;

public interface ICameraTurner
{
    /// Puts the camera behind the hero's new place at once, looking that way.
    Task TurnCameraAsync(Vector3 position, Vector3 direction);
}
