using R3;

namespace Korrin.UI;

/// How the game continues after a hero was defeated.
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

/// Shown after a hero's defeat: the player revives the hero or continues without.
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

/// The objects that are shown for one option. An object may belong to several options.
public sealed record RespawnOptionContainer
{
    public RespawnButtonOption Option { get; init; }
    public List<SceneObject> ActiveElements { get; init; } = [];
}
