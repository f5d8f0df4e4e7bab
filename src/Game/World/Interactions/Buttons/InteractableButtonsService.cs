namespace Korrin.UI;

/// What can be used right now, in the order in which it was offered.
public interface IInteractableButtonsService
{
    ReactiveList<IInteractableButton> ActiveButtons { get; }
    void AddButton(IInteractableButton button);
    void RemoveButton(IInteractableButton button);
}

public sealed class InteractableButtonsService : IInteractableButtonsService
{
    public ReactiveList<IInteractableButton> ActiveButtons { get; } = new();

    public void AddButton(IInteractableButton button) => ActiveButtons.Add(button);

    public void RemoveButton(IInteractableButton button) => ActiveButtons.Remove(button);
}
