namespace Korrin.UI;

/// The things that can be used now, in the order in which they were added.
public interface IInteractableButtonsService
{
    ReactiveList<IInteractableButton> ActiveButtons { get; }

    /// Whether the key already belongs to something else, such as a seat beside the hero. Buttons with GivesWay are hidden meanwhile.
    bool IsKeyTaken { set; }
    void AddButton(IInteractableButton button);
    void RemoveButton(IInteractableButton button);
}

public sealed class InteractableButtonsService : IInteractableButtonsService
{
    /// The buttons with GivesWay, visible or not.
    private readonly List<IInteractableButton> _modest = [];

    public ReactiveList<IInteractableButton> ActiveButtons { get; } = new();

    public bool IsKeyTaken
    {
        private get;
        set
        {
            field = value;
            GiveWay();
        }
    }

    public void AddButton(IInteractableButton button)
    {
        if (button.GivesWay)
            _modest.Add(button);
        else
            ActiveButtons.Add(button);
        GiveWay();
    }

    public void RemoveButton(IInteractableButton button)
    {
        _modest.Remove(button);
        ActiveButtons.Remove(button);
        GiveWay();
    }

    private void GiveWay()
    {
        var hasRoom = !IsKeyTaken && ActiveButtons.All(button => button.GivesWay);
        foreach (var button in _modest)
            if (!hasRoom)
                ActiveButtons.Remove(button);
            else if (!ActiveButtons.Contains(button))
                ActiveButtons.Add(button);
    }
}
