namespace Korrin.Session;

public interface ICameraTurner
{
    /// Stands behind the hero's new place at once, and looks that way.
    Task TurnCameraAsync(Vector3 position, Vector3 direction);
}
