namespace Korrin.UI.ViewMediators;

/// Shows the blows of a ChainStrikesSkill.
public sealed class HitsDamageViewMediator(ISignalObservable signals) : IBattleScreenPart
{
    private HitsDamageViewModel _hits = null!;

    public void Begin(BattleScreenViewModel screen) => _hits = screen.HitsDamageViewModel;

    public void Enable() => signals.Subscribe<ShowHitsDamageSignal>(Show);

    public void Disable() => signals.Unsubscribe<ShowHitsDamageSignal>(Show);

    private void Show(ShowHitsDamageSignal signal)
    {
        _hits.CanShow.Value = true;
        _hits.MaxItemsCount.OnNext(signal.MaxItemsCount);
        _hits.CurrentItemIndex.OnNext(signal.CurrentItemIndex);
        _hits.DamageMultiplier.OnNext(signal.DamageMultiplier);
    }
}
