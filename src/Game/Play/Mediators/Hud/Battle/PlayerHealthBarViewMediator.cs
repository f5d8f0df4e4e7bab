using R3;

namespace Korrin.UI.ViewMediators;

/// The hero in play, with the largest portrait: health, energy and whether there is a fight.
public sealed class PlayerHealthBarViewMediator(
    IPlayerProvider playerProvider,
    ICharacterProvider characterProvider,
    IWindowProvider windowProvider,
    HeroFaces faces,
    HeroInks inks
) : IBattleScreenPart, IDisposable
{
    private readonly List<IDisposable> _listeners = [];
    private BattleScreenViewModel _screen = null!;

    public void Begin(BattleScreenViewModel screen) => _screen = screen;

    public void Dispose() => _listeners.DisposeAll();

    public void Enable()
    {
        playerProvider.OnSpawnPlayer += Show;
        faces.Changed += ShowFace;
        if (playerProvider.Unit is { } player)
            Show(player);
    }

    public void Disable()
    {
        playerProvider.OnSpawnPlayer -= Show;
        faces.Changed -= ShowFace;
        _listeners.DisposeAll();
    }

    private void Show(IUnit player)
    {
        _listeners.DisposeAll();
        var id = (CharacterId)player.Stats.Preset.Id!;
        var bar = _screen.PlayerHealthBarViewModel;
        bar.Reset.Execute();
        Accent.Ink.Value = inks.Of(id);
        ShowFace();
        bar.Name.Value = player.Stats.Preset.Name.ToString();
        _listeners.Add(player.State.Health.Subscribe(_ => bar.Health.Value = player.State.HealthNormalized));
        var isEliteNear = windowProvider.GetPopup<HealthBars.HealthBarSetPopupViewModel>(asSingle: true).IsEliteNear;
        _listeners.Add(
            player
                .State.InBattle.CombineLatest(isEliteNear, (isInBattle, isNear) => isInBattle || isNear)
                .Subscribe(isInBattle => _screen.IsInBattle.Value = isInBattle)
        );
        _listeners.Add(player.State.SkillEnergy.Subscribe(_ => bar.Power.Value = player.State.GetSkillEnergyProgress()));
    }

    private void ShowFace()
    {
        if (playerProvider.Unit is { } player)
            _screen.PlayerHealthBarViewModel.Icon.Value = faces.Of(characterProvider.Get((CharacterId)player.Stats.Preset.Id!));
    }
}
