namespace Utility;

/// Only there on machines that can draw it.
public sealed class GraphicDeviceTypeDependantObject : SceneComponent
{
    /// Names of drawing interfaces, such as "OpenGL".
    public IReadOnlyList<string> SupportedDeviceTypes { get; init; } = [];

    protected override void OnStarted()
    {
        if (!SupportedDeviceTypes.Contains(Device.GraphicsApi)) SceneObject.IsActive = false;
    }
}
