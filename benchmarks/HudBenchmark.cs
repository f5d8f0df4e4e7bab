using BenchmarkDotNet.Attributes;
using Korrin.ProvingGround;
using Korrin.UI.HealthBars;

namespace Benchmarks;

/// The whole battle HUD in a crowd: thirty health bars that follow heads and change, forty moving texts, eight skills, marks and counters.
[MemoryDiagnoser]
public class HudBenchmark
{
    private const int Enemies = 30;
    private const int Blows = 40;

    private readonly List<Transform> _heads = [];
    private readonly List<DamageCombatMessageViewModel> _blows = [];
    private EngineHost _engine = null!;
    private HealthBarSetPopupViewModel _health = null!;
    private InputPopupViewModel _controls = null!;
    private BattleScreenViewModel _screen = null!;
    private MessageViewInfo _look;
    private int _updates;

    [GlobalSetup]
    public void Start()
    {
        _engine = new(new() { IsVirtual = true, Files = new FolderFiles(Lab.AssetsFolder) });
        MadeAssets.AddTo(Assets);
        var camera = new SceneObject("Camera").Add(new SceneCamera());
        camera.Transform.Position = new(0, 2, -20);
        Scenes.Services.Bind<ViewAnchorProviderService>();
        Scenes.Services.Bind<TutorialTargetObjectRegistry>();
        Scenes.Services.Bind<TutorialObjects>();
        UIInstaller.Install(Scenes.Services);
        Scenes.Services.Start();
        var windows = Scenes.Services.Get<IWindowProvider>();
        var looks = Assets.Load<HealthBarSettings>("Settings/HealthBars");

        (_health = windows.GetPopup<HealthBarSetPopupViewModel>(true)).Show.Execute(null);
        _health.PlayerHealthBars.Add(
            new()
            {
                Configuration = { Value = looks.Player },
                ShieldConfiguration = { Value = looks.EnemyShield },
                Health = { Value = 1 },
            }
        );
        for (var i = 0; i < Enemies; i++)
        {
            _heads.Add(new SceneObject("Head").Transform);
            _health.Units.Add(
                new()
                {
                    Configuration = { Value = looks.Enemy },
                    ShieldConfiguration = { Value = looks.EnemyShield },
                    Health = { Value = 1 },
                    HasAttackToken = { Value = i % 5 == 0 },
                }
            );
        }

        (_controls = windows.GetPopup<InputPopupViewModel>(true)).Show.Execute(null);
        foreach (var family in (string[])["Attack", "Web", "Evade", "Throw", "Gadget", "Jump", "Special", "Ultimate"])
            _controls.Skills.Add(
                new()
                {
                    SkillFamily = { Value = family },
                    CooldownType = { Value = SkillCooldownType.Cooldown },
                    Icon = { Value = Assets.Load<Sprite>("attack") },
                    IsVisible = { Value = true },
                    IsActiveCooldown = { Value = true },
                }
            );
        (_screen = windows.GetScreen<BattleScreenViewModel>()).Show.Execute(null);
        _screen.HitsDamageViewModel.CanShow.Value = true;
        _screen.HitsDamageViewModel.MaxItemsCount.OnNext(5);

        var marks = windows.GetPopup<IndicatorsPopupViewModel>(true);
        marks.Show.Execute(null);
        for (var i = 0; i < 6; i++)
            marks.Indicators.Add(
                new()
                {
                    Target = { Value = _heads[i] },
                    PlayerTransform = { Value = camera.Transform },
                    ShowDistance = { Value = true },
                    ShowArrow = { Value = true },
                }
            );

        var texts = windows.GetPopup<CombatMessagesViewModel>(true);
        texts.Show.Execute(null);
        _look = Assets
            .Load<CombatMessagesViewSettings>("Settings/CombatMessages")
            .FindViewInfo(new(CombatMessageType.Damage, UnitTeam.Enemy));
        for (var i = 0; i < Blows; i++)
        {
            var blow = new DamageCombatMessageViewModel { IsPooled = true };
            _blows.Add(blow);
            texts.Items.Add(blow);
        }
        for (var i = 0; i < 600; i++)
            A_fight_is_shown();
    }

    [GlobalCleanup]
    public void Stop() => _engine.Dispose();

    [Benchmark]
    public void A_fight_is_shown()
    {
        var turn = _updates++ * 0.02f;
        for (var i = 0; i < Enemies; i++)
        {
            var bar = _health.Units[i];
            var (sin, cos) = MathF.SinCos(turn + i);
            bar.HeadPosition.Value = _heads[i].Position = new(sin * 9, 1.8f, cos * 9);
            bar.UpdatePosition.Execute(Graphics.MainCamera);
            if ((_updates + i * 7) % 60 == 0)
                bar.Health.Value = bar.Health.Value <= 0.1f ? 1 : bar.Health.Value - 0.1f;
        }
        foreach (var blow in _blows)
        {
            if (!blow.IsPooled)
                continue;
            blow.Setup.Execute(_look, 24 + _updates % 100, _heads[_updates % Enemies].Position, Vector3.Forward);
            blow.Move.Execute();
        }
        foreach (var skill in _controls.Skills)
            skill.SetCooldown.Execute(_updates % 200 / 200f, 4);
        if (_updates % 30 == 0)
            _screen.HitsDamageViewModel.CurrentItemIndex.OnNext(_updates / 30 % 5);
        _engine.Update();
    }
}
