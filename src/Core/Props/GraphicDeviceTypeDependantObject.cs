namespace Utility;

/// Hides its object when the graphics device is not in the list.
public sealed class GraphicDeviceTypeDependantObject : SceneComponent
{
    public IReadOnlyList<GraphicDeviceType> SupportedDeviceTypes { get; init; } = [];

    protected override void OnCreated()
    {
        if (!SupportedDeviceTypes.Contains(Device.HasGraphicsCard ? GraphicDeviceType.Card : GraphicDeviceType.Processor))
            SceneObject.IsActive = false;
    }
}

/// The device that draws the picture.
public enum GraphicDeviceType
{
    Card,
    Processor,
}
