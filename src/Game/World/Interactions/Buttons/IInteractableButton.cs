namespace Korrin.UI;

/// Something in the world that can be used now.
public interface IInteractableButton
{
    IPointOfInterestPositionProvider PositionProvider { get; }
    IInteractiveDisplayModel DisplayModel { get; }

    /// True for what goes about with the player: it is offered only where nothing else is.
    bool GivesWay => false;
    Task ClickAsync();
}

/// A button with a price. What a click does pays for itself; the button only asks whether it can be paid.
public sealed class PayInteractableButton(
    Func<Task> clickAction,
    IPointOfInterestPositionProvider positionProvider,
    IPrice price,
    IInteractiveDisplayModel displayModel
) : IInteractableButton
{
    public IPointOfInterestPositionProvider PositionProvider => positionProvider;
    public IPrice Price => price;
    public IInteractiveDisplayModel DisplayModel => displayModel;

    public Task ClickAsync() => clickAction();
}

public sealed class SimpleInteractionButton(
    Func<Task> clickAction,
    IPointOfInterestPositionProvider positionProvider,
    LocalizationId actionLabelId,
    bool givesWay = false
) : IInteractableButton
{
    public bool GivesWay => givesWay;
    public IPointOfInterestPositionProvider PositionProvider => positionProvider;
    public IInteractiveDisplayModel DisplayModel { get; } = new LabelInteractiveDisplayModel { LabelId = actionLabelId };

    public Task ClickAsync() => clickAction();
}
