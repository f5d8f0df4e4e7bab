using R3;

namespace Korrin.UI.ViewMediators;

/// The hero in play, who has the largest face: their health, their power and whether they fight.
public sealed class PlayerHealthBarViewMediator(
    IPlayerProvider playerProvider,
    ICharacterProvider characterProvider,
    IAssetDatabase assetDatabase,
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
        if (playerProvider.Unit is { } player)
            Show(player);
    }

    public void Disable()
    {
        playerProvider.OnSpawnPlayer -= Show;
        _listeners.DisposeAll();
    }

    private void Show(IUnit player)
    {
        _listeners.DisposeAll();
        var id = (CharacterId)player.Stats.Preset.Id!;
        var bar = _screen.PlayerHealthBarViewModel;
        bar.Reset.Execute();
        Accent.Ink.Value = inks.Of(id);
        bar.Icon.Value = assetDatabase.GetFace(characterProvider.Get(id));
        bar.Name.Value = player.Stats.Preset.Name.ToString();
        _listeners.Add(player.State.Health.Subscribe(_ => bar.Health.Value = player.State.HealthNormalized));
        _listeners.Add(player.State.InBattle.Subscribe(isInBattle => _screen.IsInBattle.Value = isInBattle));
        _listeners.Add(player.State.SkillEnergy.Subscribe(_ => bar.Power.Value = player.State.GetSkillEnergyProgress()));
    }
}
