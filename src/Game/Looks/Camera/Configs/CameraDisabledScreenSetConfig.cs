namespace Korrin.Camera;

public interface ICameraDisabledScreenSetConfig
{
    bool IsCameraDisabledOnScreen(string screenName);
}

/// Screens that hide the whole world: nobody needs to draw it behind them.
public sealed class CameraDisabledScreenSetConfig : Asset, ICameraDisabledScreenSetConfig
{
    public IReadOnlyList<string> Screens { get; init; } = [];

    public bool IsCameraDisabledOnScreen(string screenName) => Screens.Contains(screenName);
}
