namespace Korrin.Camera;

public interface ICameraDisabledScreenSetConfig
{
    bool IsCameraDisabledOnScreen(string screenName);
}

/// Screens that hide the whole world, which is then not drawn.
public sealed class CameraDisabledScreenSetConfig : Asset, ICameraDisabledScreenSetConfig
{
    public IReadOnlyList<string> Screens { get; init; } = [];

    public bool IsCameraDisabledOnScreen(string screenName) => Screens.Contains(screenName);
}
