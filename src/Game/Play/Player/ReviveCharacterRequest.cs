/*
 * Offers a defeated hero a free way on or a revival for a watched ad, in a single respawn window.
 * Build clears the previous offer and sets the button's type, the setters store the callbacks, and
 * Start shows the window after a delay. Either answer runs its callback and hides the window,
 * while Reset withdraws everything, including an offer still waiting.
 */
using R3;

namespace Korrin.Session;

/// Offers to revive a defeated hero. Call Build, set the callbacks, then call Start.
public interface IReviveCharacterRequest
{
    /// Withdraws all offers.
    void Reset();
    IReviveCharacterRequest Build(CharacterId characterToRevive);
    /// <summary>
    /// To be called after Build, which clears the callbacks, and once per offer, because each call
    /// adds a listener.
    /// </summary>
    IReviveCharacterRequest SetFirstOptionAction(Action action);
    IReviveCharacterRequest SetAdsOptionAction(Action<string> onSuccess);
    /// <summary>
    /// Restart if nobody in the squad is alive, Continue if the selected hero is, otherwise
    /// SelectAliveCharacter.
    /// </summary>
    RespawnButtonOption GetRespawnOptionType();

    /// Makes the offer after this many seconds.
    void Start(float delay);
}

public sealed class ReviveCharacterRequest(
    IPopupProvider popupProvider,
    RewardedAdProcessingUiWrapper rewardedAdProcessingUiWrapper,
    IHeroesSquadService heroesSquadService
) : IReviveCharacterRequest
{
    private readonly CoroutineContainer _showScreenRoutine = new();
    private CharacterId _characterToRevive = new("");
    private Action? _firstOptionAction;
    private Action<string>? _onAdsSuccess;

    /// <summary>
    /// Fetched at first use and then kept, so all offers work on the same window.
    /// </summary>
    private RespawnViewModel Window => field ??= popupProvider.Get<RespawnViewModel>(asSingle: true);

    public void Reset()
    {
        Window.Hide.Execute(null);
        rewardedAdProcessingUiWrapper.Dispose(true);
        // Stops a delayed Show, which could otherwise open the window after the offer was
        // withdrawn.
        _showScreenRoutine.Stop();
        Window.Retry.RemoveListener(TakeFirstOption);
        _firstOptionAction = null;
        _onAdsSuccess = null;
    }

    public IReviveCharacterRequest Build(CharacterId characterToRevive)
    {
        Reset();
        _characterToRevive = characterToRevive;
        Window.OptionButtonType.OnNext(GetRespawnOptionType());
        return this;
    }

    public IReviveCharacterRequest SetFirstOptionAction(Action action)
    {
        _firstOptionAction = action;
        // Listens with a fixed method and not with the action itself, so Reset can remove it
        // without knowing the action.
        Window.Retry.AddListener(TakeFirstOption);
        return this;
    }

    public IReviveCharacterRequest SetAdsOptionAction(Action<string> onSuccess)
    {
        _onAdsSuccess = onSuccess;
        return this;
    }

    public RespawnButtonOption GetRespawnOptionType()
    {
        var selected = heroesSquadService.SelectedMember;
        // The whole squad is checked first. With health 0, 0.5 and 0 and the first hero selected,
        // somebody is alive but not the selected one, which gives SelectAliveCharacter.
        if (heroesSquadService.Members.All(member => member.HealthNormalized.Value <= 0))
            return RespawnButtonOption.Restart;
        return selected.HealthNormalized.Value > 0 ? RespawnButtonOption.Continue : RespawnButtonOption.SelectAliveCharacter;
    }

    public void Start(float delay) => _showScreenRoutine.Start(CoroutineExtention.WaitAndStart(delay, Show));

    private void Show()
    {
        Window.TryShow.Execute(null);
        Analytics.ScreenOpenedRevive(_characterToRevive);
        // Ends the previous link to the ad button before a new one is made.
        rewardedAdProcessingUiWrapper.Dispose(true);
        rewardedAdProcessingUiWrapper.Initialize(
            Window.WatchAdButton,
            new() { Placement = RewardedPlacementName.Revive, OnSuccess = Revive }
        );
    }

    private void TakeFirstOption()
    {
        _firstOptionAction?.Invoke();
        Window.Hide.Execute(null);
    }

    private void Revive(string adUnitId)
    {
        // Health comes before the callback, so the callback already finds the hero alive.
        heroesSquadService.SetMemberHealth(_characterToRevive, 1);
        _onAdsSuccess?.Invoke(adUnitId);
        Window.Hide.Execute(null);
    }
}
