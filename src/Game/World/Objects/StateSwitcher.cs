using Newtonsoft.Json;

namespace Korrin.World;

/// A part of the city that looks different from time to time: every element does what the state asks of it.
public sealed class StateSwitcher : SceneComponent
{
    public required IReadOnlyList<string> States { get; init; }
    public required IReadOnlyList<StateElementBase> Elements { get; init; }

    [JsonIgnore]
    public Action<string>? OnChangeState { get; set; }

    /// The state that was asked for last.
    public string? SelectedState { get; private set; }

    public void SetState(string state)
    {
        SelectedState = state;
        UpdateSelectedState();
    }

    public void UpdateSelectedState()
    {
        if (SelectedState is not { } state || !States.Contains(state))
        {
            Log.Error($"There's no state '{SelectedState}'", this);
            return;
        }
        foreach (var element in Elements)
            element.SetState(state);
        OnChangeState?.Invoke(state);
    }
}
