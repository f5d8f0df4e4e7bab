using Korrin.Infrastructure;
using Korrin.ProvingGround;
using Korrin.UI.ViewMediators;
using R3;

namespace Korrin.Tests.UI;

/// The game's interface in a container of its own, with the real templates and the models of those windows that need no world.
internal sealed class Interface : IDisposable
{
    private readonly EngineHost _engine;

    public Interface(Action<Container>? bind = null, IScreenDevice? screen = null)
    {
        _engine = new(
            new()
            {
                IsVirtual = true,
                Files = new FolderFiles(Path.Combine(DocumentTests.ProjectFolder(), "assets")),
                Input = Player,
                Screen = screen,
            }
        );
        _engine.Log.Written += line =>
        {
            if (line.Level == LogLevel.Error)
                Errors.Add($"{line.Message} {line.Error?.StackTrace}");
        };
        // A game that ran before in this process may have left its hero's pace.
        Receding.Pace = default;
        MadeAssets.AddTo(Assets);
        ConfigData.BindConfigs(Services);
        Installer = UIInstaller.Install(Services);
        SignalsBindingUtility.BindSignals(Services);
        Services.Bind<AssetDatabase>();
        Services.Bind(Keys);
        Services.Bind(Purse);
        Services.Bind(Inert<IAdsService>.Make()).Under<IAdsService>();
        Services.Bind<DefaultTimeScaleProvider>();
        Services.Bind<TimeScaleService>();
        Services.Bind(Inert<ISpeechService>.Make()).Under<ISpeechService>();
        Services.Bind<PendingThanks>();
        Services.Bind(Inert<IPlayerProvider>.Make()).Under<IPlayerProvider>();
        Services.Bind(Inert<IPlayerInputActivator>.Make()).Under<IPlayerInputActivator>();
        Services.Bind(Hands).Under<IHeroHands>();
        InterfaceBindingUtility.BindInterfaceServices(Services);
        Services.Bind<LoadingScreenViewMediator>();
        Services.Bind<CinematicFadePopupMediator>();
        Services.Bind<FadePopupViewMediator>();
        Services.Bind<InteractablePopupViewMediator>();
        Services.Bind<HintsPopupViewMediator>();
        bind?.Invoke(Services);
        Services.Start();
        foreach (var service in Services.All<INeedInitialize>())
            service.Initialize();
    }

    public Container Services => Scenes.Services;
    public UIInstaller Installer { get; }
    public ScriptedInput Player { get; } = new();
    public List<string> Errors { get; } = [];
    public Buttons Keys { get; } = new();
    public Money Purse { get; } = new();
    public FreeHands Hands { get; } = new();

    public T Get<T>()
        where T : class => Services.Get<T>();

    public void Update(float seconds = 0)
    {
        var frames = Math.Max(1, (int)MathF.Round(seconds * 60));
        for (var i = 0; i < frames; i++)
            _engine.Update();
    }

    /// The object of a popup; null if it was not created.
    public SceneObject? Popup(string name) => Installer.PopupsParent.Transform.FindChild(name)?.SceneObject;

    public void Dispose() => _engine.Dispose();

    internal sealed class Buttons : IInputManager
    {
        public InputStates States { get; } = new(0.5f);
        public ReactiveProperty<InputData> Input { get; } = new();
        public bool IsKeyboard => true;

        public void Press(string action) => States.SetState(action, ButtonState.Press, 0);

        public void Release(string action) => States.SetState(action, ButtonState.Release, 0);

        public void ReleaseButtons() { }

        public void SetActive(bool state) { }
    }

    internal sealed class Money : IPriceService
    {
        public int Cash { get; set; }

        public bool CanPayPrice(IPrice price) =>
            price is not ResourcePrice cost || cost.FindResource<Cash>() is not { } cash || cash.Amount <= Cash;

        public PayResponse TryPay(IPrice price) => throw new NotSupportedException();
    }

    internal sealed class FreeHands : IHeroHands
    {
        public bool MayPause => true;
        public bool AreFree => true;
        public bool AreAtRest { get; set; } = true;
        public bool AreIdle { get; set; } = true;
    }
}
