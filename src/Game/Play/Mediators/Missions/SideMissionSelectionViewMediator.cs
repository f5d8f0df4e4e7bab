using System.Globalization;

namespace Korrin.UI.ViewMediators;

/// Shows the offered side missions. The code that adds a card gets its model back and subscribes to the choice there. The game is paused
/// meanwhile.
public sealed class SideMissionSelectionViewMediator(
    IWindowProvider windowProvider,
    IAssetDatabase assetDatabase,
    IPauseService pauseService,
    IViewNavigationTrackingService views
) : AbstractPopupViewMediator<SideMissionSelectionViewModel>(windowProvider)
{
    private ViewOverStreet? _view;

    public SideMissionViewModel AddSideMissionCard(ProposedSideMissionChainInfo info)
    {
        var card = new SideMissionViewModel
        {
            ChainId = info.ChainId!.ToString()!,
            ChainName = info.ChainLocalizedName!.ToString()!,
            ChainDescription = info.ChainLocalizedDescription!.ToString()!,
            CurrentProgress =
                info.MissionCount > 1 ? string.Create(CultureInfo.InvariantCulture, $"{info.MissionIndex}/{info.MissionCount}") : "",
            BorderSprite = assetDatabase.GetSprite(info.BorderSprite!),
            ChainSprite = assetDatabase.GetSprite(info.ChainSprite!),
            ChainTypeNSprite = assetDatabase.GetSprite(info.ChainTypeSprite!),
            Cash = info.Cash,
            More = info.More,
            CardType =
                info.IsRunning ? SideMissionCartType.Running
                : info.Replay ? SideMissionCartType.Replay
                : info.Continue ? SideMissionCartType.Continue
                : SideMissionCartType.Base,
        };
        card.Accept.AddListener(_ => ViewModel.Hide.Execute(null));
        ViewModel.Items.Add(card);
        return card;
    }

    public void ResetAllCards() => ViewModel.Items.Clear();

    protected override void OnEnable()
    {
        pauseService.RequestPause(GetType());
        _view ??= new(views, GetType().Name);
    }

    protected override void OnDisable()
    {
        _view?.Dispose();
        _view = null;
        pauseService.ReleasePauseRequest(GetType());
    }
}
