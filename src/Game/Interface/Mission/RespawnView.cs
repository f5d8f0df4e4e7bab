using R3;

namespace Korrin.UI;

/// What goes on after a hero fell.
public enum RespawnButtonOption
{
    Restart,
    SelectAliveCharacter,
    Continue,
    LeaveArena,
}

public sealed class RespawnViewModel : PopupViewModelBase
{
    public ReactiveProperty<RespawnButtonOption> OptionButtonType { get; } = new();
    public ProcessingButtonViewModel WatchAdButton { get; } = new();
    public IActionCommand Respawn { get; } = new ActionCommand();
    public IActionCommand Retry { get; } = new ActionCommand();
}

/// A hero is down: help them up, or go on without.
public sealed class RespawnView : PopupViewBase<RespawnViewModel>
{
    public Button? RespawnButton { get; init; }
    public required ProcessingButtonView WatchAdProcessingButton { get; init; }
    public List<Button> RetryButtons { get; init; } = [];
    public List<RespawnOptionContainer> Options { get; init; } = [];

    protected override void OnBind(RespawnViewModel model)
    {
        Follow(model.OptionButtonType, Choose);
        if (RespawnButton is not null)
            OnClick(RespawnButton, model.Respawn);
        foreach (var button in RetryButtons)
            OnClick(button, model.Retry);
        Show(WatchAdProcessingButton, model.WatchAdButton);
    }

    private void Choose(RespawnButtonOption option)
    {
        var chosen = Options.First(known => known.Option == option);
        foreach (var element in Options.SelectMany(known => known.ActiveElements))
            element.IsActive = false;
        foreach (var element in chosen.ActiveElements)
            element.IsActive = true;
    }
}

/// What is shown for one option. A part may belong to several.
public sealed record RespawnOptionContainer
{
    public RespawnButtonOption Option { get; init; }
    public List<SceneObject> ActiveElements { get; init; } = [];
}
