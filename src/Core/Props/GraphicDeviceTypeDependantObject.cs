namespace Utility;

/// Hides its object where something draws that is not in the list.
public sealed class GraphicDeviceTypeDependantObject : SceneComponent
{
    public IReadOnlyList<GraphicDeviceType> SupportedDeviceTypes { get; init; } = [];

    protected override void OnCreated()
    {
        if (!SupportedDeviceTypes.Contains(Device.HasGraphicsCard ? GraphicDeviceType.Card : GraphicDeviceType.Processor))
            SceneObject.IsActive = false;
    }
}

/// What makes the pictures.
public enum GraphicDeviceType
{
    Card,
    Processor,
}
