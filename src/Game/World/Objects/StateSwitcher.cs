using Newtonsoft.Json;

namespace Korrin.World;

/// A part of the city that can look different. All its elements follow the selected state.
public sealed class StateSwitcher : SceneComponent
{
    public required IReadOnlyList<string> States { get; init; }
    public required IReadOnlyList<StateElementBase> Elements { get; init; }

    [JsonIgnore]
    public Action<string>? OnChangeState { get; set; }

    /// The state that was selected last.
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
