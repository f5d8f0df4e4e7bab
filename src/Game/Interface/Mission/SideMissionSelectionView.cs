using R3;

namespace Korrin.UI;

/// Whether a side mission is new, was begun before, or is done and can be repeated.
public enum SideMissionCartType
{
    Base,
    Continue,
    Replay,

    /// The mission is running and can be put off.
    Running,
}

/// A choice of side missions, in which people ask the hero for help.
public sealed class SideMissionSelectionViewModel : PopupViewModelBase
{
    public ReactiveList<SideMissionViewModel> Items { get; } = new();
}

/// Name and description are terms.
public sealed class SideMissionViewModel : ComponentViewModelBase
{
    public string ChainId { get; init; } = "";
    public string ChainName { get; init; } = "";
    public string ChainDescription { get; init; } = "";

    /// How many missions of the chain are done, such as 2/5; empty for a single mission.
    public string CurrentProgress { get; init; } = "";

    /// The reward; 0 is not shown.
    public int Cash { get; init; }

    /// What is given besides, in words.
    public string More { get; init; } = "";
    public Sprite? BorderSprite { get; init; }
    public Sprite? ChainSprite { get; init; }
    public Sprite? ChainTypeNSprite { get; init; }
    public SideMissionCartType CardType { get; init; }
    public INotifyCommand<string> Accept { get; } = new NotifyCommand<string>();
}

public sealed class SideMissionSelectionView : PopupViewBase<SideMissionSelectionViewModel>
{
    public required Transform MemberListParent { get; init; }

    /// Closes the window without choosing a mission.
    public required Button CloseButton { get; init; }

    protected override void OnBind(SideMissionSelectionViewModel model)
    {
        ShowEach(model.Items, MemberListParent, useDi: true);
        OnClick(CloseButton, () => model.Hide.Execute(null));
    }
}

public sealed class SideMissionView : ComponentViewBase<SideMissionViewModel>
{
    public required Button AcceptButton { get; init; }
    public required Picture Border { get; init; }
    public required Picture ChainImage { get; init; }
    public required Picture ChainTypeImage { get; init; }
    public required LocalizedLabel ChainNameLabel { get; init; }
    public required LocalizedLabel ChainDescriptionLabel { get; init; }
    public required Label CurrentProgress { get; init; }
    public required Label Cash { get; init; }
    public required Label More { get; init; }
    public required SceneObject ContinueGameObject { get; init; }
    public required SceneObject ReplayGameObject { get; init; }

    protected override void OnBind(SideMissionViewModel model)
    {
        Border.Sprite = model.BorderSprite;
        ChainImage.Sprite = model.ChainSprite;
        ChainTypeImage.Sprite = model.ChainTypeNSprite;
        ChainNameLabel.SetTermOrRawText(model.ChainName);
        ChainDescriptionLabel.SetTermOrRawText(model.ChainDescription);
        CurrentProgress.Text = model.CurrentProgress;
        Cash.Text = Texts.Number(model.Cash);
        More.Text = model.More;
        Cash.Transform.Parent!.SceneObject.IsActive = model.Cash > 0;
        ContinueGameObject.IsActive = model.CardType == SideMissionCartType.Continue;
        ReplayGameObject.IsActive = model.CardType == SideMissionCartType.Replay;
        AcceptButton.Get<ButtonFace>().Text = model.CardType == SideMissionCartType.Running ? "favour/GiveUp" : "mission/Accept";
        OnClick(AcceptButton, () => model.Accept.Execute(model.ChainId));
    }
}
