namespace Korrin.UI;

/// A thing in the world that can be used now.
public interface IInteractableButton
{
    IPointOfInterestPositionProvider PositionProvider { get; }
    IInteractiveDisplayModel DisplayModel { get; }

    /// True for things that accompany the player: their button is shown only when there is no other.
    bool GivesWay => false;
    Task ClickAsync();
}

/// A button with a price. The click action does the payment; the button only checks whether the player can pay.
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
