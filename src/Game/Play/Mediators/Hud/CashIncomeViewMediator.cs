namespace Korrin.UI.ViewMediators;

/// Cash without thanks is paid at once, counted over the hero, and flies to the counter. For cash with thanks, the toast shows the amount:
/// here it only flies.
public sealed class CashIncomeViewMediator(
    IWindowModelsFactory windowModelsFactory,
    IPlayerProvider playerProvider,
    IInventoryService inventoryService,
    CashFlight cashFlight,
    ISignalObservable signals
) : IViewMediator, INeedInitialize, IDisposable
{
    private CashIncomeViewModel _viewModel = null!;
    private bool _isActive;

    public void Initialize()
    {
        _viewModel = windowModelsFactory.BuildFor<CashIncomeViewModel>(this);
        _viewModel.PlayCollectEffect.AddListener(VisualizeCollectResource);
        _viewModel.CollectReward.AddListener(CollectReward);
        signals.Subscribe<ShowRewardNotificationSignal>(ShowThanks);
    }

    public void Dispose() => signals.Unsubscribe<ShowRewardNotificationSignal>(ShowThanks);

    public void Enable()
    {
        if (_isActive)
            return;
        _isActive = true;
        _viewModel.Show.Execute(null);
        playerProvider.OnSpawnPlayer += SetPlayer;
        if (playerProvider.Unit is { } player)
            SetPlayer(player);
    }

    public void Disable()
    {
        if (!_isActive)
            return;
        _isActive = false;
        playerProvider.OnSpawnPlayer -= SetPlayer;
    }

    private void SetPlayer(IUnit unit) => _viewModel.PlayerHeadPosition.Value = unit.Animator.Bones.GetBone(HumanBone.Head);

    private void CollectReward()
    {
        inventoryService.AddCash(new(_viewModel.CashRewardAmount));
        if (playerProvider.Unit is { } player)
            SetPlayer(player);
        _viewModel.VisualizeCashIncome.Execute(_viewModel.CashRewardAmount);
    }

    /// Shows the flight of cash that is paid already.
    private void ShowThanks(ShowRewardNotificationSignal signal)
    {
        var amount = signal
            .RewardContent.OfType<ResourceContent>()
            .Select(content => content.Resource)
            .OfType<Cash>()
            .Sum(cash => cash.Amount);
        if (_isActive && amount > 0)
            Fly(amount);
    }

    private void VisualizeCollectResource() => Fly(_viewModel.CashRewardAmount);

    private void Fly(int amount) => cashFlight.StartFrom(_viewModel.CashSpawnAnchor.Value, amount);
}
