namespace Utility;

/// Shows and hides things in turn with each press of a button.
public sealed class GameObjectDisabler : SceneComponent
{
    /// The name of an input action.
    public required string HandleAction { get; init; }
    public IReadOnlyList<SceneObject> Objects { get; init; } = [];
    /// What the next press does.
    public bool State { get; set; }

    protected override void OnFrame()
    {
        if (!Current.Input.Action(HandleAction).IsPressed) return;
        Objects.SetActive(State);
        State = !State;
    }
}
